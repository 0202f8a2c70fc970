namespace Felthaven.Core.Rules;

/// <summary>Converts numbers of pockets: the simulation counts them in another order than the messages.</summary>
public static class Pockets
{
    public const int Count = 6;

    static readonly int[] called = [4, 1, 5, 2, 0, 3];
    static readonly int[] simulated = [5, 2, 4, 6, 1, 3];

    /// <summary>Turns the simulation's 1 to 6 into the screen's 0 to 5: from left to right, the upper row first.</summary>
    public static int OnScreen(int simulatedPocket) => called[simulatedPocket - 1];

    public static int InSimulation(int pocket) => simulated[pocket];
}
