// Dormant until the physics needs rotations in three dimensions.
namespace Felthaven.Game.Dormant;

/// <summary>
/// A rotation: x, y and z are the axis times the sine of half the angle, w is the cosine of half the angle. Right-handed, angles in
/// radians.
/// </summary>
public struct Quat(double x, double y, double z, double w) : IEquatable<Quat>
{
    /// <summary>
    /// Nothing keeps the length at 1 when the fields are set. A default Quat is all zeros, which is
    /// no rotation; use Identity for that.
    /// </summary>
    public double x = x;
    public double y = y;
    public double z = z;
    public double w = w;

    public Quat(Vect v, double w) : this(v.x, v.y, v.z, w) { }

    public static Quat Identity => new(0, 0, 0, 1);

    public static Quat Add(Quat p, Quat q) => new(p.x + q.x, p.y + q.y, p.z + q.z, p.w + q.w);
    public static Quat Subtract(Quat p, Quat q) => new(p.x - q.x, p.y - q.y, p.z - q.z, p.w - q.w);
    public static Quat Negate(Quat q) => new(-q.x, -q.y, -q.z, -q.w);
    public static Quat Multiply(Quat q, double s) => new(q.x * s, q.y * s, q.z * s, q.w * s);

    /// <summary>
    /// The order matters: the product turns by q first, then by p. For example, (1, 0, 0, 0) times
    /// (0, 1, 0, 0) is (0, 0, 1, 0), and the other way round it is (0, 0, -1, 0).
    /// </summary>
    public static Quat Multiply(Quat p, Quat q) => new(
        p.x * q.w + p.w * q.x + (p.y * q.z - p.z * q.y),
        p.y * q.w + p.w * q.y + (p.z * q.x - p.x * q.z),
        p.z * q.w + p.w * q.z + (p.x * q.y - p.y * q.x),
        p.w * q.w - (p.x * q.x + p.y * q.y + p.z * q.z));

    /// <summary>First p, then q.</summary>
    public static Quat Concatenate(Quat p, Quat q) => Multiply(q, p);

    public static Quat Divide(Quat p, Quat q) => Multiply(p, Inverse(q));

    public static Quat Conjugate(Quat q) => new(-q.x, -q.y, -q.z, q.w);

    public void Conjugate() => this = Conjugate(this);

    /// <summary>
    /// At length 1 this equals the conjugate; the division is for other lengths. A q of all zeros
    /// gives NaN, not an exception.
    /// </summary>
    public static Quat Inverse(Quat q) => Multiply(Conjugate(q), 1 / q.LengthSquared());

    public static double Dot(Quat p, Quat q) => p.x * q.x + p.y * q.y + p.z * q.z + p.w * q.w;

    public readonly double LengthSquared() => Dot(this, this);

    public readonly double Length() => Math.Sqrt(LengthSquared());

    public static Quat Normalize(Quat q) => Multiply(q, 1 / q.Length());

    public void Normalize() => this = Normalize(this);

    /// <summary>The axis has to be of length 1.</summary>
    public static Quat CreateFromAxisAngle(Vect axis, double angle)
    {
        // Half the angle, as the fields need it: a quarter turn about z gives about (0, 0, 0.707,
        // 0.707).
        var (sin, cos) = ExactMath.SinCos(angle * 0.5);
        return new(axis * sin, cos);
    }

    /// <summary>Roll about z, then pitch about x, then yaw about y.</summary>
    public static Quat CreateFromYawPitchRoll(double yaw, double pitch, double roll)
    {
        var (sr, cr) = ExactMath.SinCos(roll * 0.5);
        var (sp, cp) = ExactMath.SinCos(pitch * 0.5);
        var (sy, cy) = ExactMath.SinCos(yaw * 0.5);
        // The product yaw * pitch * roll of three single turns, multiplied out; roll stands last
        // because it acts first. With pitch and roll 0, only (0, sy, 0, cy) is left.
        return new(
            sr * (cp * sy) + cr * (sp * cy),
            cr * (cp * sy) - sr * (sp * cy),
            sr * (cp * cy) - cr * (sp * sy),
            sr * (sp * sy) + cr * (cp * cy));
    }

