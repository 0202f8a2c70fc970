namespace Felthaven.Game.Match.Pool;

/// <summary>A frame of 8-ball, by the rules of its room.</summary>
public sealed partial class BallPoolMatch() : PoolMatch("ball8")
{
    public static BallPoolMatch? Instant => Current as BallPoolMatch;

    public override int PracticeKind => 3;

    /// <summary>Who practises names no pockets.</summary>
    protected override PoolJudge ChooseJudge() =>
        isExerciseMatch ? EightBallJudge.Standard : PoolJudge.For(MatchHelper.GetRoomMatchRule()) ?? EightBallJudge.Standard;

    protected override void OnPotted(int ball)
    {
        base.OnPotted(ball);
        if (ball == PoolBalls.Black && !isBreakingStep) GetCurrTurnPlayer()?.Remove8Ball();
    }
}
