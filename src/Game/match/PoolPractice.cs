namespace Felthaven.Game.Match;

/// <summary>Pool for two who sit at one machine: does what the server does in a match, and gives the turns that the judge decides.</summary>
public sealed class PoolPractice
{
    /// <summary>Of these seconds two are reserve; the player's clock shows 29.</summary>
    const float TurnTime = 31;

    readonly PoolMatch match;
    readonly ElapsedTimer turnTimer = new();
    bool turnIsDue;
    int? winner;
    bool isOver;

    public PoolPractice(PoolMatch match)
    {
        this.match = match;
        NetworkSession.Instant.On_rq_enter_single_play(match.PracticeKind, 0);
    }

    /// <summary>The turn that is due, or that runs.</summary>
    public PoolTurn Next { get; private set; }

    public void OnExit()
    {
        if (NetworkSession.Verify) NetworkSession.Instant.On_rq_leave_single_play();
    }

    public void UpdateFrame(float elapsed)
    {
        if (isOver) return;
        if (match.GetMatchState == MatchState.Init)
        {
            match.ChangeMatchState(MatchState.Start);
            GiveTurn(match.Judge.Begin(seat: 0));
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
        GiveTurn(match.TimeOut().Next);
    }

    public void CueShot() => turnTimer.Active(false);

    /// <summary>The balls have come to rest.</summary>
    public void TurnEnd(PoolVerdict verdict)
    {
        if (verdict.Group != PlayBallType.None)
        {
            match.DecideBallGroup(match.GetCurrTurnSerialID, verdict.Group);
            NotifyDisplayUI.Instant?.DecideBallGroup(verdict.Group);
        }

        winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    /// <summary>The players go back to an earlier turn.</summary>
    public void Resume(PoolTurn turn)
    {
        GiveTurn(turn);
        BeginTurn();
    }

    void GiveTurn(PoolTurn turn) => (Next, turnIsDue) = (turn, true);

    void BeginTurn()
    {
        turnIsDue = false;
        match.NextTurn(RunningMatch.FirstPractiser + Next.Seat, Next.IsBreak, Next.BallInHand, TurnTime - 1, comboCount: 0);
        turnTimer.StartTimer(TurnTime);
    }
}
