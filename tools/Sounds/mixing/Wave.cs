namespace Felthaven.Sounds.Mixing;

/// <summary>Looks up sines in a table, which is faster: songs need hundreds of millions of them.</summary>
public static class Wave
{
    const int size = 8192;

    static readonly float[] table = [.. Enumerable.Range(0, size + 1).Select(i => (float)Math.Sin(2 * Math.PI * i / size))];

    /// <summary>Takes full turns instead of an angle, and none below -1000.</summary>
    public static float Sine(double turns)
    {
        double place = (turns + 1000) * size;
        long whole = (long)place;
        int at = (int)(whole & (size - 1));
        return table[at] + (table[at + 1] - table[at]) * (float)(place - whole);
    }

    /// <summary>The factor by which a sound shrinks with each sample, so that it is silent after this many milliseconds.</summary>
    public static double Shrink(double milliseconds) => Math.Exp(-6.9 / (milliseconds * Track.Rate / 1000));
}
