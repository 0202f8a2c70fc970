namespace Felthaven.Core.Rules;

/// <summary>
/// A ball that left the table, and the pocket that took it, from 0 to 5: from left to right on the screen, the upper row first.
/// </summary>
public readonly record struct PottedBall(int Ball, int Pocket);
