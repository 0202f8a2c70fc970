using Felthaven.Server.Rooms;

namespace Felthaven.Server.Matches;

/// <summary>Ends each wait of a match: for a missing player after a minute, for all else when it is due.</summary>
static class MatchClock
{
    /// <summary>How long a match waits for a player who has lost the connection.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>What is due within this time counts as due, since timers aren't exact.</summary>
    public static readonly TimeSpan Blur = TimeSpan.FromMilliseconds(50);

    public static void Wake(Match match, TimeSpan time)
    {
        long number = match.Number;
        match.Context.After(time, context => Look(context.Get<Match>(number)));
    }

    static void Look(Match match)
    {
        if (match.Phase is MatchPhase.None or MatchPhase.Over) return;
        DateTime now = match.Now + Blur;
        // A race goes on without a missing player.
        Seat[] late = match.IsRace ? [] : Array.FindAll(match.Seats, seat => seat.Missing + Patience <= now);
        // While the opponent is missing too, nobody waits: what has broken both connections may have been noticed at different times.
        if (late.Length == 1 && match.Seats.Any(seat => seat.Missing + Patience > now)) return;
        if (late.Length > 0) LostConnections.GiveUp(match, late);
        else if (match.Pause != null || match.Due > now) return;
        else if (match.Seats.Any(seat => HasActed(match.Context, seat.Player))) Wake(match, TimeSpan.FromSeconds(1));
        else Stop(match);
    }

    /// <summary>Whether the player may have done already what others wait for, but it couldn't be stored yet.</summary>
    public static bool HasActed(RequestContext context, long player) =>
        context.Server.Clients.Find(player) is { RetryQueue.IsEmpty: false };

    /// <summary>
    /// A client sends something every few seconds in a match. If it is silent, its window is minimised or the connection lost.
    /// </summary>
    public static bool IsSilent(Match match, Seat seat)
    {
        const int Silence = 12;
        return match.Context.Server.Clients.Find(seat.Player) is not { IsMinimised: false, SilentTicks: < Silence };
    }

    static void Stop(Match match)
    {
        switch (match.Phase)
        {
            case MatchPhase.GettingReady or MatchPhase.Entering:
                // While one player has lost the connection, nobody waits for the other.
                if (match is { HasBegun: true, Cup: null } && match.Seats.Any(static seat => seat.Missing != null)) break;
                Seat[] absent = Array.FindAll(match.Seats, static seat => seat is { IsReady: false, IsPerson: true, Missing: null });
                if (match is { HasBegun: true, Cup: null, IsEven: true } && absent.Length > 1)
                {
                    Ending.CallOff(match);
                    break;
                }

                // If both are late for the next frame of a series, the one who is behind leaves first, and so loses.
                foreach (Player late in absent.OrderByDescending(seat => match.IsBehind(Array.IndexOf(match.Seats, seat)))
                    .Select(seat => match.Context.PlayerOf(seat.Player)))
                {
                    Leaving.Leave(late);
                    // If both were late, the first one's leaving has sent the second to look for somebody else.
                    Matchmaking.StopLooking(late);
                    // The window may only have been minimised: without this its player would come back and wait for ever.
                    late.Send(new rs_pvp_closed());
                }

                break;
            case MatchPhase.Aiming when match.ShootingSeat.Kind == SeatKind.Computer && IsSilent(match, match.Seats[match.Driver]):
                Turns.AwaitDriver(match);
                break;
            case MatchPhase.Rolling when !match.IsAwaited && match.IsAgainstComputer && IsSilent(match, match.Seats[match.Driver]):
                Shots.WaitForTables(match);
                break;
            case MatchPhase.Aiming:
                MatchTime.Stop(match);
                Turns.TimeOut(match);
                break;
            case MatchPhase.Rolling: Shots.Settle(match); break;
        }
    }
}
