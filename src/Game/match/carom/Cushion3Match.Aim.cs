/*
 * Finds the angle, measured from straight up the table, from the current player's cue ball to a
 * target: the mission stage's own if it sets one, otherwise a ball chosen by distance.
 */
namespace Felthaven.Game.Match.Carom;

/// <summary>Suggests where a carom player should aim.</summary>
public sealed partial class Cushion3Match
{
    protected override double? FindAim(GameManager table)
    {
        bool isMission = MatchHelper.isSingleScenarioPlay();
        if (GetCurrTurnPlayer() is not { } player || (isMission && MissionAim.ShowsCueAngle)) return null;
        Vect from = table.GetBall((int)player.cushionBall)!.r;
        return Vect.ComputeAngleBAC(from, from + Vect.one_y, FindTarget(table, (int)player.cushionBall, isMission));
    }

    Vect FindTarget(GameManager table, int cueBall, bool isMission)
    {
        const int AtCushion = -2;
        MissionAim mission = isMission ? MissionAim : MissionAim.None;
        if (mission.BallIndex == AtCushion && mission.CushionPos != default) return mission.CushionPos;
        // An index of 0 or less, or a missing ball, falls through to the choice by distance.
        if (mission.BallIndex > 0 && table.GetBall(mission.BallIndex) is { } wanted) return wanted.r;

        Vect from = table.GetBall(cueBall)!.r;
        // The cue balls are 0 and 1, so the difference gives the opponent's.
        Vect? others = table.GetBall(1 - cueBall) is { in_game: true } rival ? rival.r : null;
        if (table.GetBallCount() == BallPoolDef.BALL_4_NUM)
        {
            (Vect near, Vect far) = (table.GetBall(2)!.r, table.GetBall(3)!.r);
            // At equal distances ball 3 counts as the near one.
            if (Vect.Distance(from, near) >= Vect.Distance(from, far)) (near, far) = (far, near);
            bool blocked = others is { } ball && Vect.CheckBallRayBlockedByBall(from, near, ball, BallPoolDef.BALL_CUSHION3_R);
            return blocked ? far : near;
        }

        Vect red = table.GetBall(2)!.r;
        // The farther ball wins; a tie gives the red.
        return others is { } other && Vect.Distance(from, other) > Vect.Distance(from, red) ? other : red;
    }
}
