namespace Felthaven.Server.Rooms;

static class Rejoining
{
    /// <summary>Nobody has an unfinished match yet.</summary>
    [Answers]
    public static void Ask(Work work, rq_pvp_rejoinable_match _) => work.Answer(new rs_pvp_rejoinable_match());
}
