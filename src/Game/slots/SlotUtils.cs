using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>What the player's slot coins are good for.</summary>
public static class SlotUtils
{
    const int TenSpins = 10;

    /// <summary>Enough for ten spins of the rose gold machine.</summary>
    public static bool CheckSlot10SpinCoinRemain() =>
        TableUtil.All<BS_SLOT_TABLE>().FirstOrDefault(static machine => machine.slot_Type == SLOT_TYPE.ROSEGOLD) is { } machine
        && UIDefine.GetProfileMoneyAmount(ServerMoneyType.RoseGold) >= machine.spin10_Coin_Value;

    /// <summary>The best coin of which the player has ten; platinum never counts.</summary>
    public static SLOT_COIN_TYPE CheckSlot10SpinCoinRemain_Type() =>
        UIDefine.GetProfileMoneyAmount(ServerMoneyType.RoseGold) >= TenSpins ? SLOT_COIN_TYPE.ROSEGOLD_COIN
        : UIDefine.GetProfileMoneyAmount(ServerMoneyType.Silver) >= TenSpins ? SLOT_COIN_TYPE.SILVER_COIN
        : SLOT_COIN_TYPE.BRONZE_COIN;
}
