namespace Felthaven.Core.Rules.Stages;

/// <summary>A stroke as stages write it: spin, the cue's angle, and with what strength.</summary>
public readonly struct StageStroke(float[] numbers)
{
    const int SPINX = 0, SPINY = 1, CUEANGLE = 2, CUEPOWER = 3, SHOTPARAM = 4;

    public float SpinX => At(SPINX);
    public float SpinY => At(SPINY);

    /// <summary>Degrees, as the table counts.</summary>
    public float Angle => At(CUEANGLE);

    /// <summary>From 0 to 1.</summary>
    public float Power => At(CUEPOWER);

    /// <summary>Of the cue ball at full power.</summary>
    public float Speed => At(SHOTPARAM);

    float At(int place) => place < numbers.Length ? numbers[place] : 0;
}
