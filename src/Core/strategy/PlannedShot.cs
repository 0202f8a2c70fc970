namespace Felthaven.Core.Strategy;

/// <summary>How a player means to strike the cue ball.</summary>
/// <param name="Angle">Degrees from +y towards +x, as the table counts.</param>
/// <param name="Power">From 0 to 1.</param>
/// <param name="SpinX">How far right of the ball's middle the cue hits, in metres.</param>
/// <param name="SpinY">How far below the ball's middle the cue hits, in metres.</param>
public readonly record struct PlannedShot(double Angle, double Power, double SpinX = 0, double SpinY = 0);
