using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>Plays carom, and takes his time: there is more to look at than a ball and a pocket.</summary>
public sealed class PlayerAI(Cushion3Match match) : ComputerPlayer(match)
{
    protected override float Slowness => 2f;

    protected override Func<ShotPlan> Think(BallsType balls, Random chance)
    {
        // A beginner's hand counts only a quarter: carom is hard enough for him.
        CaromPlayer mind = new(balls.gametype, chance, (3 + Unsteadier) / 4);
        bool needsFinish = match.GetCurrTurnPlayer() is { } player && match.isMode4Ball3CushionFinish(player.arrayIndex);
        (CaromJudge judge, int cueBall) = (needsFinish ? FourBallJudge.LastShot : match.Judge, MatchHelper.GetCurrCueBallIndex());
        (float speed, float spin) = (Speed(isBreak: false), PAM.Instant.GetAbilitySpinX(Stat, 0));
        return () => mind.Plan(balls, judge, cueBall, speed, spin);
    }
}
