namespace Felthaven.Game.Slots;

/// <summary>One spin: what the reels show and what it pays.</summary>
public sealed class SlotResultData
{
    /// <summary>The outcome that the server drew.</summary>
    public required BS_SLOTGATCHA_TABLE table { get; init; }

    /// <summary>Its place among the spins of the answer, from 1.</summary>
    public required int reelOrder { get; init; }

    public List<SlotRewardData> rewardList { get; } = [];
}
