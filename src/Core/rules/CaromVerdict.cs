namespace Felthaven.Core.Rules;

/// <summary>What follows from a carom shot.</summary>
/// <param name="Points">What it changed of the shooter's score.</param>
/// <param name="Winner">The seat that has won the match.</param>
/// <param name="Next">Who plays next.</param>
public readonly record struct CaromVerdict(int Points, int? Winner, CaromTurn Next);
