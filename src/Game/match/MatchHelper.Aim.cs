namespace Felthaven.Game.Match;

/// <summary>Where a player would do well to aim at the start of a turn.</summary>
public static partial class MatchHelper
{
    const int AllLinesBlocked = 7, LeftBlocked = 1, RightBlocked = 2;

    /// <summary>Which lines to a target of that radius some ball blocks: 4 the middle one, 1 the left, 2 the right.</summary>
    public static int GetPocketBallBlockedMask(Vect aimpos, Vect targetpos, double targetradius)
    {
        GameManager table = GameManager.Instant!;
        int mask = 0;
        for (int i = 0; i < table.GetBallCount() && mask != AllLinesBlocked; i++)
        {
            BallType ball = table.GetBall(i)!;
            if (ball.in_hole_store != 0 || ball.r == aimpos || ball.r == targetpos) continue;
            mask |= Vect.GetSidesBallRayBlockedByBall(aimpos, targetpos, targetradius, ball.r, BallPoolDef.BALL_CUSHION3_R);
        }

        return mask;
    }

    /// <summary>Degrees, up to one beside the best line: the player still has to aim. Exactly 0 for no suggestion.</summary>
    public static double GetBestCueAngle()
    {
        if (GameManager.Instant is not { } table || GetCurrTurnPlayer() is not { } player) return 0;
        int cueBall = IsCarom ? (int)player.cushionBall : 0;
        if (table.GetBall(cueBall) is not { } ball) return 0;
        Vect? target;
        if (IsCarom)
        {
            if (isSingleScenarioPlay() && Match!.MissionAim.ShowsCueAngle) return 0;
            target = CaromTarget(table, cueBall);
        }
        else
        {
            target = Settings.gameMode == GameMode.Mode9Ball ? LowestBall(table) : BestPot(table, ball.r, player.CurrPlayBallType);
        }

        if (target == null) return 0;
        return Vect.ComputeAngleBAC(ball.r, ball.r + Vect.one_y, target.Value) + Stage.Random.Whole(-10, 10) / 10.0;
    }

    static Vect? CaromTarget(GameManager table, int cueBall)
    {
        const int AtCushion = -2, Usual = 0;
        MissionAim mission = isSingleScenarioPlay() ? Match!.MissionAim : new(false, Usual, default);
        if (mission.BallIndex == AtCushion && mission.CushionPos != default) return mission.CushionPos;
        if (mission.BallIndex is not (AtCushion or Usual)) return table.GetBall(mission.BallIndex)?.r;

        Vect from = table.GetBall(cueBall)!.r;
        Vect? others = table.GetBall(1 - cueBall)?.r;
        if (table.GetBallCount() == BallPoolDef.BALL_4_NUM)
        {
            (Vect near, Vect far) = (table.GetBall(2)!.r, table.GetBall(3)!.r);
            if (Vect.Distance(from, near) >= Vect.Distance(from, far)) (near, far) = (far, near);
            bool blocked = others is { } ball && Vect.CheckBallRayBlockedByBall(from, near, ball, BallPoolDef.BALL_CUSHION3_R);
            return blocked ? far : near;
        }

        Vect red = table.GetBall(2)!.r;
        return others is { } other && Vect.Distance(from, other) > Vect.Distance(from, red) ? other : red;
    }

    static Vect? LowestBall(GameManager table)
    {
        for (int i = 1; i <= 9; i++)
        {
            if (table.GetBall(i) is { in_hole_store: 0 } ball) return ball.r;
        }

        return table.GetBall(8)?.r;
    }

    /// <summary>A ball that goes into a pocket, rather into one of the far ones; else the nearest that can be hit; else the 8.</summary>
    static Vect? BestPot(GameManager table, Vect from, PlayBallType group)
    {
        (int first, int last) = group switch
        {
            PlayBallType.SolidBall => (1, 7),
            PlayBallType.StripeBall => (9, 15),
            _ => (1, 15),
        };
        Vect? pot = null, nearest = null;
        int potPocket = -1;
        float nearestWay = 1000;
        for (int i = first; i <= last; i++)
        {
            if (i == 8 || table.GetBall(i) is not { in_hole_store: 0 } ball) continue;
            int blocked = GetPocketBallBlockedMask(from, ball.r, BallPoolDef.BALL_CUSHION3_R);
            if (blocked == AllLinesBlocked) continue;
            BordersType walls = table.GetBordesType();
            for (int pocket = 0; pocket < walls.holenr; pocket++)
            {
                if (!GoesIn(from, ball.r, walls.hole[pocket].pos, blocked)) continue;
                if (pot != null && !(pocket >= 3 && potPocket < 3)) continue;
                (pot, potPocket) = (ball.r, pocket);
            }

            float way = (float)Vect.Distance(from, ball.r);
            if (way < nearestWay) (nearest, nearestWay) = (ball.r, way);
        }

        return pot ?? nearest ?? table.GetBall(8)?.r;
    }

    /// <summary>Not too thin a cut, not too far, and from the side that is free.</summary>
    static bool GoesIn(Vect from, Vect ball, Vect pocket, int blocked)
    {
        const double ThinnestCut = 95;
        double angle = Vect.ComputeAngleBAC(ball, from, pocket);
        return Math.Abs(angle) >= ThinnestCut
            && Vect.Distance(ball, from) <= Vect.Distance(ball, pocket)
            && ((blocked & LeftBlocked) == 0 || angle <= 0)
            && ((blocked & RightBlocked) == 0 || angle >= 0);
    }
}
