namespace Felthaven.Game.Match;

/// <summary>A character that may forgive its player's fouls.</summary>
public sealed class FoulGuard
{
    public string charName { get; set; } = "";

    /// <summary>Name of the character's sprite.</summary>
    public string portrait { get; set; } = "";

    /// <summary>Chance in each turn that a foul is forgiven, in percent.</summary>
    public int rate { get; set; }

    /// <summary>Whether a foul in the current turn is forgiven.</summary>
    public bool currTurnguard { get; set; }
}
