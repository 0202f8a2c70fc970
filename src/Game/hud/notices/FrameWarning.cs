using Felthaven.Core.Strategy;
using Felthaven.Game.Match.Computer;

namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// In his first matches a player reads on the rail when his shot, as he holds the cue, may lose him the match. The ball that mustn't drop wears
/// a sign, since that is where he looks.
/// </summary>
sealed class FrameWarning : Component
{
    /// <summary>Seconds between two looks, while he turns the cue or draws it back.</summary>
    const float Pause = 0.1f;

    /// <summary>Beside the ball, so that its number stays readable.</summary>
    static readonly Vector2 beside = new(14f, 14f);

    readonly Sprite sign = new("aim_forbidden", 22, 22) { Name = "Danger", On = false };
    readonly HintDisplayUI banner;
    readonly BallsType balls = new();
    Forewarning? foresight;
    Task<PoolFoul?>? looking;
    (PlannedShot Shot, Vect From) seen;
    float wait;
    bool warns;

    public FrameWarning(HintDisplayUI banner)
    {
        this.banner = banner;
        Children = [sign];
    }

    static bool IsNeeded => HintDisplayUI.IsReading && !MatchHelper.isVideoReplay() && FirstMatches.NeedWarnings;

    protected override void OnFrame()
    {
        if (looking is { IsCompleted: false }) return;
        if (looking != null) Tell(looking.Result);
        looking = null;
        wait -= Clock.Delta;
        if (!IsNeeded || RunningMatch.Current is not PoolMatch { Judge: EightBallJudge, isBreakCueBall: false } match)
        {
            Tell(null);
            seen = default;
            return;
        }

        if (wait > 0f || CuePowerUI.Instant is not { } power || GameManager.Instant is not { } table) return;
        PlannedShot shot = new(table.GetCurrentCueAngle(), power.isPowerDrag() ? power.Power : 0, table.GetCurrentCueSpinX(), table.GetCurrentCueSpinY());
        if (seen == (shot, table.GetCueBallPos())) return;
        (seen, wait) = ((shot, table.GetCueBallPos()), Pause);
        balls.Copy(table.GetBallsType());
        looking = Look(match.Judge, match.Turn, shot, power.GetCueSpeed());
    }

    Task<PoolFoul?> Look(PoolJudge judge, PoolTurn turn, PlannedShot shot, float speed)
    {
        Forewarning mind = foresight ??= new(PhysicGameType.GAME_8BALL);
        return Stage.Aside(() => mind.Foresee(balls, judge, turn, shot, speed));
    }

    void Tell(PoolFoul? fault)
    {
        if (fault == null && warns) banner.TakeBack();
        else if (fault != null && !warns) banner.Warn(fault == PoolFoul.CueBallPotted ? Say.TheCueBallMayDropToo : Say.The8MayDrop);
        warns = sign.On = fault != null;
        if (!warns) return;
        Vector2 ball = BPUIHelper.BallToUIPosition(fault == PoolFoul.CueBallPotted ? PoolBalls.CueBall : PoolBalls.Black);
        sign.Object.ScenePosition = new Vector3(ball + (beside / Screen.UnitsPerScene), 0f);
    }
}