    /// <summary>
    /// Expects a pure rotation without scale, in which a turn by a about x has m23 = sin a and m32
    /// = -sin a. Each case first takes the root for a component that can't be near zero, then
    /// divides by it to get the others.
    /// </summary>
    public static Quat CreateFromRotationMatrix(VMatrix4 m)
    {
        if (m.m11 + m.m22 + m.m33 > 0)
        {
            // Here r is 2w, and more than 1 because the sum of the diagonal is positive. The
            // identity has the sum 3, so r = 2 and w = 1.
            double r = Math.Sqrt(m.m11 + m.m22 + m.m33 + 1), k = 0.5 / r;
            return new(k * (m.m23 - m.m32), k * (m.m31 - m.m13), k * (m.m12 - m.m21), r * 0.5);
        }
        // Now w is at most a half, so the largest diagonal element picks the largest of x, y and
        // z, which is at least a half. A half turn about x has the diagonal 1, -1, -1, so r = 2
        // and x = 1.
        if (m.m11 >= m.m22 && m.m11 >= m.m33)
        {
            double r = Math.Sqrt(m.m11 + 1 - m.m22 - m.m33), k = 0.5 / r;
            return new(r * 0.5, k * (m.m12 + m.m21), k * (m.m13 + m.m31), k * (m.m23 - m.m32));
        }
        if (m.m22 > m.m33)
        {
            double r = Math.Sqrt(m.m22 + 1 - m.m11 - m.m33), k = 0.5 / r;
            return new(k * (m.m21 + m.m12), r * 0.5, k * (m.m32 + m.m23), k * (m.m31 - m.m13));
        }
        else
        {
            double r = Math.Sqrt(m.m33 + 1 - m.m11 - m.m22), k = 0.5 / r;
            return new(k * (m.m31 + m.m13), k * (m.m32 + m.m23), r * 0.5, k * (m.m12 - m.m21));
        }
    }

    /// <summary>Interpolates linearly, the shorter way round, and brings the result back to length 1.</summary>
    public static Quat Lerp(Quat p, Quat q, double t) => Normalize(Mix(p, 1 - t, q, Dot(p, q) >= 0 ? t : -t));

    /// <summary>Interpolates at a steady speed of rotation, the shorter way round.</summary>
    public static Quat Slerp(Quat p, Quat q, double t)
    {
        // For p and q of length 1, near is the cosine of the angle between them. The sign is
        // dropped because q and -q are the same rotation, and the nearer one is wanted.
        double dot = Dot(p, q), near = Math.Abs(dot);
        double partP = 1 - t, partQ = t;
        // Almost equal rotations keep the linear parts, since the sine to divide by would approach
        // zero. This also keeps a value that rounding has lifted above 1 away from Acos.
        if (!(near > 0.9999989867210388))
        {
            double angle = Math.Acos(near), k = 1 / ExactMath.Sin(angle);
            // These parts keep the length at 1: at 60 degrees and t = 0.5 both are about 0.577,
            // where linear parts of 0.5 would give a length of about 0.866.
            partP = ExactMath.Sin((1 - t) * angle) * k;
            partQ = ExactMath.Sin(t * angle) * k;
        }
        return Mix(p, partP, q, dot < 0 ? -partQ : partQ);
    }

    static Quat Mix(Quat p, double partP, Quat q, double partQ) => Add(Multiply(p, partP), Multiply(q, partQ));

    /// <summary>Degrees about x, y and z.</summary>
    public static Vect ToEuler(Quat q)
    {
        static double Twice(double a) => a + a;
        // Undoes CreateFromYawPitchRoll for a q of length 1: x is the pitch, from -90 to 90, y the
        // yaw and z the roll. To feed them back, convert to radians and pass y, x, z.
        return new(
            Math.Asin(Twice(q.w * q.x - q.z * q.y)) * 180 / VMath.M_PI,
            Math.Atan2(Twice(q.w * q.y + q.x * q.z), 1 - Twice(q.y * q.y + q.x * q.x)) * 180 / VMath.M_PI,
            Math.Atan2(Twice(q.w * q.z + q.y * q.x), 1 - Twice(q.x * q.x + q.z * q.z)) * 180 / VMath.M_PI);
    }

    public static Quat operator +(Quat p, Quat q) => Add(p, q);
    public static Quat operator -(Quat p, Quat q) => Subtract(p, q);
    public static Quat operator -(Quat q) => Negate(q);
    public static Quat operator *(Quat p, Quat q) => Multiply(p, q);
    public static Quat operator *(Quat q, double s) => Multiply(q, s);
    public static Quat operator *(double s, Quat q) => Multiply(q, s);
    public static Quat operator /(Quat p, Quat q) => Divide(p, q);
    /// <summary>
    /// Compares exactly, without tolerance, so q and -q count as different although they are the
    /// same rotation.
    /// </summary>
    public static bool operator ==(Quat p, Quat q) => p.x == q.x && p.y == q.y && p.z == q.z && p.w == q.w;
    public static bool operator !=(Quat p, Quat q) => !(p == q);
    public readonly bool Equals(Quat other) => this == other;
    public override readonly bool Equals(object? obj) => obj is Quat other && this == other;
    public override readonly int GetHashCode() => unchecked(x.GetHashCode() + y.GetHashCode() + z.GetHashCode() + w.GetHashCode());
}
