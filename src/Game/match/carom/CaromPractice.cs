namespace Felthaven.Game.Match.Carom;

/// <summary>Carom for two players at one machine. Counts the points, too.</summary>
public sealed class CaromPractice(Cushion3Match match) : Practice<CaromTurn>(match, PracticeKind)
{
    /// <summary>Seconds of the whole practice.</summary>
    public const float MatchTime = 600;

    const int PracticeKind = 2;

    /// <summary>Whether the turn that is about to begin follows one without a shot.</summary>
    public bool HasTimedOut { get; private set; }

    protected override float TurnTime => 61;

    protected override CaromTurn FirstTurn => new(0, 0, 0, SuddenDeath: false);

    /// <summary>Called when the result of a shot is known. As in a match, its points show at once, while the balls still roll.</summary>
    public void Count(Rule3CushionType result) =>
        match.SetScore(RunningMatch.FirstPractiser + Next.Seat, Next.Score + Judge(result).Points);

    /// <summary>Called when all balls of a shot have come to rest.</summary>
    public void TurnEnd(Rule3CushionType result)
    {
        CaromVerdict verdict = Judge(result);
        // When time is up, the match still goes on until the turn passes.
        if (verdict.Winner == null && match.RemainMatchTime <= 0 && !Next.SuddenDeath && verdict.Next.Seat != Next.Seat)
            verdict = CaromJudge.JudgeTimeUp(verdict.Next);
        Winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    /// <summary>Also sets both players' points to those that the turn holds.</summary>
    public override void Resume(CaromTurn turn)
    {
        match.GetPlayer(turn.Seat)!.SetCushionScore(turn.Score);
        match.GetPlayer(1 - turn.Seat)!.SetCushionScore(turn.OpponentsScore);
        HasTimedOut = false;
        base.Resume(turn);
    }

    protected override CaromTurn TimeOut()
    {
        HasTimedOut = true;
        return Next.Passed();
    }

    protected override void BeginTurn()
    {
        match.NextTurn(
            RunningMatch.FirstPractiser + Next.Seat, TurnTime - 1, match.RemainMatchTime, comboCount: 0, Next.SuddenDeath ? 1 : 0);
        HasTimedOut = false;
        base.BeginTurn();
    }

    CaromVerdict Judge(Rule3CushionType result) =>
        match.Judge.Judge(Next, result, MatchHelper.GetGoalScore(), isLegend: match.EarnsMore);
}
