namespace Felthaven.Core.Rules;

/// <summary>A match of carom between two shots.</summary>
/// <param name="Seat">The shooter, 0 or 1.</param>
/// <param name="Score">His points.</param>
/// <param name="OpponentsScore">The other one's.</param>
/// <param name="SuddenDeath">Time was up when both had as many: the next lead wins.</param>
public readonly record struct CaromTurn(int Seat, int Score, int OpponentsScore, bool SuddenDeath)
{
    /// <summary>The same match in front of the other player.</summary>
    public CaromTurn Passed() => new(1 - Seat, OpponentsScore, Score, SuddenDeath);
}
