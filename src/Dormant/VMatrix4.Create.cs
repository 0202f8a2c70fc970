// Dormant until the physics needs rotations in three dimensions.
namespace Felthaven.Game.Dormant;

/// <summary>Rotations, placements, cameras (looking along -z) and projections (near plane at depth 0, far at 1).</summary>
public partial struct VMatrix4
{
    /// <summary>
    /// Points are rows on the left, so the offsets stand in the last row: with v = (10, 0, 0), (1,
    /// 2, 3, 1) becomes (11, 2, 3, 1).
    /// </summary>
    public static VMatrix4 CreateTranslation(Vect v) => Identity with { m41 = v.x, m42 = v.y, m43 = v.z };

    public static VMatrix4 CreateTranslation(double x, double y, double z) => CreateTranslation(new Vect(x, y, z));

    public static VMatrix4 CreateScale(Vect v) => Identity with { m11 = v.x, m22 = v.y, m33 = v.z };

    public static VMatrix4 CreateScale(double x, double y, double z) => CreateScale(new Vect(x, y, z));

    public static VMatrix4 CreateScale(double scale) => CreateScale(new Vect(scale, scale, scale));

    public static VMatrix4 CreateRotationX(double angle)
    {
        var (sin, cos) = ExactMath.SinCos(angle);
        return Identity with { m22 = cos, m23 = sin, m32 = -sin, m33 = cos };
    }

    /// <summary>
    /// The minus stands in the first row, unlike in the rotations about x and z: a quarter turn
    /// takes +z to +x.
    /// </summary>
    public static VMatrix4 CreateRotationY(double angle)
    {
        var (sin, cos) = ExactMath.SinCos(angle);
        return Identity with { m11 = cos, m13 = -sin, m31 = sin, m33 = cos };
    }

    public static VMatrix4 CreateRotationZ(double angle)
    {
        var (sin, cos) = ExactMath.SinCos(angle);
        return Identity with { m11 = cos, m12 = sin, m21 = -sin, m22 = cos };
    }

    /// <summary>The axis has to be of length 1.</summary>
    public static VMatrix4 CreateFromAxisAngle(Vect axis, double angle)
    {
        var (s, c) = ExactMath.SinCos(angle);
        var (x, y, z) = (axis.x, axis.y, axis.z);
        double xx = x * x, yy = y * y, zz = z * z, xy = x * y, xz = x * z, yz = y * z;
        // For the axis (0, 0, 1) this leaves c, s, -s, c and a 1, the matrix of CreateRotationZ.
        return new(
            xx + (1 - xx) * c, xy - xy * c + z * s, xz - xz * c - y * s, 0,
            xy - xy * c - z * s, yy + (1 - yy) * c, yz - yz * c + x * s, 0,
            xz - xz * c + y * s, yz - yz * c - x * s, zz + (1 - zz) * c, 0,
            0, 0, 0, 1);
    }

    /// <summary>
    /// Needs a quaternion of length 1; others can give a matrix that also distorts. (0, 0, 0, 1)
    /// gives the identity.
    /// </summary>
    public static VMatrix4 CreateFromQuat(Quat q)
    {
        double xx = q.x * q.x, yy = q.y * q.y, zz = q.z * q.z;
        double xy = q.x * q.y, yz = q.y * q.z, zx = q.z * q.x, xw = q.x * q.w, yw = q.y * q.w, zw = q.z * q.w;
        return new(
            1 - 2 * (yy + zz), 2 * (xy + zw), 2 * (zx - yw), 0,
            2 * (xy - zw), 1 - 2 * (zz + xx), 2 * (yz + xw), 0,
            2 * (zx + yw), 2 * (yz - xw), 1 - 2 * (yy + xx), 0,
            0, 0, 0, 1);
    }

    public static VMatrix4 CreateFromYawPitchRoll(double yaw, double pitch, double roll) =>
        CreateFromQuat(Quat.CreateFromYawPitchRoll(yaw, pitch, roll));

