/*
 * Builds the same rotations and placements in several ways and compares the results, so that a
 * changed sign or order in VMatrix4 or Quat shows up. The Near helpers compare within 1e-12.
 * Vectors are rows here, so in a product the left matrix acts first.
 */
namespace Felthaven.Game.Tests.Dormant;

/// <summary>Matrices and quaternions have to agree with each other.</summary>
public class RotationTests
{
    static void Near(VMatrix4 expected, VMatrix4 actual) =>
        Assert.All(VMatrix4.TodoubleArray(expected - actual), element => Assert.Equal(0, element, 1e-12));

    /// <summary>
    /// A quaternion and its negative are the same rotation but far apart here, so callers have to
    /// match the signs first.
    /// </summary>
    static void Near(Quat expected, Quat actual) => Assert.Equal(0, Quat.Subtract(expected, actual).Length(), 1e-12);

    /// <summary>
    /// One small turn, then one near a half turn about each axis, where w is almost zero and the
    /// way back from a matrix can't divide by it.
    /// </summary>
    [Theory]
    [InlineData(0.3, 0.2, 0.1)]
    [InlineData(3.1, 0.1, -0.2)]
    [InlineData(0.1, 3.0, 0.2)]
    [InlineData(-0.1, 0.2, 3.1)]
    public void All_ways_to_build_a_rotation_agree(double yaw, double pitch, double roll)
    {
        Quat turn = Quat.CreateFromYawPitchRoll(yaw, pitch, roll);
        VMatrix4 matrix = VMatrix4.CreateFromYawPitchRoll(yaw, pitch, roll);
        Near(VMatrix4.CreateRotationZ(roll) * VMatrix4.CreateRotationX(pitch) * VMatrix4.CreateRotationY(yaw), matrix);
        Quat back = Quat.CreateFromRotationMatrix(matrix);
        // The way back may give either sign, so the result is flipped if it points away from the
        // first.
        Near(turn, Quat.Dot(turn, back) < 0 ? -back : back);
        Near(Quat.Identity, turn / turn);
        Near(VMatrix4.Transpose(matrix), VMatrix4.Invert(matrix));
        Assert.Equal(1, VMatrix4.Determinant(matrix), 1e-12);
        Near(VMatrix4.CreateRotationX(yaw), VMatrix4.CreateFromAxisAngle(Vect.one_x, yaw));
        Near(VMatrix4.CreateRotationY(yaw), VMatrix4.CreateFromQuat(Quat.CreateFromAxisAngle(Vect.one_y, yaw)));
    }

    [Fact]
    public void Inverting_undoes_any_placement()
    {
        VMatrix4 placed = VMatrix4.CreateScale(1, 2, 3) * VMatrix4.CreateWorld(new(4, 5, 6), new(1, 1, 0), Vect.one_z);
        Near(VMatrix4.Identity, placed * VMatrix4.Invert(placed));
        // The scales give 1 * 2 * 3 = 6. The direction (1, 1, 0) isn't of length 1, so it has to
        // be normalised for this to hold.
        Assert.Equal(6, VMatrix4.Determinant(placed), 1e-12);
    }

    [Fact]
    public void A_camera_looks_along_minus_z()
    {
        VMatrix4 view = VMatrix4.CreateLookAt(new(1, 2, 3), new(1, 2, 0), Vect.one_y);
        // The camera already looks along minus z, so nothing turns and only its position is taken
        // away.
        Near(VMatrix4.CreateTranslation(-1, -2, -3), view);
        VMatrix4 lens = VMatrix4.CreatePerspectiveFieldOfView(Math.PI / 2, 2, 1, 10);
        // Half of the angle is 45 degrees with a tangent of 1; divided by the aspect of 2, that
        // gives 0.5.
        Assert.Equal(0.5, lens.m11, 1e-12);
        // The near plane at z = -1 has depth 0, and w is the distance in front of the camera, 10
        // at the far plane.
        Assert.Equal((0, 10), ((-1 * lens.m33 + lens.m43) / 1, -10 * lens.m34));
        Assert.Equal(VMatrix4.Identity, VMatrix4.CreatePerspective(1, 1, 5, 5));
        // This angle is slightly above pi and gives the identity, as equal planes do, while
        // VMath.M_PI still gives a lens.
        Assert.Equal(VMatrix4.Identity, VMatrix4.CreatePerspectiveFieldOfView(3.1415929794311523, 1, 1, 2));
        Assert.NotEqual(VMatrix4.Identity, VMatrix4.CreatePerspectiveFieldOfView(VMath.M_PI, 1, 1, 2));
    }

    [Fact]
    public void Blends_take_the_shorter_way()
    {
        Quat from = Quat.CreateFromAxisAngle(Vect.one_z, 0.2), to = Quat.CreateFromAxisAngle(Vect.one_z, 1.2);
        Quat middle = Quat.CreateFromAxisAngle(Vect.one_z, 0.7);
        Near(middle, Quat.Slerp(from, to, 0.5));
        // The negated end is the same rotation, so the blend has to turn it round instead of going
        // the long way.
        Near(middle, Quat.Slerp(from, -to, 0.5));
        Near(middle, Quat.Lerp(from, -to, 0.5));
        Near(Quat.CreateFromAxisAngle(Vect.one_z, 0.45), Quat.Slerp(from, to, 0.25));
        Assert.Equal(from, Quat.Slerp(from, -from, 0.5));
        Assert.Equal(89.99999749552191, Quat.ToEuler(Quat.CreateFromAxisAngle(Vect.one_x, Math.PI / 2)).x, 1e-5);
    }
}
