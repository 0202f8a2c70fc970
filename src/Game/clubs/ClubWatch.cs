namespace Felthaven.Game.Clubs;

/// <summary>Asks for the player's club and its members every few seconds while the menu that has this component is open.</summary>
sealed class ClubWatch : Component
{
    const float Pause = 5f;

    float rest = Pause;

    protected override void OnFrame()
    {
        rest -= Clock.RealDelta;
        int club = NetData.Instant.AccountProfile.account.guildSerial;
        if (rest > 0f || club == 0 || !NetworkSession.Instant.IsLogin) return;
        rest = Pause;
        // The members are requested when the club arrives.
        NetworkSession.Instant.On_rq_guild_info(club, "");
    }
}
