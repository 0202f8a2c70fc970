namespace Felthaven.Server.World;

/// <summary>Chance that always comes out the same for the same player and question.</summary>
static class SeededRandom
{
    /// <returns>From 0 to 1, every value as likely as any other.</returns>
    public static double Of(long player, int question)
    {
        ulong mixed = ((ulong)player * 0x9E3779B97F4A7C15) + ((ulong)question * 0xD1B54A32D192ED03);
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return ((mixed ^ (mixed >> 31)) >> 11) * (1.0 / (1UL << 53));
    }
}
