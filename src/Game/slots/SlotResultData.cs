using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>One spin: what the reels show and what it pays.</summary>
public sealed class SlotResultData
{
    /// <summary>The outcome that the server drew.</summary>
    public required BS_SLOTGATCHA_TABLE table { get; init; }

    /// <summary>Its place among the spins of the answer, from 1. They are shown in another order.</summary>
    public required int reelOrder { get; init; }

    /// <summary>The first one is what every spin brings, the others come with a big win.</summary>
    public List<SlotRewardData> rewardList { get; } = [];

    public SLOT_TREE_TYPE Tree => table.Tree_Id;

    public SlotWinEffect Win_Effect => (SlotWinEffect)table.Win_Effect is var win && Tree == SLOT_TREE_TYPE.JACKPOT && win is >= SlotWinEffect.BigWin and <= SlotWinEffect.UltraWin
        ? SlotWinEffect.JackpotWin
        : win;

    /// <summary>The show stops for it.</summary>
    public bool IsBigWin => Win_Effect is not (SlotWinEffect.Empty or SlotWinEffect.Normal);

    /// <summary>Where a reel stops, from 0; null between two symbols.</summary>
    public BS_SLOTREEL_TABLE? SymbolOf(int reel) =>
        TableUtil.Find<BS_SLOTREEL_TABLE>(reel switch { 0 => table.Slotreel_Result1, 1 => table.Slotreel_Result2, _ => table.Slotreel_Result3 });
}
