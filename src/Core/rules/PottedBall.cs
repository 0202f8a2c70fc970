namespace Felthaven.Core.Rules;

/// <summary>A ball that left the table, and the pocket that took it: 0 to 5, as the screen shows them.</summary>
public readonly record struct PottedBall(int Ball, int Pocket);
