/*
 * Computes an echo sample by sample. Walls picks a few early reflections from the dry sound; they
 * are heard directly and also feed eight ring buffers. Each buffer's output is dulled, weakened
 * and mixed with the others before it goes back in. The number eight is also fixed in the loops,
 * the spans and the mixing factor, so it can't change in lengths alone.
 */
namespace Felthaven.Sounds.Mixing;

/// <summary>The echo of a room: first a few reflections from its walls, then eight echoes that feed each other and grow duller.</summary>
public static class Room
{
    static readonly int[] wallsLeft = [331, 647, 1033, 1471];
    static readonly int[] wallsRight = [409, 733, 1151, 1607];
    static readonly int[] lengths = [1423, 1657, 1879, 2129, 2371, 2683, 2957, 3253];

    /// <summary>Returns the echo alone, without the sound itself. It lasts for about this many milliseconds.</summary>
    public static Track Answer(Track dry, double milliseconds, double brightness)
    {
        // 900 ms gives a size of 1; the limits take effect below 315 ms and above 1080 ms.
        double size = Math.Clamp(milliseconds / 900, 0.35, 1.2);
        int length = dry.Length + Track.Samples(milliseconds * 1.1);
        var wet = new Track(length);
        float[][] echoes = [.. lengths.Select(l => new float[(int)(l * size)])];
        // Longer buffers go round less often, so they lose more each time, and all sink by 60 dB
        // in the same time. A buffer a tenth as long as the echo keeps about 0.5 per round, and
        // 0.001 after ten.
        float[] keeps = [.. echoes.Select(e => (float)Math.Pow(10, -3.0 * e.Length / Track.Samples(milliseconds)))];
        float[] dulled = new float[echoes.Length];
        float dull = (float)(1 - Math.Exp(-2 * Math.PI * brightness / Track.Rate));
        Span<float> inLeft = dry.Left, inRight = dry.Right, outLeft = wet.Left, outRight = wet.Right;
        Span<float> heard = stackalloc float[8];
        Span<int> at = stackalloc int[8];
        for (int i = 0; i < length; i++)
        {
            float left = Walls(inLeft, i, wallsLeft, size), right = Walls(inRight, i, wallsRight, size), sum = 0;
            for (int e = 0; e < 8; e++)
            {
                float sample = echoes[e][at[e]];
                dulled[e] += (sample - dulled[e]) * dull;
                heard[e] = dulled[e] * keeps[e];
                sum += heard[e];
            }

            // 0.25 is 2 / 8, which makes the mixing neither add nor lose energy. A lone 1 comes
            // back as 0.75 and seven times -0.25, whose squares again sum to 1. A larger factor
            // could make the echo grow.
            sum *= 0.25f;
            for (int e = 0; e < 8; e++)
            {
                echoes[e][at[e]] = heard[e] - sum + (e % 2 == 0 ? left : right);
                if (++at[e] == echoes[e].Length) at[e] = 0;
            }

            outLeft[i] = 0.6f * left + 0.35f * (heard[0] - heard[2] + heard[4] - heard[6]);
            outRight[i] = 0.6f * right + 0.35f * (heard[1] - heard[3] + heard[5] - heard[7]);
        }

        return wet;
    }

    /// <summary>
    /// The gains run 0.5, -0.375, 0.28, -0.21. Places before the start or after the end of the
    /// sound count as silence, since the echo outlasts it.
    /// </summary>
    static float Walls(Span<float> sound, int at, int[] walls, double size)
    {
        float sum = 0, gain = 0.5f;
        foreach (int wall in walls)
        {
            int place = at - (int)(wall * size);
            if (place >= 0 && place < sound.Length) sum += sound[place] * gain;
            gain *= -0.75f;
        }

        return sum;
    }
}
