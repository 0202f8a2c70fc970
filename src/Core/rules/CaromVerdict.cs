namespace Felthaven.Core.Rules;

/// <summary>What follows from a carom shot.</summary>
/// <param name="Points">How much the shot changed the shooter's score.</param>
/// <param name="Winner">The seat that has won the match; null while it goes on.</param>
public readonly record struct CaromVerdict(int Points, int? Winner, CaromTurn Next);
