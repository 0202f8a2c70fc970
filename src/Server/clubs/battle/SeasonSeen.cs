namespace Felthaven.Server.Clubs.Battle;

/// <summary>The last season that a player has been told of. Each new one is announced once.</summary>
[StorageName("SeasonSeen")]
public sealed class SeasonSeen : PlayerPart
{
    /// <summary>0 for a player who has never asked.</summary>
    public int Round { get; set; }

    [Answers]
    public static void Ask(RequestContext context, rq_gd_confirm_stage_result _)
    {
        const int Ended = 0, NothingNew = 1;
        SeasonSeen seen = context.Player.Get<SeasonSeen>();
        int round = ClubSeason.Current(context).Round;
        context.Answer(new rs_gd_confirm_stage_result
        {
            result = seen.Round == 0 || seen.Round == round ? (sbyte)NothingNew : (sbyte)Ended,
            roundID = round,
        });
        seen.Round = round;
    }
}
