using Felthaven.Core.Strategy;
using Felthaven.Game.Game.Cue;

namespace Felthaven.Game.Match.Computer;

/// <summary>
/// Sits in for a person at a pool table. He has planned his shot when he begins to move; then he does with cue, spin and power
/// what a person would do, at a person's pace, so that nobody waits for a machine or is beaten by one in a second.
/// </summary>
public sealed partial class BallPoolPlayerAI(PoolMatch match)
{
    /// <summary>What his cue is worth, of 400.</summary>
    const int Stat = 120;

    /// <summary>So long he may think beyond his first look at the table.</summary>
    const float LongestThought = 5f;

    /// <summary>From this level on a hand is as steady as an amateur's gets; a beginner's misses twice as far.</summary>
    const int SteadyLevel = 20;

    readonly ElapsedTimer stateTimer = new();
    Task<PoolPlan>? thinking;
    PoolPlan plan = null!;
    float stateTime;
    int steps;

    public PlayerAIState aiState { get; private set; } = PlayerAIState.AI_NoActive;

    static CueController? Cue => CueController.Instant;

    /// <summary>His turn begins.</summary>
    public void NextTurn()
    {
        GameManager table = GameManager.Instant!;
        // He thinks on copies: the tray rolls on, and a turn may end before he has made up his mind.
        BallsType live = table.GetBallsType();
        BallsType balls = new() { nr = live.nr, gametype = live.gametype, ball = [.. live.ball.Select(Copy)] };
        PoolPlayer mind = new(live.gametype, new Random(Stage.Random.Whole(0, int.MaxValue)), HandOf(match.GetCurrTurnPlayer()?.lv ?? 0));
        (PoolJudge judge, PoolTurn turn) = (match.Judge, match.Turn);
        PAM parameters = PAM.Instant;
        float speed = Speed(turn.IsBreak);
        float spin = parameters.GetAbilitySpinY(Stat, 0);
        thinking = Stage.Aside(() => mind.Plan(balls, judge, turn, speed, spin));
        ChangeAIState(PlayerAIState.AI_CueAngleWait);
    }

    /// <summary>Every fixed step of his turn.</summary>
    public void UpdateFrame(float elapsed)
    {
        stateTime += elapsed;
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
        stateTime = 0;
        aiState = state;
    }

    void Enter(PlayerAIState state)
    {
        switch (state)
        {
            case PlayerAIState.AI_CueAngleWait: Wait(1f, 3f); break;
            case PlayerAIState.AI_FreeBallMove: BeginGlide(); break;
            case PlayerAIState.AI_CueAngle: Wait(0f, 0f); break;
            case PlayerAIState.AI_CueAngleRotate: BeginRoughTurn(); break;
            case PlayerAIState.AI_CueThickness: Wait(0f, 0f); break;
            case PlayerAIState.AI_CueThicknessRotate: BeginFineTurn(); break;
            case PlayerAIState.AI_CueSpin: Wait(0.6f, 1.4f); break;
            case PlayerAIState.AI_ShotMoveDelay: Wait(0.3f, 0.8f); break;
            case PlayerAIState.AI_ShotMove: BeginPull(); break;
            case PlayerAIState.AI_ShotWait: Wait(0.3f, 0.5f); break;
            case PlayerAIState.AI_Shot: Shoot(); break;
        }
    }

    void BeginWhenReady()
    {
        if (!thinking!.IsCompleted && stateTime < LongestThought) return;
        plan = thinking.Result;
        // Who has to name a pocket gets his cue only when he has done so.
        if (match.Judge.MustCall(match.Turn) && plan.Pocket is { } pocket) match.UXCallPocketSelect(pocket);
        ChangeAIState(plan.CueBall != null ? PlayerAIState.AI_FreeBallMove : PlayerAIState.AI_CueAngle);
    }

    void SetSpin()
    {
        GameManager table = GameManager.Instant!;
        table.SetSpinValue(plan.Shot.SpinX, plan.Shot.SpinY);
    }

    void Wait(float least, float most) => stateTimer.StartTimer(Stage.Random.Fraction(least, most));

    /// <summary>Whoever sits in the cheapest rooms isn't yet good, or a newcomer would lose his first frame without a second turn.</summary>
    static double HandOf(int level) => PoolPlayer.GoodHand * (1 + (Math.Clamp(SteadyLevel - level, 0, SteadyLevel) / (double)SteadyLevel));

    static float Speed(bool isBreak) => PAM.Instant.GetAbilityPower(GlobalGameData.Instant.gameMode, isBreak, Stat, 0);

    static BallType Copy(BallType ball)
    {
        BallType copy = new();
        copy.Copy(ball);
        return copy;
    }
}
