namespace Felthaven.Sounds.Recipes;

/// <summary>Random numbers that depend only on the given words, so that they are the same in every build.</summary>
public sealed class SeededRandom
{
    ulong state;

    public SeededRandom(string words)
    {
        state = 14695981039346656037;
        foreach (char letter in words) state = (state ^ letter) * 1099511628211;
        for (int i = 0; i < 4; i++) Next();
    }

    /// <summary>0 to 1, without 1.</summary>
    public double Next()
    {
        state = state * 6364136223846793005 + 1442695040888963407;
        ulong mixed = (state ^ (state >> 29)) * 0xBF58476D1CE4E5B9;
        return (mixed >> 11) * (1.0 / (1UL << 53));
    }

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>-1 to 1.</summary>
    public float Noise() => (float)(Next() * 2 - 1);

    public bool Chance(double share) => Next() < share;
}
