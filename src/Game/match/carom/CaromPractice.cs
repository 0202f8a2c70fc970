namespace Felthaven.Game.Match.Carom;

/// <summary>Carom for two who sit at one machine: does what the server does in a match.</summary>
public sealed class CaromPractice
{
    /// <summary>Seconds of the whole practice.</summary>
    public const float MatchTime = 600;

    /// <summary>Of these seconds two are reserve; the player's clock shows 59.</summary>
    const float TurnTime = 61;

    /// <summary>The number by which the server tells practices of this game from others.</summary>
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

    /// <summary>All balls rest.</summary>
    public void TurnEnd(Rule3CushionType result)
    {
        CaromVerdict verdict = match.Judge.Judge(next, result, MatchHelper.GetGoalScore());
        Player player = match.GetPlayer(next.Seat)!;
        match.SetScore(player.serialID, player.CushionScore + verdict.Points);
        // A turn that has begun is played to its end.
        if (verdict.Winner == null && match.RemainMatchTime <= 0 && !next.SuddenDeath && verdict.Next.Seat != next.Seat) verdict = CaromJudge.JudgeTimeUp(verdict.Next);
        winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    /// <summary>The last shot is taken back, with its points.</summary>
    public void Resume(CaromTurn turn)
    {
        match.GetPlayer(turn.Seat)!.SetCushionScore(turn.Score);
        match.GetPlayer(1 - turn.Seat)!.SetCushionScore(turn.OpponentsScore);
        HasTimedOut = false;
        GiveTurn(turn);
        BeginTurn();
    }

    /// <summary>The turn that is due, or that runs.</summary>
    public CaromTurn Next => next;

    /// <summary>The turn that is due was given because nobody has shot.</summary>
    public bool HasTimedOut { get; private set; }

    void GiveTurn(CaromTurn turn) => (next, turnIsDue) = (turn, true);

    void BeginTurn()
    {
        turnIsDue = false;
        match.NextTurn(RunningMatch.FirstPractiser + next.Seat, TurnTime - 1, match.RemainMatchTime, comboCount: 0, next.SuddenDeath ? 1 : 0);
        HasTimedOut = false;
        turnTimer.StartTimer(TurnTime);
    }
}
