/*
 * Pins down the arithmetic between table and scene, and the geometry of cushions and lines. No
 * stage is needed, since the conversions and line tests are static and the cushions need only a
 * physics world of their own. Expected values are written out, so a changed axis, offset or scale
 * shows at once.
 */
namespace Felthaven.Game.Tests.Table;

public class SceneConversionTests
{
    [Fact]
    public void One_metre_on_the_table_is_twenty_units_in_the_scene()
    {
        Assert.Equal(new Vector3(2, 0, 0), BPCoordinateConverter.FooToViewPosition(default(Vect)));
        Assert.Equal(new Vector3(2, 0, 0), BPCoordinateConverter.FooToViewCenterPosition());
        // The scene's x is 0.4 * 20 + 2 = 10, its height 0.028575 * 20 = 0.5715, and its z is the
        // table's y, 0.8 * 20 = 16.
        Vector3 seen = BPCoordinateConverter.FooToViewPosition(new Vect(0.4, 0.8, 0.028575));
        Assert.Equal(new Vector3(10, 0.5715f, 16), seen);
        Vect back = BPCoordinateConverter.ViewToFooPosition(seen);
        // The way back isn't exact, because scene positions are floats while the table uses
        // doubles.
        Assert.Equal(new Vect(0.39999998547299753, 0.7999999791409819, 0.028574999421834946), back);
        // A vector gets neither the offset nor the scale. It makes a quarter turn in the plane,
        // and its third component is dropped.
        Assert.Equal(new Vect(-2, 1, 0), BPCoordinateConverter.ViewToFooVector(new(1, 2, 3)));
    }

    [Fact]
    public void Points_beside_an_area_move_to_its_edge()
    {
        VRect area = new(-0.1, 0.1, 0.2, -0.2);
        Vector3 outside = BPCoordinateConverter.FooToViewPosition(new Vect(0.5, -0.1, 0));
        Vect moved = BPCoordinateConverter.ViewToFooAreaInPosition(outside, area);
        // Only x lies outside and moves from 0.5 to the right edge, 0.1. The y of -0.1 is inside
        // and stays, apart from float rounding.
        Assert.Equal(0.1, moved.x);
        Assert.Equal(-0.1, moved.y, 1e-7);
        Assert.False(BPCoordinateConverter.isViewToFooAreaIn(outside, area));
        Assert.True(BPCoordinateConverter.isViewToFooAreaIn(outside, area with { right = 0.6 }));
    }

    [Fact]
    public void A_ball_shows_how_it_has_rolled()
    {
        BallType ball = NewBalls.Pool(1)[0];
        Quaternion turn = BPCoordinateConverter.FooToViewRotate(ball);
        // X and W are both the sine of 45 degrees, so a new ball already shows a quarter turn
        // about the x axis.
        Assert.Equal(0.70710677f, turn.X, 1e-6f);
        Assert.Equal(0.70710677f, turn.W, 1e-6f);
        (ball.b[0], ball.b[1], ball.b[2]) = (new(-1, 0, 0), new(0, -1, 0), new(0, 0, 1));
        // Two axes are reversed here, a half turn. The result is the default quaternion with W =
        // 0, not the identity with W = 1.
        Assert.Equal(default, BPCoordinateConverter.FooToViewRotate(ball));
    }

    [Fact]
    public void Cushions_are_numbered_clockwise()
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_3CUSHION, 1, false);
        BallCushionUtil cushions = new(table);
        bool inside = false;
        // From the middle, +x leads to cushion 1 and -y to cushion 2; cushion 4 is then the one at
        // the top, y = 0.878.
        Assert.Equal(1, cushions.FindCollidingCushion(default, Vect.one_x, new(0.2, 0.3, 0), ref inside));
        Assert.Equal(2, cushions.FindCollidingCushion(default, -Vect.one_y, default, ref inside));
        Assert.Equal(0.878, cushions.GetAdjacentCushionPos(4, new(0.1, 0.2, 0.5)).y, 1e-6);
        // There is no cushion 5, and the answer is the default position instead of an exception.
        Assert.Equal(default, cushions.GetAdjacentCushionPos(5, Vect.one_x));
        Assert.True(cushions.IsPosNearFromCorner(1, new(0.43, 0.87, 0), 0.02));
        Assert.False(cushions.IsPosNearFromCorner(1, new(0.43, 0, 0), 0.02));
    }

    [Fact]
    public void A_line_meets_a_ball_in_up_to_two_points()
    {
        Vect from = default, to = new(10, 0, 0);
        Assert.Equal([new(6, 0, 0), new(8, 0, 0)], BallPhysic.LineSphereIntersections(from, to, new(7, 0, 0), 1)!);
        // The order doesn't follow the line: here the farther point, 4, comes first. In both
        // samples the point nearer to the line's middle leads.
        Assert.Equal([new(4, 0, 0), new(2, 0, 0)], BallPhysic.LineSphereIntersections(from, to, new(3, 0, 0), 1)!);
        Assert.Single(BallPhysic.LineSphereIntersections(from, to, new(5, 1, 0), 1)!);
        // A touch gives one point, but a miss gives null, not an empty array.
        Assert.Null(BallPhysic.LineSphereIntersections(from, to, new(5, 2, 0), 1));
        // The line counts as endless: a ball at x = 50 is hit although the second point is at 10.
        Assert.True(BallPhysic.isLineSphereIntersections(from, to, new(50, 1, 0), 1));
        Assert.False(BallPhysic.isLineSphereIntersections(from, to, new(5, 1.1, 0), 1));
    }
}
