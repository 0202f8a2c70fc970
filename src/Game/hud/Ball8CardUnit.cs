namespace Felthaven.Game.Hud;

/// <summary>One card of 8-ball by cards.</summary>
public sealed class Ball8CardUnit;
