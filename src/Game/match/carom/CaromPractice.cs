namespace Felthaven.Game.Match.Carom;

/// <summary>Carom for two players at one machine: gives the turns and counts the points, as the server does in a match.</summary>
public sealed class CaromPractice
{
    /// <summary>Seconds of the whole practice.</summary>
    public const float MatchTime = 600;

    /// <summary>Seconds of a turn. Two of them are reserve: the player's clock shows 59.</summary>
    const float TurnTime = 61;

    /// <summary>Number of a carom practice in the message to the server.</summary>
    const int Practice = 2;

    readonly SoloSeat seat = new(Practice);
    readonly Cushion3Match match;
    readonly ElapsedTimer turnTimer = new();
    CaromTurn next = new(0, 0, 0, SuddenDeath: false);
    bool hasBegun, turnIsDue;
    int? winner;
    bool isOver;

    public CaromPractice(Cushion3Match match) => this.match = match;

    public void OnExit() => seat.Leave();

    public void UpdateFrame(float elapsed)
    {
        if (isOver || match.GetMatchState is MatchState.BallRandomRollWait or MatchState.BallRandomRoll) return;
        if (!hasBegun)
        {
            hasBegun = turnIsDue = true;
            match.ChangeMatchState(MatchState.Start);
        }

        if (winner is { } seat)
        {
            isOver = true;
            InGameUI.Instant?.ShowGameNormalResult(win: true, (int)InGameResultUI.ResultReason.Normal, match.GetPlayer(seat));
            return;
        }

        if (turnIsDue) BeginTurn();
        if (!turnTimer.isActive) return;
        turnTimer.UpdateFrame(elapsed);
        if (!turnTimer.isFinish) return;
        turnTimer.Active(false);
        HasTimedOut = true;
        GiveTurn(next.Passed());
    }

    public void CueShot() => turnTimer.Active(false);

    /// <summary>Called when the result of a shot is known. As in a match, its points show at once, while the balls still roll.</summary>
    public void Count(Rule3CushionType result) => match.SetScore(RunningMatch.FirstPractiser + next.Seat, next.Score + Judge(result).Points);

    /// <summary>Called when all balls of a shot have come to rest.</summary>
    public void TurnEnd(Rule3CushionType result)
    {
        CaromVerdict verdict = Judge(result);
        // When time is up, the match still goes on until the turn passes.
        if (verdict.Winner == null && match.RemainMatchTime <= 0 && !next.SuddenDeath && verdict.Next.Seat != next.Seat) verdict = CaromJudge.JudgeTimeUp(verdict.Next);
        winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    /// <summary>Begins this turn in place of the current one, and sets both players' points to those that it holds.</summary>
    public void Resume(CaromTurn turn)
    {
        match.GetPlayer(turn.Seat)!.SetCushionScore(turn.Score);
        match.GetPlayer(1 - turn.Seat)!.SetCushionScore(turn.OpponentsScore);
        HasTimedOut = false;
        GiveTurn(turn);
        BeginTurn();
    }

    /// <summary>The current turn, or the one that is about to begin.</summary>
    public CaromTurn Next => next;

    /// <summary>Whether the turn that is about to begin follows one without a shot.</summary>
    public bool HasTimedOut { get; private set; }

    CaromVerdict Judge(Rule3CushionType result) => match.Judge.Judge(next, result, MatchHelper.GetGoalScore());

    void GiveTurn(CaromTurn turn) => (next, turnIsDue) = (turn, true);

    void BeginTurn()
    {
        turnIsDue = false;
        match.NextTurn(RunningMatch.FirstPractiser + next.Seat, TurnTime - 1, match.RemainMatchTime, comboCount: 0, next.SuddenDeath ? 1 : 0);
        HasTimedOut = false;
        turnTimer.StartTimer(TurnTime);
    }
}
