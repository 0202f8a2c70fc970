namespace Felthaven.Game.Net.Session;

/// <summary>Requests that need more than the values passed by their caller.</summary>
public sealed partial class NetworkSession
{
    /// <summary>Enters the queue for the room <paramref name="eventStage"/> or, if that is 0, for <paramref name="battleStage"/>.</summary>
    public void On_rq_pvp_register(int battleStage, int eventStage) => this.On_rq_pvp_register_b(battleStage, eventStage);

    /// <summary>Looks for an opponent near by.</summary>
    public void On_rq_pvp_register_geomatch(int battleStage) => this.On_rq_pvp_register_geomatch(
        battleStage, 0, (float)PlayerSetting.Instant.GetGeoLatitude(), (float)PlayerSetting.Instant.GetGeoLongitude());

    /// <summary>Asks for the number of mails, once a minute at most: many menus want to know it.</summary>
    public void On_rq_post_count()
    {
        if (!NetData.Instant.RqPostCountAllowedToSend) return;
        NetData.Instant.PostCountAsked();
        Send(new rq_post_count());
    }

    public void On_rq_guild_info(int guildSerial) => this.On_rq_guild_info(guildSerial, "");

    public void On_rq_guild_info(string guildName) => this.On_rq_guild_info(0, guildName);

    /// <summary>At carom, what the shot counts as is sent in place of the cushions.</summary>
    public void On_rq_pvp_shot_result_b_3cushion(int firstContact, int shotResult, List<Vect> places, List<Vect> turns) =>
        Send(new rq_pvp_shot_result_b
        {
            contectBall = firstContact > 0 ? 1 << (firstContact - 1) : 0,
            cushionBall = shotResult,
            tableInfo = ShotBytes.PackList(places),
            ballDirInfo = ShotBytes.PackList(turns),
        });
}
