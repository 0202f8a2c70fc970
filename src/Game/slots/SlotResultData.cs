using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>One spin: what the reels show and what it pays.</summary>
public sealed class SlotResultData
{
    /// <summary>The outcome that the server drew.</summary>
    public required BS_SLOTGATCHA_TABLE table { get; init; }

    /// <summary>The spin's place in the server's answer, from 1. Spins are shown in another order.</summary>
    public required int reelOrder { get; init; }

    /// <summary>The first reward is what every spin pays, the others come with a big win.</summary>
    public List<SlotRewardData> rewardList { get; } = [];

    public SLOT_TREE_TYPE Tree => table.Tree_Id;

    public SlotWinEffect Win_Effect => (SlotWinEffect)table.Win_Effect is var win
        && Tree == SLOT_TREE_TYPE.JACKPOT && win is >= SlotWinEffect.BigWin and <= SlotWinEffect.UltraWin
        ? SlotWinEffect.JackpotWin
        : win;

    /// <summary>Whether the win is celebrated before the next spin.</summary>
    public bool IsBigWin => Win_Effect is not (SlotWinEffect.Empty or SlotWinEffect.Normal);

    /// <summary>The symbol at which a reel stops; null if it stops between two. Reels count from 0.</summary>
    public BS_SLOTREEL_TABLE? SymbolOf(int reel) =>
        TableUtil.Find<BS_SLOTREEL_TABLE>(
            reel switch { 0 => table.Slotreel_Result1, 1 => table.Slotreel_Result2, _ => table.Slotreel_Result3 });
}
