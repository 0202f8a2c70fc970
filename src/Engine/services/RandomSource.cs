namespace Felthaven.Engine.Services;

/// <summary>Chance for looks and local play. What two players must see alike comes from a shared seed instead.</summary>
public sealed class RandomSource(int? seed = null)
{
    readonly Random random = seed is { } fixedSeed ? new Random(fixedSeed) : new Random();

    /// <summary>From the lower end to just below the upper one; the lower end if there is nothing between them.</summary>
    public int Whole(int from, int below) => below <= from ? from : random.Next(from, below);

    /// <summary>Both ends are included.</summary>
    public float Fraction(float from = 0f, float to = 1f) =>
        from + (to - from) * (random.Next(0, int.MaxValue) / (float)(int.MaxValue - 1));

    public void Shuffle<T>(IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int other = random.Next(last + 1);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }
}