    /// <summary>The view of a camera that looks from a position towards a target.</summary>
    public static VMatrix4 CreateLookAt(Vect position, Vect target, Vect up)
    {
        // z points from the target back to the camera, which looks along -z. The two points have
        // to differ, and up must not be parallel to the line between them, or an axis has no
        // direction.
        Vect z = Vect.Normalize(position - target);
        Vect x = Vect.Normalize(Vect.Cross(up, z));
        Vect y = Vect.Cross(z, x);
        // The axes are columns because a view undoes the camera's rotation, and a rotation's
        // inverse is its transpose. The last row moves the camera to the origin: from (0, 0, 5)
        // towards (0, 0, 0), m43 is -5, so the target lands at z = -5.
        return CreateAxisLookAt(z, y, x) with
        {
            m41 = -Vect.Dot(x, position),
            m42 = -Vect.Dot(y, position),
            m43 = -Vect.Dot(z, position),
        };
    }

    /// <summary>Places an object at a position, facing in a direction.</summary>
    public static VMatrix4 CreateWorld(Vect position, Vect forward, Vect up)
    {
        // Up is computed again from right and forward, so the axes are perpendicular even if the
        // given up is tilted. It must not be parallel to forward, which would make right zero.
        Vect right = Vect.vec_cross(forward, up);
        VMatrix4 result = Identity;
        result.Right = Vect.Normalize(right);
        result.Up = Vect.Normalize(Vect.vec_cross(right, forward));
        result.Forward = Vect.Normalize(forward);
        result.Translation = position;
        return result;
    }

    /// <summary>Takes the three axes as columns, without changing their lengths.</summary>
    public static VMatrix4 CreateAxisLookAt(Vect forward, Vect upward, Vect right) => new(
        right.x, upward.x, forward.x, 0, right.y, upward.y, forward.y, 0, right.z, upward.z, forward.z, 0, 0, 0, 0, 1);

    public static VMatrix4 CreateAxisLookAt(Vect forward, Vect upward) =>
        CreateAxisLookAt(forward, upward, Vect.Normalize(Vect.Cross(upward, forward)));

    /// <summary>
    /// Depth is linear: with near 1 and far 11, m33 and m43 are both -0.1, so z = -1 gives 0 and z
    /// = -11 gives 1. Near and far have to differ.
    /// </summary>
    public static VMatrix4 CreateOrthographic(double width, double height, double near, double far) => new(
        2 / width, 0, 0, 0, 0, 2 / height, 0, 0, 0, 0, 1 / (near - far), 0, 0, 0, near / (near - far), 1);

    public static VMatrix4 CreateOrthographicOffCenter(
        double left, double right, double bottom, double top, double near, double far) => new(
        2 / (right - left), 0, 0, 0, 0, 2 / (top - bottom), 0, 0, 0, 0, 1 / (near - far), 0,
        (left + right) / (left - right), (bottom + top) / (bottom - top), near / (near - far), 1);

    public static VMatrix4 CreatePerspective(double width, double height, double near, double far) =>
        Perspective((near + near) / width, (near + near) / height, 0, 0, near, far);

    /// <summary>
    /// Angles out of range give the identity, and so does NaN, because the range test is negated as
    /// a whole.
    /// </summary>
    public static VMatrix4 CreatePerspectiveFieldOfView(double fov, double aspect, double near, double far)
    {
        // The limit is the next number after π in single precision, so that π itself is allowed.
        if (!(fov > 0 && fov < 3.1415929794311523)) return Identity;
        var (sin, cos) = ExactMath.SinCos(fov * 0.5);
        // This is 1 / tan(fov / 2), so fov is the vertical angle: at π/2, height is 1, and an
        // aspect of 2 makes the width 0.5.
        double height = 1 / (sin / cos);
        return Perspective(height / aspect, height, 0, 0, near, far);
    }

    /// <summary>
    /// The shifts stand in the third row, so they are multiplied by z and then divided by w = -z.
    /// That's why their signs are opposite to those in CreateOrthographicOffCenter.
    /// </summary>
    public static VMatrix4 CreatePerspectiveOffCenter(double left, double right, double bottom, double top, double near, double far) =>
        Perspective((near + near) / (right - left), (near + near) / (top - bottom),
            (left + right) / (right - left), (bottom + top) / (top - bottom), near, far);

    /// <summary>Returns the identity for near and far planes that are impossible.</summary>
    static VMatrix4 Perspective(double width, double height, double shiftX, double shiftY, double near, double far) =>
        near <= 0 || far <= 0 || near >= far ? Identity : new(
            width, 0, 0, 0, 0, height, 0, 0, shiftX, shiftY, far / (near - far), -1, 0, 0, near * far / (near - far), 0);
}
