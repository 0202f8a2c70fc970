namespace Felthaven.Core.Strategy;

/// <summary>How a player strikes.</summary>
/// <param name="Angle">Degrees from +y towards +x, as the table counts.</param>
/// <param name="Power">From 0 to 1.</param>
/// <param name="SpinX">Where the cue hits, across the ball, in metres.</param>
/// <param name="SpinY">Where the cue hits, up the ball.</param>
public readonly record struct PlannedShot(double Angle, double Power, double SpinX = 0, double SpinY = 0);
