using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>Some matches have a time limit. Their clock runs while both players are here and one has to shoot.</summary>
static class MatchTime
{
    /// <summary>All tables of a race have one clock.</summary>
    public static void Begin(Match match) =>
        match.TimeLeft = match.Table.game_Time == 0 || match.IsRace ? null : TimeSpan.FromSeconds(match.Table.game_Time);

    /// <summary>What is left of the match or race, as messages carry it; 0 without a time limit.</summary>
    public static long Milliseconds(Match match) => (long)((match.Race?.TimeLeft ?? match.TimeLeft)?.TotalMilliseconds ?? 0);

    /// <summary>Begins or resumes a turn that has this much time left.</summary>
    public static void AwaitShot(Match match, TimeSpan turn)
    {
        match.TurnEnds = match.Now + turn;
        match.Started = match.Seats.All(seat => seat.IsHere) ? match.Now : null;
        match.WaitFor(MatchPhase.Aiming, turn);
    }

    /// <summary>
    /// Corrects the clocks of turn and match for a client that was minimised or frozen. Balls that were rolling get their whole time again,
    /// unless another person waits for them. A racer who has to shoot gets a whole turn.
    /// </summary>
    public static void Remind(Player player)
    {
        const int Turn = 3;
        if (player.Match is { Phase: MatchPhase.Rolling, IsAgainstComputer: true, IsAwaited: false } shot) Shots.WaitForTables(shot);
        // The clock of a race runs on while balls roll.
        if (player.Match is not { HasBegun: true } match || (match.Phase != MatchPhase.Aiming && !match.IsRace)) return;
        // At carom a racer who comes back in a turn's last second would lose a point.
        if (match is { IsRace: true, Phase: MatchPhase.Aiming }) AwaitShot(match, Turns.TimeFor(match));
        long turn = (long)Turns.ShownRest(match).TotalMilliseconds, whole = Milliseconds(match);
        if (match is { IsRace: false, Started: { } started }) whole = Math.Max(0, whole - (long)(match.Now - started).TotalMilliseconds);
        // Older clients know only the first value in a race.
        (long first, long second) = match.IsRace ? (whole, turn) : (turn, whole);
        player.Send(new rs_update_timer { type = Turn, time = first, typeValue = (int)second });
    }

    /// <summary>Stops the match's clock until somebody has to shoot again.</summary>
    public static void Stop(Match match)
    {
        if (match.Started is { } started && match.TimeLeft is { } left)
        {
            // On a full disk, a turn can end long after its time. That costs the match no more than the turn's own time.
            TimeSpan used = (match.Now < match.TurnEnds ? match.Now : match.TurnEnds) - started;
            match.TimeLeft = left > used ? left - used : TimeSpan.Zero;
        }

        match.Started = null;
    }

    /// <summary>
    /// Called when a shot has ended a turn. If the match's time is up, the leader has won; if the score is level, the next lead decides.
    /// After a turn without a shot the match goes on, so that nobody can sit out a lead.
    /// </summary>
    /// <returns>The winner's seat; null while the match goes on.</returns>
    public static int? EndTurn(Match match)
    {
        if (match.TimeLeft is not { } left || left > MatchClock.Blur || match.Carom.SuddenDeath) return null;
        CaromVerdict verdict = CaromJudge.JudgeTimeUp(match.Carom);
        match.Carom = verdict.Next;
        return verdict.Winner;
    }
}
