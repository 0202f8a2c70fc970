namespace Felthaven.Game.Table.Cue;

/// <summary>
/// How far from the middle a cue can hit the ball. The player chooses a point in a circle; cue and character decide how large the circle
/// is, and how much spin a point on its rim gives.
/// </summary>
static class SpinLimits
{
    /// <summary>The radius of the ball on the spin picker, in the picker's units.</summary>
    public const float MAX_BALL_SPIN_VALUE = 180f;

    /// <summary>How far from the middle of the spin picker the plainest cue can hit.</summary>
    const float MAX_BALL_ABILITY_VALUE = 90f;

    /// <summary>0 for the plainest cue, 1 for one that reaches the ball's rim.</summary>
    public static float Rate => MathF.Min(PAM.GetAbilitySpinRate(CueStat, CharacterStat) * 1.1f, 1f);

    /// <summary>How far from the middle of the spin picker the shooter's cue can hit.</summary>
    public static float Radius => MAX_BALL_ABILITY_VALUE + Rate * (MAX_BALL_SPIN_VALUE - MAX_BALL_ABILITY_VALUE);

    /// <summary>The largest spin sideways, and up or down, in metres from the ball's middle.</summary>
    public static Vector2 Limits
    {
        get
        {
            PAM abilities = PAM.Instant;
            if (NetworkSession.isActivated)
            {
                return new Vector2(abilities.GetAbilitySpinX(CueStat, CharacterStat), abilities.GetAbilitySpinY(CueStat, CharacterStat));
            }

            return Discipline.Current.IsPool
                ? new Vector2(abilities.B8_MinSpinX, abilities.B8_MinSpinY)
                : new Vector2(abilities.C3_MinSpinX, abilities.C3_MinSpinY);
        }
    }

    /// <summary>
    /// Converts a point of the spin picker to shares of <see cref="Radius"/>. Up is positive on the picker, down in the result.
    /// </summary>
    public static Vector2 ToShare(Vector2 point) => new Vector2(point.X, -point.Y) / Radius;

    /// <summary>Converts a spin on the table to shares of <see cref="Limits"/>, from -1 to 1.</summary>
    public static Vector2 ShareOf(Vector2 strength) => Vector2.Clamp(strength / Limits, -Vector2.One, Vector2.One);

    /// <summary>Converts a spin on the table to a point of the spin picker.</summary>
    public static Vector2 ToPoint(Vector2 strength) => ShareOf(strength) * new Vector2(Radius, -Radius);

    /// <summary>The spin of the shooter's cue, so that everybody sees the mark where the shooter has set it.</summary>
    static int CueStat => MatchHelper.GetCurrCue().CurrStats[(int)Core.Data.CueStat.SPIN];

    static int CharacterStat => MatchHelper.GetCurrTunrPlayer_CharSpin();
}
