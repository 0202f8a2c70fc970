namespace Felthaven.Core.Data.Parameters;

/// <summary>
/// How the stats of cue and character affect a shot. All in single precision, so that both players' games compute the same shot.
/// </summary>
public sealed partial class PAM
{
    /// <summary>The stats of cue and character are added up; more than this adds nothing.</summary>
    public const int MaxStat = 400;

    /// <summary>Speed of the cue ball at full power.</summary>
    public float GetAbilityPower(GameMode mode, bool isBreak, int stat, int characterStat)
    {
        // Only 8-ball has speeds of its own for the break. All other games use those of carom for every shot.
        var (min, max) = (mode, isBreak) switch
        {
            (not GameMode.Mode8Ball, _) => (C3_QBMinSpeed, C3_QBMaxSpeed),
            (_, true) => (B8_BSMinSpeed, B8_BSMaxSpeed),
            _ => (B8_QBMinSpeed, B8_QBMaxSpeed),
        };
        return Between(min, max, stat, characterStat);
    }

    public float GetAbilitySpinX(int stat, int characterStat) => Between(B8_MinSpinX, B8_MaxSpinX, stat, characterStat);

    public float GetAbilitySpinY(int stat, int characterStat) => Between(B8_MinSpinY, B8_MaxSpinY, stat, characterStat);

    /// <summary>Seconds that a player has for a turn.</summary>
    public float GetAbilityTurnTime(int stat, int characterStat) => Between(Turn_MinTime, Turn_MaxTime, stat, characterStat);

    /// <summary>How many points show the cue ball's way on a carom table.</summary>
    public int GetAbilityCushion3Aim(int stat, int characterStat) =>
        C3_MinAim + (int)((C3_MaxAim - C3_MinAim) * Rate(stat, characterStat));

    /// <summary>
    /// The factor by which one aim line behind the first contact gets longer: the object ball's at pool, the cue ball's at carom.
    /// </summary>
    public static float GetAbilityAimRate(float aimRate, int stat, int characterStat) => 1 + (aimRate * Rate(stat, characterStat));

    public static float GetAbilityPowerRate(int stat, int characterStat) => Rate(stat, characterStat);

    public static float GetAbilitySpinRate(int stat, int characterStat) => Rate(stat, characterStat);

    static float Between(float min, float max, int stat, int characterStat) => min + ((max - min) * Rate(stat, characterStat));

    static float Rate(int stat, int characterStat) => Math.Min(stat + characterStat, MaxStat) / (float)MaxStat;
}
