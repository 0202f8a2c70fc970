using Felthaven.Core.Strategy;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Computer;

/// <summary>
/// Plays in place of a person. The shot is planned first; then cue, spin and power move at a person's pace, so that nobody is beaten within
/// seconds.
/// </summary>
public abstract partial class ComputerPlayer(RunningMatch match)
{
    /// <summary>Strength of the computer player's cue, of 400 at most.</summary>
    protected const int Stat = 120;

    readonly ElapsedTimer stateTimer = new();
    BallsType balls = new();
    Task<ShotPlan>? thinking;
    ShotPlan plan = null!;
    int steps;

    public PlayerAIState aiState { get; private set; } = PlayerAIState.AI_NoActive;

    /// <summary>
    /// Whether a search for a shot still runs. It may outlast its turn; then the next search needs balls and a table of its own.
    /// </summary>
    protected bool IsThinking => thinking is { IsCompleted: false };

    static CueController? Cue => CueController.Instant;

    /// <summary>
    /// Returns the search for a shot, which runs on another thread: all that it needs from the match has to be read here.
    /// </summary>
    /// <param name="balls">Copies of the balls on the table.</param>
    protected abstract Func<ShotPlan> Think(BallsType balls, Random random);

    /// <summary>Called when the shot is planned, before cue or ball move.</summary>
    protected virtual void OnPlanned(ShotPlan plan) { }

    /// <summary>Whether the shot is so easy that the computer player needn't aim for long.</summary>
    protected virtual bool IsEasy(ShotPlan plan) => false;

    /// <summary>
    /// Factor for all pauses after the first look at the table. It is smaller against beginners, who want to play and not to watch.
    /// </summary>
    float Care => (FirstMatches.AreKind ? 0.42f : 0.65f) * (IsEasy(plan) ? 0.85f : 1f);

    /// <summary>Called when a turn of the computer player begins.</summary>
    public void NextTurn()
    {
        // The search works on copies, since potted balls may still roll in the return tray. An earlier search that still runs keeps its
        // own.
        if (IsThinking) balls = new();
        balls.Copy(GameManager.Instant!.GetBallsType());
        thinking = Stage.RunInBackground(Think(balls, new Random(Stage.Random.Whole(0, int.MaxValue))));
        ChangeAIState(PlayerAIState.AI_CueAngleWait);
    }

    /// <summary>Called every 0.02 s during the computer player's turn.</summary>
    public void UpdateFrame(float elapsed)
    {
        if (match.GetMatchState != MatchState.ShotWait
            || aiState is PlayerAIState.AI_NoActive or PlayerAIState.AI_Shot or PlayerAIState.AI_Finish)
            return;
        if (aiState == PlayerAIState.AI_FreeBallMove)
        {
            Glide(elapsed);
            return;
        }

        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish) return;
        switch (aiState)
        {
            case PlayerAIState.AI_CueAngleWait: BeginWhenReady(); break;
            case PlayerAIState.AI_CueAngle: ChangeAIState(PlayerAIState.AI_CueAngleRotate); break;
            case PlayerAIState.AI_CueAngleRotate: TurnRoughly(); break;
            case PlayerAIState.AI_CueThickness: ChangeAIState(PlayerAIState.AI_CueThicknessRotate); break;
            case PlayerAIState.AI_CueThicknessRotate: TurnFinely(); break;
            case PlayerAIState.AI_CueSpin:
                SetSpin();
                ChangeAIState(PlayerAIState.AI_ShotMoveDelay);
                break;
            case PlayerAIState.AI_ShotMoveDelay: ChangeAIState(PlayerAIState.AI_ShotMove); break;
            case PlayerAIState.AI_ShotMove: DrawBack(); break;
            case PlayerAIState.AI_ShotWait: ChangeAIState(PlayerAIState.AI_Shot); break;
        }
    }

    public void ChangeAIState(PlayerAIState state)
    {
        steps = 0;
        Enter(state);
        aiState = state;
    }

    void Enter(PlayerAIState state)
    {
        switch (state)
        {
            case PlayerAIState.AI_CueAngleWait: LookAtTheTable(); break;
            case PlayerAIState.AI_FreeBallMove: BeginGlide(); break;
            case PlayerAIState.AI_CueAngle: Wait(0f, 0f); break;
            case PlayerAIState.AI_CueAngleRotate: BeginRoughTurn(); break;
            case PlayerAIState.AI_CueThickness: Wait(0f, 0f); break;
            case PlayerAIState.AI_CueThicknessRotate: BeginFineTurn(); break;
            case PlayerAIState.AI_CueSpin: Wait(0.5f, 1.1f); break;
            case PlayerAIState.AI_ShotMoveDelay: Wait(0.3f, 0.8f); break;
            case PlayerAIState.AI_ShotMove: BeginPull(); break;
            case PlayerAIState.AI_ShotWait: Wait(0.3f, 0.5f); break;
            case PlayerAIState.AI_Shot: Shoot(); break;
        }
    }

    /// <summary>
    /// Waits before the first move. The time for which the balls rolled is taken off: a person would have looked at the table by then, too.
    /// </summary>
    void LookAtTheTable()
    {
        const float Shortest = 0.3f;
        stateTimer.StartTimer(Math.Max(Stage.Random.Fraction(1f, 3f) - match.Watched, Shortest));
    }

    void BeginWhenReady()
    {
        // On a slow machine the search may take long. Meanwhile the game goes on, and the turn's clock runs.
        if (!thinking!.IsCompleted) return;
        plan = thinking.Result;
        OnPlanned(plan);
        ChangeAIState(plan.CueBall != null ? PlayerAIState.AI_FreeBallMove : PlayerAIState.AI_CueAngle);
    }

    void SetSpin()
    {
        GameManager table = GameManager.Instant!;
        table.SetSpinValue(plan.Shot.SpinX, plan.Shot.SpinY);
        // Players see where this cue hits the ball, as they do with any opponent's.
        Vector2 share = SpinLimits.ShareOf(new Vector2((float)plan.Shot.SpinX, (float)plan.Shot.SpinY));
        table.SetSpinUIValue(share.X, share.Y);
    }

    void Wait(float least, float most) => stateTimer.StartTimer(Care * Stage.Random.Fraction(least, most));

    protected static float Speed(bool isBreak) => PAM.Instant.GetAbilityPower(GlobalGameData.Instant.gameMode, isBreak, Stat, 0);

    /// <summary>
    /// A computer opponent plays as well as its level says, but goes easy on beginners. A computer player in the place of this client's own
    /// player never goes easy.
    /// </summary>
    protected Handicap Handicap => match.GetCurrTurnPlayer() is { arrayIndex: > 0 } opponent
        ? FirstMatches.HandicapOf(opponent.lv)
        : Handicap.Of(match.GetCurrTurnPlayer()?.lv ?? 0);
}
