namespace Felthaven.Game.Shots.Sharing;

/// <summary>The player's points for shared shots in the current round, and when the round ends.</summary>
public sealed class GlobalShareShotBaseInfoConfig
{
    public int clipPointStep { get; init; }
    public int clipPoint { get; init; }
    public int maxClipPoint { get; init; }

    /// <summary>How many shots the player has shared today.</summary>
    public int shareCount { get; init; }

    public int roundId { get; init; }

    /// <summary>When the count of today's shares begins anew, in local time.</summary>
    public DateTime remainShareDateTime { get; init; }

    /// <summary>When the round ends, in local time.</summary>
    public DateTime remainRoundDateTime { get; init; }

    public static GlobalShareShotBaseInfoConfig From(rs_shot_clip_info message) => new()
    {
        clipPointStep = message.clipPointStep,
        clipPoint = message.clipPoint,
        maxClipPoint = message.maxClipPoint,
        shareCount = message.shareCount,
        roundId = message.roundId,
        remainShareDateTime = ServerTime.In(message.remainShareTime),
        remainRoundDateTime = ServerTime.In(message.remainRoundTime),
    };
}
