namespace Felthaven.Server.Clubs;

static class OwnClub
{
    /// <summary>Serial 0 without a club.</summary>
    public static void Tell(Work work) => work.Answer(new rs_guild_info());

    /// <summary>What the club does for its members right now.</summary>
    public static void TellStatus(Work work) => work.Answer(new rs_guild_status());
}
