using Felthaven.Core.Strategy;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Computer;

/// <summary>
/// Sits in for a person at a table. He has planned his shot when he begins to move; then he does with cue, spin and power
/// what a person would do, at a person's pace, so that nobody waits for a machine or is beaten by one in a second.
/// </summary>
public abstract partial class ComputerPlayer(RunningMatch match)
{
    /// <summary>What his cue is worth, of 400.</summary>
    protected const int Stat = 120;

    readonly ElapsedTimer stateTimer = new();
    BallsType balls = new();
    Task<ShotPlan>? thinking;
    ShotPlan plan = null!;
    int steps;

    public PlayerAIState aiState { get; private set; } = PlayerAIState.AI_NoActive;

    /// <summary>A turn may end before he has made up his mind. That search goes on with what it has, and the next one needs its own.</summary>
    protected bool IsThinking => thinking is { IsCompleted: false };

    static CueController? Cue => CueController.Instant;

    /// <summary>Runs beside the main thread: everything that it needs is read before.</summary>
    /// <param name="balls">Copies of those on the table.</param>
    protected abstract Func<ShotPlan> Think(BallsType balls, Random chance);

    /// <summary>He knows what he wants, and hasn't touched anything yet.</summary>
    protected virtual void OnPlanned(ShotPlan plan) { }

    /// <summary>Whether he sees at once how to play it, and doesn't aim for long.</summary>
    protected virtual bool IsEasy(ShotPlan plan) => false;

    /// <summary>So many times as long as he might he takes for everything. A beginner wants to play, not to watch.</summary>
    float Care => (FirstMatches.AreKind ? 0.42f : 0.65f) * (IsEasy(plan) ? 0.85f : 1f);

    /// <summary>His turn begins.</summary>
    public void NextTurn()
    {
        // He thinks on copies: the tray rolls on.
        if (IsThinking) balls = new();
        balls.Copy(GameManager.Instant!.GetBallsType());
        thinking = Stage.Aside(Think(balls, new Random(Stage.Random.Whole(0, int.MaxValue))));
        ChangeAIState(PlayerAIState.AI_CueAngleWait);
    }

    /// <summary>Every fixed step of his turn.</summary>
    public void UpdateFrame(float elapsed)
    {
        if (match.GetMatchState != MatchState.ShotWait || aiState is PlayerAIState.AI_NoActive or PlayerAIState.AI_Shot or PlayerAIState.AI_Finish) return;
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

    /// <summary>Like everybody he has begun to look while the balls were still rolling.</summary>
    void LookAtTheTable()
    {
        const float Shortest = 0.3f;
        stateTimer.StartTimer(Math.Max(Stage.Random.Fraction(1f, 3f) - match.Watched, Shortest));
    }

    void BeginWhenReady()
    {
        // On a slow machine he may take long. The table doesn't stand still for it, and his clock runs.
        if (!thinking!.IsCompleted) return;
        plan = thinking.Result;
        OnPlanned(plan);
        ChangeAIState(plan.CueBall != null ? PlayerAIState.AI_FreeBallMove : PlayerAIState.AI_CueAngle);
    }

    void SetSpin()
    {
        GameManager table = GameManager.Instant!;
        table.SetSpinValue(plan.Shot.SpinX, plan.Shot.SpinY);
        // One sees his cue beside the ball's middle, as everybody's.
        Vector2 share = SpinLimits.ShareOf(new Vector2((float)plan.Shot.SpinX, (float)plan.Shot.SpinY));
        table.SetSpinUIValue(share.X, share.Y);
    }

    void Wait(float least, float most) => stateTimer.StartTimer(Care * Stage.Random.Fraction(least, most));

    protected static float Speed(bool isBreak) => PAM.Instant.GetAbilityPower(GlobalGameData.Instant.gameMode, isBreak, Stat, 0);

    /// <summary>Whoever sits in the cheapest rooms isn't yet good, and kind to those who are new there. Who sits in for this game's own player isn't.</summary>
    protected Handicap Handicap => match.GetCurrTurnPlayer() is { arrayIndex: > 0 } opponent ? FirstMatches.HandicapOf(opponent.lv) : Handicap.Of(match.GetCurrTurnPlayer()?.lv ?? 0);
}
