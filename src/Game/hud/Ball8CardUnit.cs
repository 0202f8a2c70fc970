namespace Felthaven.Game.Hud;

/// <summary>One card of 8-ball by cards.</summary>
public sealed class Ball8CardUnit
{
    /// <summary>The ball that it stands for, 1 to 13.</summary>
    public int ballNum { get; init; }
}
