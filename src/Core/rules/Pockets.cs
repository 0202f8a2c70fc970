namespace Felthaven.Core.Rules;

/// <summary>The simulation and the messages count the pockets in different orders.</summary>
public static class Pockets
{
    public const int Count = 6;

    static readonly int[] called = [4, 1, 5, 2, 0, 3];
    static readonly int[] simulated = [5, 2, 4, 6, 1, 3];

    /// <summary>0 to 5, from left to right, the upper row first; from the simulation's 1 to 6.</summary>
    public static int OnScreen(int simulatedPocket) => called[simulatedPocket - 1];

    public static int InSimulation(int pocket) => simulated[pocket];
}
