namespace Felthaven.Sounds.Mixing;

/// <summary>A sine from a table: songs need hundreds of millions of them.</summary>
public static class Wave
{
    const int size = 8192;

    static readonly float[] table = [.. Enumerable.Range(0, size + 1).Select(i => (float)Math.Sin(2 * Math.PI * i / size))];

    /// <summary>By turns, not by angle; never below -1000 turns.</summary>
    public static float Sine(double turns)
    {
        double place = (turns + 1000) * size;
        long whole = (long)place;
        int at = (int)(whole & (size - 1));
        return table[at] + (table[at + 1] - table[at]) * (float)(place - whole);
    }

    /// <summary>The factor by which a sound shrinks each sample, so that it is gone after so many milliseconds.</summary>
    public static double Shrink(double milliseconds) => Math.Exp(-6.9 / (milliseconds * Track.Rate / 1000));
}
