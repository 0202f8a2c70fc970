namespace Felthaven.Game.Match;

/// <summary>Practice for two players at one machine: gives the turns that the judge decides, as the server does in a match.</summary>
/// <param name="kind">Number of the practice in the message to the server.</param>
public abstract class Practice<TTurn>(RunningMatch match, int kind) where TTurn : struct
{
    readonly SoloSeat seat = new(kind);
    readonly ElapsedTimer turnTimer = new();
    bool turnIsDue, isOver;

    /// <summary>The current turn, or the one that is about to begin.</summary>
    public TTurn Next { get; private set; }

    /// <summary>The seat that has won; null while the match goes on.</summary>
    protected int? Winner { get; set; }

    /// <summary>Seconds of a turn. Two of them are reserve, which the player's clock doesn't show.</summary>
    protected abstract float TurnTime { get; }

    protected abstract TTurn FirstTurn { get; }

    public void OnExit() => seat.Leave();

    public void UpdateFrame(float elapsed)
    {
        if (isOver) return;
        // Carom waits before its first turn until the balls have rolled to their places.
        if (match.GetMatchState is MatchState.Init or MatchState.StartWait)
        {
            match.ChangeMatchState(MatchState.Start);
            GiveTurn(FirstTurn);
        }

        if (Winner is { } seat)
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
        GiveTurn(TimeOut());
    }

    public void CueShot() => turnTimer.Active(false);

    /// <summary>Begins this turn in place of the current one.</summary>
    public virtual void Resume(TTurn turn)
    {
        GiveTurn(turn);
        BeginTurn();
    }

    /// <summary>Returns the turn after one that has ended without a shot.</summary>
    protected abstract TTurn TimeOut();

    protected void GiveTurn(TTurn turn) => (Next, turnIsDue) = (turn, true);

    /// <summary>Begins <see cref="Next"/>. Subclasses pass it to the match first.</summary>
    protected virtual void BeginTurn()
    {
        turnIsDue = false;
        turnTimer.StartTimer(TurnTime);
    }
}
