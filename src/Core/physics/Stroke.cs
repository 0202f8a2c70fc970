namespace Felthaven.Core.Physics;

/// <summary>What the cue gives the cue ball: speed, spin and massé spin.</summary>
public readonly record struct Stroke(Vect v, Vect w, Vect w2)
{
    /// <param name="angle">Degrees from +y towards +x.</param>
    /// <param name="masse">Degrees; the cue stands 90 + masse above the table.</param>
    /// <param name="spinX">How far right of the ball's middle the cue hits, in metres.</param>
    /// <param name="spinY">How far below the ball's middle the cue hits, in metres.</param>
    /// <param name="speed">The ball's speed after a stroke of full strength, in m/s.</param>
    /// <param name="spinStrength">Strength that counts for the spin, 0 to 1.</param>
    /// <param name="spinWeight">How much more spin a raised cue gives; 1 for one that isn't raised.</param>
    /// <param name="d">The ball's diameter.</param>
    public static Stroke Of(
        double angle, double masse, double spinX, double spinY, double strength, double speed,
        double spinStrength, double spinWeight, double d)
    {
        // Single-precision π: every client and every stored shot computes with it.
        var (sinZ, cosZ) = ExactMath.SinCos(angle * VMath.M_PI / 180);
        var (sinM, cosM) = ExactMath.SinCos(masse * VMath.M_PI / 180);
        Vect cue = new(sinZ * sinM, cosZ * sinM, cosM);
        Vect v = cue * -(strength * speed);
        v.z = 0;

        Vect side = Vect.vec_unit(Vect.vec_cross(Vect.one_z, cue));
        Vect up = Vect.vec_unit(Vect.vec_cross(side, cue));
        Vect hit = side * spinX + up * spinY;
        if (Vect.vec_abssq(hit) == 0) return new(v, default, default);
        double spin = 2 * speed * spinStrength / d / d * spinWeight;
        return new(v, Vect.vec_cross(cue, hit) * spin, Vect.vec_cross(cue, side * 0 + up * spinY) * spin);
    }
}
