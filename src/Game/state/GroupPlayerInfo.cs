namespace Felthaven.Game.State;

/// <summary>A player of a tournament or race.</summary>
public sealed class GroupPlayerInfo
{
    public required long userSerial { get; init; }
    public required string nickname { get; init; }

    /// <summary>Address of the player's picture.</summary>
    public required string profile { get; init; }

    public required int grade { get; init; }
    public required int lvl { get; init; }
    public int score { get; set; }

    /// <summary>1 for the winner of a race, 2 for the runner-up, else 0.</summary>
    public int winner { get; set; }
}
