namespace Felthaven.Game.Shots.Sharing;

/// <summary>Points for shared shots, and until when they can be gathered.</summary>
public sealed class GlobalShareShotBaseInfoConfig
{
    public int clipPointStep { get; init; }
    public int clipPoint { get; init; }
    public int maxClipPoint { get; init; }

    /// <summary>Shots that the player has shared today.</summary>
    public int shareCount { get; init; }

    public int roundId { get; init; }

    /// <summary>By the clock on the wall.</summary>
    public DateTime remainShareDateTime { get; init; }

    /// <inheritdoc cref="remainShareDateTime"/>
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
