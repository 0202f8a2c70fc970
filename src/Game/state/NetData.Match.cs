namespace Felthaven.Game.State;

/// <summary>What the server said about the player and the match that he is in.</summary>
public sealed partial class NetData
{
    public MatchInfo matchInfo { get; } = new();

    /// <summary>A match that goes on after a lost connection; null in a fresh one.</summary>
    public MatchRejoinInfo? matchRejoin { get; set; }

    /// <summary>Null outside a champions' room.</summary>
    public ChampionMatchInfo? champMatchInfo { get; set; }

    /// <summary>New values that no player of the match has taken yet.</summary>
    public List<LuckyGauge> LuckyGaugeLists { get; } = [];
}

public sealed class MatchInfo
{
    /// <summary>Both players rack and roll from it.</summary>
    public int randomSeed { get; set; }
}

public sealed class MatchRejoinInfo
{
    public int randomSeed { get; set; }

    /// <summary>The match's room.</summary>
    public int stageIndex { get; set; }
}

public sealed class ChampionMatchInfo
{
    public BS_DATA.EGAME_ROOM_RULE1 gameRoomRule1 { get; set; }
    public int targetScore { get; set; }
}

public readonly record struct LuckyGauge(long userSerialID, int gaugeValue);
