namespace Felthaven.Game.State;

/// <summary>A player of a tournament or race.</summary>
public sealed class GroupPlayerInfo
{
    public required long userSerial { get; init; }
    public required string nickname { get; init; }

    /// <summary>Where his picture lies.</summary>
    public required string profile { get; init; }

    public required int grade { get; init; }
    public required int lvl { get; init; }
    public int score { get; set; }

    /// <summary>1 and 2 for the first two, else 0.</summary>
    public int winner { get; set; }
}
