/*
 * Pins down the vector and angle helpers and the ExactMath functions, including their results for
 * degenerate input. Many expected values are exact to the last bit, since shots must repeat
 * exactly, so rewriting a formula in a mathematically equal form can break these tests.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

public class VectTests
{
    static readonly Vect Origin = default;

    [Fact]
    public void Division_rounds_as_stored_shots_did()
    {
        // These are the results of multiplying by 1.0 / 3: 5 times that is 1.6666666666666665,
        // whereas 5 / 3.0 would give 1.6666666666666667.
        Assert.Equal(new Vect(1.6666666666666665, 2.333333333333333, 3.333333333333333), new Vect(5, 7, 10) / 3);
    }

    [Theory]
    [InlineData(2, 0, -2.101104826124356e-06)]
    [InlineData(-2, 0, 180)]
    [InlineData(0, 3, 89.99999894944759)]
    [InlineData(0, -3, -89.99999894944759)]
    [InlineData(1, 1, 44.999998424171366)]
    public void Angles_are_positive_to_the_left(double x, double y, double degrees)
    {
        // The tolerance of 1e-12 is far smaller than the deviation from the round angles, so that
        // deviation is part of the expected result: 90 degrees comes out about 1e-6 too small.
        Assert.Equal(degrees, Vect.ComputeAngleBAC(Origin, Vect.one_x, new(x, y, 0)), 1e-12);
    }

    [Fact]
    public void Vectors_without_a_direction_are_harmless()
    {
        // The limit for a usable length lies between these two: 1e-51 gives the zero vector, 2e-50
        // a proper unit vector. Normalize has no such limit and returns NaN, so its callers need a
        // vector with a length.
        Assert.Equal(Origin, Vect.vec_unit(new(1e-51, 0, 0)));
        Assert.Equal(Vect.one_x, Vect.vec_unit(new(2e-50, 0, 0)));
        Assert.Equal(new Vect(1, 2, 3), Vect.vec_proj(new(1, 2, 3), Origin));
        Assert.True(double.IsNaN(Vect.Normalize(Origin).x));
        Assert.False(Vect.CheckBallRayBlockedByBall(Origin, Origin, Vect.one_x, 1));
        Assert.Equal(0, Vect.GetSidesBallRayBlockedByBall(Origin, Origin, 1, Vect.one_x, 1));
    }

    [Fact]
    public void A_ball_turns_counter_clockwise_about_its_axis()
    {
        Vect[] frame = [Vect.one_x, Vect.one_y, Vect.one_z];
        // The axis may have any length, here 5, because the angle is passed separately, and the
        // array is changed in place. For vec_rotate below, the length of the vector is itself the
        // angle.
        Vect.rot_ax(Vect.one_z * 5, frame, 3, Math.PI / 2);
        Assert.Equal([new(6.123233995736766e-17, 1, 0), new(-1, 6.123233995736766e-17, 0), Vect.one_z], frame);

        Vect[] still = [Vect.one_x];
        Vect.rot_ax(Vect.one_z, still, 1, 0);
        Vect.rot_ax(Origin, still, 1, 1);
        Assert.Equal([Vect.one_x], still);
        Assert.True(Vect.vec_nearly_equal(new(0, 0, 1), Vect.vec_rotate(Vect.one_y, Vect.one_x * (Math.PI / 2)), 1e-15));
    }

    [Theory]
    [InlineData(0.5, 0.0, true, 7)]
    [InlineData(0.5, 0.08, false, 1)]
    [InlineData(0.5, -0.08, false, 2)]
    [InlineData(1.5, 0.0, false, 0)]
    [InlineData(-0.5, 0.0, false, 0)]
    [InlineData(0.5, 0.3, false, 0)]
    public void A_ball_blocks_only_what_lies_behind_it(double x, double y, bool blocks, int lines)
    {
        Vect from = Origin, to = Vect.one_x, ball = new(x, y, 0);
        Assert.Equal(blocks, Vect.CheckBallRayBlockedByBall(from, to, ball, 0.03));
        // The result is a set of bits: 4 for the middle line, 1 for the side towards positive y
        // and 2 for the other. A ball in the middle blocks all three, 4 + 2 + 1 = 7.
        Assert.Equal(lines, Vect.GetSidesBallRayBlockedByBall(from, to, 0.06, ball, 0.03));
        Assert.Equal(lines & 4, Vect.GetSidesBallRayBlockedByBall(from, to, 0, ball, 0.03));
    }

    [Theory]
    [InlineData(2, 0, 1, -1, 1, 1, true, 0.5, 0.5, true)]
    [InlineData(1, 0, 0, 1, 1, 1, false, -1, -1, false)]
    [InlineData(1, 0, 2, 0, 3, 0, true, 0, 0, true)]
    [InlineData(0, 0, 1, -1, 1, 1, false, 9, 9, false)]
    [InlineData(1, 0, 2, -1, 2, 1, true, 2, 0.5, false)]
    [InlineData(2, 0, 1, 5, 1, 6, true, 0.5, -5, true)]
    public void Lines_cross_where_they_should(
        double bx, double by, double cx, double cy, double dx, double dy, bool cross, double s, double t, bool inside)
    {
        double atS = 9, atT = 9;
        Vect b = new(bx, by, 0), c = new(cx, cy, 0), d = new(dx, dy, 0);
        // The fractions along the two lines come back by reference. Parallel lines set both to -1,
        // and lines on top of each other give 0 and count as crossing. If the first line has no
        // length, the 9s stay untouched.
        Assert.Equal(cross, Vect.lineIntersect2Dim(Origin, b, c, d, ref atS, ref atT));
        Assert.Equal((s, t), (atS, atT));
        // Just the first line's fraction has to lie within its ends: 0.5 is inside even where the
        // other is -5, but 2 isn't.
        Assert.Equal(inside, Vect.lineIntersect2DimInside(Origin, b, c, d));
    }

    [Fact]
    public void ExactMath_agrees_with_the_system_to_the_last_bit()
    {
        static void Near(double expected, double actual)
        {
            // The gap to the next larger double at this size. System functions may round
            // differently from one platform to another, so one such gap is allowed.
            double lastBit = Math.BitIncrement(Math.Abs(expected)) - Math.Abs(expected);
            Assert.True(Math.Abs(expected - actual) <= lastBit, $"{expected:R} {actual:R}");
        }

        for (double x = -40; x < 40; x += 0.0137)
        {
            Near(Math.Exp(x), ExactMath.Exp(x));
            Near(Math.Sin(x), ExactMath.Sin(x));
            Near(Math.Cos(x), ExactMath.Cos(x));
            Near(Math.Pow(x, 3), ExactMath.Cube(x));
        }
        Assert.Equal(Math.Sin(1e9), ExactMath.Sin(1e9), 1e-6);
        Assert.Equal([1, 0, double.PositiveInfinity], [ExactMath.Exp(0), ExactMath.Exp(-1000), ExactMath.Exp(1000)]);
    }
}
