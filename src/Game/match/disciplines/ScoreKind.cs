namespace Felthaven.Game.Match.Disciplines;

/// <summary>What the panels tell about a player's way to victory.</summary>
public enum ScoreKind
{
    None,

    /// <summary>The balls of his group that he still has to pot.</summary>
    OwnBalls,

    /// <summary>The whole rack, and who has potted which.</summary>
    SharedBalls,
    Points,
}
