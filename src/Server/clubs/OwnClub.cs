namespace Felthaven.Server.Clubs;

/// <summary>Tells players about their own club.</summary>
static class OwnClub
{
    /// <summary>
    /// Sent at the login even without a club, then with serial 0: the client takes the first club that it receives for the player's own.
    /// </summary>
    public static void Send(RequestContext context, Player player) => context.Answer(ClubInfo.Of(player, player.Club));

    /// <summary>Tells a player whether their club's points count twice, and for how long.</summary>
    public static void SendStatus(Player player)
    {
        const int DoublePoints = 1;
        long rest = (player.Club?.BonusEnds ?? 0) - player.Context.Seconds;
        player.Send(rest <= 0 ? new() : new rs_guild_status { statusIndex = [DoublePoints], statusValue = [2], remainDate = [rest] });
    }

    [Answers]
    public static void History(RequestContext context, rq_guild_history _)
    {
        const int Done = 0, NoClub = 1;
        if (context.Player.Club is not { } club) throw new RefusedException(new rs_guild_history { result = NoClub });
        context.Answer(new rs_guild_history
        {
            result = Done,
            historyType = [.. club.History.Select(static entry => (int)entry.Kind)],
            intParam = [.. club.History.Select(static entry => entry.Number)],
            strParam = [.. club.History.Select(static entry => entry.Text)],
            historyDate = [.. club.History.Select(static entry => entry.When)],
        });
    }
}
