namespace Felthaven.Core.Physics;

/// <summary>
/// Finds room for balls that end up where none can lie. After some 2 % of all breaks two balls overlap. Once in some 3,000 shots a ball
/// slips past a pocket's jaw and stops half in the cushion beside it, and once in half a million a fast ball flies over a corner pocket. All
/// tables of a match move such a ball to the same place, to the last bit.
/// </summary>
public partial class TableWorld
{
    /// <summary>Moves each ball that lies outside the table, in a cushion or in another ball to the nearest free place.</summary>
    /// <param name="onlyLost">Whether balls that lie in each other stay as they are.</param>
    public void MakeRoom(bool onlyLost)
    {
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game || !ball.in_table_show) continue;
            // A ball that hangs over a pocket isn't lost.
            bool isLost = (IsOutside(ball.r) && !IsAtPocket(ball)) || Array.Exists(walls.border, wall => BallPhysic.LiesIn(ball, wall));
            if (isLost || (!onlyLost && LiesInEarlierBall(i))) ball.r = FindRoom(ball);
        }
    }

    protected bool IsOutside(Vect place) =>
        place.x < validBallArea.left || place.x > validBallArea.right || place.y > validBallArea.top || place.y < validBallArea.bottom;

    bool IsAtPocket(BallType ball)
    {
        for (int i = 0; i < walls.holenr; i++)
        {
            if (Vect.Distance(ball.r, walls.hole[i].pos) < walls.hole[i].r + ball.d / 2) return true;
        }

        return false;
    }

    bool LiesInEarlierBall(int index)
    {
        // Balls that rest against each other may overlap by a hair.
        const double Touching = 0.95;
        BallType ball = balls.ball[index];
        for (int i = 0; i < index; i++)
        {
            BallType other = balls.ball[i];
            if (other.in_game && other.in_table_show && Vect.Distance(ball.r, other.r) < ball.d * Touching) return true;
        }

        return false;
    }

    /// <summary>Searches squares around the ball, from small to large.</summary>
    Vect FindRoom(BallType ball)
    {
        const int StepsInBall = 16, MostSteps = 500;
        VRect area = GetFreeBallArea(ball.d / 2);
        Vect from = new(Math.Clamp(ball.r.x, area.left, area.right), Math.Clamp(ball.r.y, area.bottom, area.top), 0);
        for (int far = 0; far < MostSteps; far++)
        {
            Vect? nearest = null;
            for (int x = -far; x <= far; x++)
            {
                bool isSide = Math.Abs(x) == far;
                for (int y = -far; y <= far; y += isSide ? 1 : 2 * far)
                {
                    Vect place = from + new Vect(x, y, 0) * (ball.d / StepsInBall);
                    bool isNearer = nearest is not { } found || Vect.vec_abssq(place - from) < Vect.vec_abssq(found - from);
                    bool isInside = area.left <= place.x && place.x <= area.right && area.bottom <= place.y && place.y <= area.top;
                    if (isNearer && isInside && IsFree(ball, place)) nearest = place;
                }
            }

            if (nearest is { } room) return room;
        }

        return GetInitCueBallCenter();
    }

    bool IsFree(BallType moved, Vect place)
    {
        foreach (BallType ball in balls.ball.AsSpan(0, balls.nr))
        {
            if (ball != moved && ball.in_game && ball.in_table_show && Vect.Distance(ball.r, place) < (ball.d + moved.d) / 2) return false;
        }

        foreach (ObstacleType obstacle in obstacles.obs)
        {
            if (obstacle.in_game && Vect.Distance(obstacle.r, place) < moved.d) return false;
        }

        return true;
    }
}
