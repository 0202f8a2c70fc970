namespace Felthaven.Core.Rules.Stages;

/// <summary>A stroke as stages write it: spin, the cue's angle, power and speed.</summary>
public readonly struct StageStroke(float[] numbers)
{
    const int SPINX = 0, SPINY = 1, CUEANGLE = 2, CUEPOWER = 3, SHOTPARAM = 4;

    public float SpinX => At(SPINX);
    public float SpinY => At(SPINY);

    /// <summary>Degrees from +y towards +x.</summary>
    public float Angle => At(CUEANGLE);

    /// <summary>From 0 to 1.</summary>
    public float Power => At(CUEPOWER);

    /// <summary>The cue ball's speed at full power, in m/s.</summary>
    public float Speed => At(SHOTPARAM);

    float At(int place) => place < numbers.Length ? numbers[place] : 0;
}
