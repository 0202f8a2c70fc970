namespace Felthaven.Game.Match;

/// <summary>Finds out whether other balls block the way to a ball.</summary>
public static partial class MatchHelper
{
    const int AllLinesBlocked = 7;

    /// <summary>
    /// Which lines to a target of this radius are blocked by balls, as a sum: 4 for the middle line, 1 for the left, 2 for the right.
    /// </summary>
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
