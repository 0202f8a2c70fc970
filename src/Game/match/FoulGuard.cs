namespace Felthaven.Game.Match;

/// <summary>A character that may save its player from a foul.</summary>
public sealed class FoulGuard
{
    public string charName { get; set; } = "";

    /// <summary>Sprite of his figure.</summary>
    public string portrait { get; set; } = "";

    /// <summary>Percent of the shots that it saves.</summary>
    public int rate { get; set; }

    /// <summary>It works in this turn.</summary>
    public bool currTurnguard { get; set; }
}
