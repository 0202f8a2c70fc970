namespace Felthaven.Game.Friends;

/// <summary>A friend, from the game or from the social network.</summary>
public sealed class Friend
{
    public required long userSerial { get; init; }
    public required string nickName { get; init; }

    /// <summary>Address of the friend's picture.</summary>
    public required string profileImageUrl { get; init; }

    /// <summary>Number of the friend's country.</summary>
    public required int location { get; init; }

    public required int grade { get; init; }
    public required int lvl { get; init; }
    public required long score { get; init; }

    /// <summary>When the player and this friend last played, by the server's clock.</summary>
    public required long lastBattleTime { get; init; }

    /// <summary>The friend's number in the social network; 0 for one from the game.</summary>
    public long networkID { get; init; }

    /// <summary>Seconds since the player last sent this friend a present.</summary>
    public long elapsePresentTime { get; set; }
}
