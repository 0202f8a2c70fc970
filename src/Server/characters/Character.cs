namespace Felthaven.Server.Characters;

/// <summary>A character card. Level 0: there are only pieces of it so far.</summary>
public sealed class Character
{
    public int Level { get; set; }

    public int Pieces { get; set; }
}
