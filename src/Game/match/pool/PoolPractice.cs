namespace Felthaven.Game.Match.Pool;

/// <summary>Pool for two players at one machine: gives the turns that the judge decides, as the server does in a match.</summary>
public class PoolPractice
{
    readonly SoloSeat seat;
    readonly ElapsedTimer turnTimer = new();
    bool turnIsDue;
    int? winner;
    bool isOver;

    public PoolPractice(PoolMatch match)
    {
        Match = match;
        seat = new SoloSeat(match.Game.PracticeKind);
    }

    /// <summary>The current turn, or the one that is about to begin.</summary>
    public PoolTurn Next { get; private set; }

    protected PoolMatch Match { get; }

    /// <summary>Seconds of a turn. Two of them are reserve: the player's clock shows 29.</summary>
    protected virtual float TurnTime => 31;

    protected virtual PoolTurn FirstTurn => Match.Judge.Begin(seat: 0);

    public void OnExit() => seat.Leave();

    public void UpdateFrame(float elapsed)
    {
        if (isOver) return;
        if (Match.GetMatchState == MatchState.Init)
        {
            Match.ChangeMatchState(MatchState.Start);
            GiveTurn(FirstTurn);
        }

        if (winner is { } seat)
        {
            isOver = true;
            InGameUI.Instant?.ShowGameNormalResult(win: true, (int)InGameResultUI.ResultReason.Normal, Match.GetPlayer(seat));
            return;
        }

        if (turnIsDue) BeginTurn();
        if (!turnTimer.isActive) return;
        turnTimer.UpdateFrame(elapsed);
        if (!turnTimer.isFinish) return;
        turnTimer.Active(false);
        GiveTurn(Match.TimeOut().Next);
    }

    public void CueShot() => turnTimer.Active(false);

    /// <summary>Called when all balls of a shot have come to rest.</summary>
    public virtual void TurnEnd(PoolVerdict verdict)
    {
        if (verdict.Group != PlayBallType.None)
        {
            Match.DecideBallGroup(Match.GetCurrTurnSerialID, verdict.Group);
            NotifyDisplayUI.Instant?.DecideBallGroup(verdict.Group);
        }

        winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    /// <summary>Begins this turn in place of the current one.</summary>
    public void Resume(PoolTurn turn)
    {
        GiveTurn(turn);
        BeginTurn();
    }

    protected void GiveTurn(PoolTurn turn) => (Next, turnIsDue) = (turn, true);

    protected virtual void BeginTurn()
    {
        turnIsDue = false;
        Match.NextTurn(RunningMatch.FirstPractiser + Next.Seat, Next.IsBreak, Next.BallInHand, TurnTime - 1, comboCount: 0);
        turnTimer.StartTimer(TurnTime);
    }
}
