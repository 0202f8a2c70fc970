/*
 * Draws random points at even distances and glides between them along half cosines, without kinks.
 * After the last point comes the first again, so the movement can repeat without a jump.
 */
using Felthaven.Sounds.Mixing;
using Felthaven.Sounds.Recipes;

namespace Felthaven.Sounds.Layers;

/// <summary>A slow random movement between 0 and 1 that ends where it began.</summary>
public sealed class Wobble
{
    readonly double[] points;
    readonly int length;

    public Wobble(double timesASecond, int length, SeededRandom random)
    {
        this.length = length;
        // 6 times a second over 44100 samples gives 6 points; with fewer than two, nothing would
        // move.
        points = new double[Math.Max(2, (int)Math.Round(timesASecond * length / Track.Rate))];
        for (int i = 0; i < points.Length; i++) points[i] = random.Next();
    }

    public float At(int sample)
    {
        double place = (double)(sample % length) / length * points.Length;
        int at = (int)place;
        double share = 0.5 - 0.5 * Math.Cos((place - at) * Math.PI);
        return (float)(points[at] + (points[(at + 1) % points.Length] - points[at]) * share);
    }
}
