using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// Foresees whether a shot may cost the shooter the frame. Whoever has just begun sees a line and an arrow, but not that the 8 stands where
/// the cue ball will end up.
/// </summary>
public sealed class Forewarning(PhysicGameType game)
{
    /// <summary>As most people strike.</summary>
    static readonly double[] usual = [0.25, 0.4, 0.55, 0.7];

    /// <summary>Nobody pulls the cue to a hair.</summary>
    static readonly double[] near = [0, -0.03, 0.03];

    readonly ShotTrial table = new(game);

    /// <summary>The fault by which the frame may be lost; null where nothing threatens, and none for the last ball that drops too early.</summary>
    /// <param name="balls">Copies: nobody may move them meanwhile.</param>
    /// <param name="judge">Of this game.</param>
    /// <param name="turn">The shooter's.</param>
    /// <param name="shot">As he holds his cue; without power before he has drawn it back.</param>
    /// <param name="speed">Of a stroke of full strength.</param>
    public PoolFoul? Foresee(BallsType balls, PoolJudge judge, PoolTurn turn, PlannedShot shot, double speed)
    {
        table.LayOut(balls);
        foreach (double power in shot.Power > 0 ? near : usual)
        {
            PoolReport report = table.Play(shot with { Power = Math.Clamp(shot.Power + power, 0.01, 1) }, speed, isBreak: false);
            PoolVerdict verdict = judge.Judge(turn, report);
            if (verdict.Winner == 1 - turn.Seat) return verdict.Foul;
        }

        return null;
    }
}
