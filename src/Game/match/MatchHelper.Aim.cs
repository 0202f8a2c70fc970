namespace Felthaven.Game.Match;

/// <summary>Which ways are free.</summary>
public static partial class MatchHelper
{
    const int AllLinesBlocked = 7;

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
}
