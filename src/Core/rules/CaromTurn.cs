namespace Felthaven.Core.Rules;

/// <summary>A match of carom between two shots.</summary>
/// <param name="Seat">The shooter, 0 or 1.</param>
/// <param name="Score">The shooter's points.</param>
/// <param name="SuddenDeath">Time ran out with equal scores: the next lead wins.</param>
public readonly record struct CaromTurn(int Seat, int Score, int OpponentsScore, bool SuddenDeath)
{
    /// <summary>The same match when the opponent is to shoot.</summary>
    public CaromTurn Passed() => new(1 - Seat, OpponentsScore, Score, SuddenDeath);
}
