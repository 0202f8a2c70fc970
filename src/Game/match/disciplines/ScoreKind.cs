namespace Felthaven.Game.Match.Disciplines;

/// <summary>What the players' panels show as their score.</summary>
public enum ScoreKind
{
    None,

    /// <summary>The balls of their group that the player still has to pot.</summary>
    OwnBalls,

    /// <summary>The whole rack, with the balls that each player has potted.</summary>
    SharedBalls,
    Points,
}
