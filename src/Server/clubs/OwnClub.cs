namespace Felthaven.Server.Clubs;

/// <summary>What members know of their club.</summary>
static class OwnClub
{
    /// <summary>Serial 0 without a club. At the login: the game takes the first club that it hears of for the player's own.</summary>
    public static void Tell(Work work, Player player) => work.Answer(ClubInfo.Of(player, player.Club));

    /// <summary>What the club does for its members right now.</summary>
    public static void TellStatus(Player player)
    {
        const int DoublePoints = 1;
        long rest = (player.Club?.BonusEnds ?? 0) - player.Work.Seconds;
        player.Tell(rest <= 0 ? new() : new rs_guild_status { statusIndex = [DoublePoints], statusValue = [2], remainDate = [rest] });
    }

    [Answers]
    public static void History(Work work, rq_guild_history _)
    {
        const int Done = 0, NoClub = 1;
        if (work.Player.Club is not { } club) throw new Refused(new rs_guild_history { result = NoClub });
        work.Answer(new rs_guild_history
        {
            result = Done,
            historyType = [.. club.History.Select(static entry => (int)entry.Kind)],
            intParam = [.. club.History.Select(static entry => entry.Number)],
            strParam = [.. club.History.Select(static entry => entry.Text)],
            historyDate = [.. club.History.Select(static entry => entry.When)],
        });
    }
}
