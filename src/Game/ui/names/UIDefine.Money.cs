using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Ui.Names;

/// <summary>Names and sprites for kinds of money and goods.</summary>
public static partial class UIDefine
{
    /// <summary>The signed-in player's balance in a currency.</summary>
    public static long GetProfileMoneyAmount(ServerMoneyType type) => NetData.Instant.AccountProfile.money.Of(type);

    public static string ServerMoneyTypeToMaterialName(ServerMoneyType type) => type switch
    {
        ServerMoneyType.Gold or ServerMoneyType.BattleCoin => "gold_single",
        ServerMoneyType.Diamond => "diamond_single",
        ServerMoneyType.Crystal => CrystalSprite,
        ServerMoneyType.ClubPoint => GuildPointSprite,
        >= ServerMoneyType.Bronze and <= ServerMoneyType.Platinum => GetSlotCoinIconName((SLOT_COIN_TYPE)type),
        >= ServerMoneyType.ExpChipS and <= ServerMoneyType.ExpChipXL => $"lvupcard_{type - ServerMoneyType.ExpChipS + 1}",
        _ => MoneySprite,
    };

    /// <summary>Name of a currency. Level-up chips have none of their own here, so they are just called an item.</summary>
    public static string ServerMoneyTypeToLocalizeName(ServerMoneyType type) =>
        Texts.Get(Enum.IsDefined(type) && type < ServerMoneyType.ExpChipS ? $"601000{(int)type:00}" : Say.Item);

    public static string GetSlotCoinIconName(SLOT_COIN_TYPE coin) => coin switch
    {
        SLOT_COIN_TYPE.DIAMOND_COIN => CashSprite,
        SLOT_COIN_TYPE.SILVER_COIN => SilverCoinSprite,
        SLOT_COIN_TYPE.ROSEGOLD_COIN => RosegoldCoinSprite,
        SLOT_COIN_TYPE.PLATINUM_COIN => PlatinumCoinSprite,
        _ => BronzeCoinSprite,
    };

    /// <summary>Sprite for goods that are numbered as in mails; empty for kinds that have none here, such as characters.</summary>
    public static string GetItemSpriteName(int postType, int itemIndex) => ReceivePostMenuModel.PostItemParase(postType, itemIndex) switch
    {
        ReceiveItemType.COIN => MoneySprite,
        ReceiveItemType.CASH => Global_CashSprite,
        ReceiveItemType.CRYSTAL => CrystalSprite,
        ReceiveItemType.CUE => CueSprite,
        ReceiveItemType.MATERIAL => TableUtil.Find<BS_MATERIAL>(itemIndex)?.Icon_Name ?? "",
        ReceiveItemType.SLOTBRONZE => BronzeCoinSprite,
        ReceiveItemType.SLOTSILVER => SilverCoinSprite,
        ReceiveItemType.SLOTROSEGOLD => RosegoldCoinSprite,
        ReceiveItemType.SLOTPLETINUM => PlatinumCoinSprite,
        _ => "",
    };
}
