namespace Felthaven.Core.Physics;

/// <summary>Finds out what a ball would meet on a straight way, for the aim line and for planning shots.</summary>
public partial class TableWorld
{
    /// <summary>
    /// Follows a ball along a direction on the table, up to the first thing that it touches. Things that it touches already count only if
    /// the ball moves towards them.
    /// </summary>
    public FirstTouch FindFirstTouch(int ballIndex, Vect direction)
    {
        BallType ball = balls.ball[ballIndex];
        Line way = new(ball.r with { z = 0 }, Vect.vec_unit(direction with { z = 0 }));
        double radius = ball.d * 0.5;
        for (int i = 0; i < balls.nr; i++)
        {
            BallType other = balls.ball[i];
            if (i == ballIndex || !other.in_game || !other.in_table_show || other.in_hole != 0) continue;
            way.MeetCircle(other.r, radius + other.d * 0.5, TouchKind.Ball, i);
        }

        for (int i = 0; i < obstacles.obs.Count; i++)
        {
            ObstacleType obstacle = obstacles.obs[i];
            if (obstacle.in_game) way.MeetCircle(obstacle.r, radius + obstacle.d * 0.5, TouchKind.Obstacle, i);
        }

        MeetEdge(ref way, radius);
        return new FirstTouch(way.What, way.What == TouchKind.Nothing ? default : way.From + way.Along * way.Length, way.Number);
    }

    /// <summary>The direction in which the aim line sends a touched ball; zero if something else was touched.</summary>
    public Vect WayOf(FirstTouch touch) =>
        touch.What == TouchKind.Ball ? Vect.vec_unit((balls.ball[touch.Number].r - touch.Place) with { z = 0 }) : default;

    /// <summary>
    /// How many metres a ball's centre can go before a cushion or a pocket ends its way. Balls and obstacles don't count.
    /// </summary>
    public double FindEdge(Vect start, Vect direction, double diameter)
    {
        Line way = new(start with { z = 0 }, Vect.vec_unit(direction with { z = 0 }));
        MeetEdge(ref way, diameter * 0.5);
        return way.Length;
    }

    void MeetEdge(ref Line way, double radius)
    {
        for (int i = 0; i < walls.nr; i++) MeetCushion(ref way, walls.border[i], radius);
        // Not the pocket's rim but the circle inside of it where a ball begins to drop.
        for (int i = 0; i < walls.holenr; i++)
            way.MeetCircle(walls.hole[i].pos, walls.hole[i].r - BallPhysic.RimWidth, TouchKind.Pocket, i);
    }

    static void MeetCushion(ref Line way, BorderType element, double radius)
    {
        if (element.pnr == 2)
        {
            way.MeetCircle(element.r1, radius, TouchKind.Cushion, element.nr);
            return;
        }

        // The bed lies flat: a ball that rolls on it can't run against it.
        if (element.n.z != 0) return;
        // Seen from above an upright triangle is a line, since two of its corners lie above each other.
        Vect end = element.r1.x == element.r2.x && element.r1.y == element.r2.y ? element.r3 : element.r2;
        // Carom cushions have no length of their own: they go on for ever.
        bool endless = element.r1 == element.r3;
        way.MeetLine(element.r1, end, element.n, radius, endless, element.nr);
    }

    /// <summary>A straight way over the table that ends at the nearest thing found so far.</summary>
    struct Line(Vect from, Vect along)
    {
        public readonly Vect From = from;
        public readonly Vect Along = along;
        public double Length = double.PositiveInfinity;
        public TouchKind What;
        public int Number;

        public void MeetCircle(Vect centre, double reach, TouchKind what, int number)
        {
            Vect offset = (centre - From) with { z = 0 };
            double ahead = Vect.Dot(offset, Along);
            if (!(ahead > 0)) return;
            double beside = Vect.vec_abssq(offset) - ahead * ahead;
            if (beside >= reach * reach) return;
            Take(ahead - Math.Sqrt(reach * reach - beside), what, number);
        }

        public void MeetLine(Vect start, Vect end, Vect normal, double reach, bool endless, int number)
        {
            double approach = Vect.Dot(Along, normal);
            if (!(approach < 0)) return;
            double way = (reach - Vect.Dot(From - start, normal)) / approach;
            // The ball is long past the place where it would have touched this cushion.
            if (way < -reach) return;
            Vect side = (end - start) with { z = 0 };
            double foot = Vect.Dot(From + Along * way - start, side) / Vect.vec_abssq(side);
            if (endless || foot is >= 0 and <= 1) Take(way, TouchKind.Cushion, number);
        }

        void Take(double way, TouchKind what, int number)
        {
            way = Math.Max(way, 0);
            if (way < Length) (Length, What, Number) = (way, what, number);
        }
    }
}
