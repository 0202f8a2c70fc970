namespace Felthaven.Game.Table.Cue;

/// <summary>
/// How far from the middle a cue can hit the ball. The player chooses a point of a circle; cue and character decide how
/// large that circle is, and what its rim is worth on the table.
/// </summary>
static class SpinLimits
{
    /// <summary>The whole ball on the picker, in its own units.</summary>
    public const float MAX_BALL_SPIN_VALUE = 180f;

    /// <summary>What the plainest cue reaches of it.</summary>
    const float MAX_BALL_ABILITY_VALUE = 90f;

    /// <summary>0 for the plainest cue, 1 for one that reaches the rim.</summary>
    public static float Rate => MathF.Min(PAM.GetAbilitySpinRate(CueStat, CharacterStat) * 1.1f, 1f);

    /// <summary>The circle's radius on the picker.</summary>
    public static float Radius => MAX_BALL_ABILITY_VALUE + Rate * (MAX_BALL_SPIN_VALUE - MAX_BALL_ABILITY_VALUE);

    /// <summary>In metres from the ball's middle.</summary>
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

    /// <summary>A point of the picker as a part of the circle. On the table down is positive.</summary>
    public static Vector2 ToShare(Vector2 point) => new Vector2(point.X, -point.Y) / Radius;

    /// <summary>A spin on the table as a part of the circle's box.</summary>
    public static Vector2 ShareOf(Vector2 strength) => Vector2.Clamp(strength / Limits, -Vector2.One, Vector2.One);

    /// <summary>A spin on the table as a point of the picker.</summary>
    public static Vector2 ToPoint(Vector2 strength) => ShareOf(strength) * new Vector2(Radius, -Radius);

    static int CueStat => Cue.CurrStats[(int)Core.Data.CueStat.SPIN];

    static int CharacterStat => MatchHelper.GetCurrTunrPlayer_CharSpin();

    /// <summary>The shooter's: his opponent sees the mark where he has set it.</summary>
    static CueInfo Cue => MatchHelper.isMyTurn() ? CueModel.MyCue : CueModel.OpponentCue;
}
