using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop;

/// <summary>A product of the shop, with its current price and how often the player can buy it.</summary>
public sealed class ShopProductsData
{
    const int CheaperWhileLeft = 3;

    public required BS_SHOPTABLE data { get; init; }

    /// <summary>
    /// Name of the goods inside a sentence, for pieces and materials with their amount; empty for goods without a name, such as money.
    /// </summary>
    /// <param name="count">How many the player wants to buy at once.</param>
    public string NameFor(int count) => data.shop_Type switch
    {
        ESHOP_SHOP_TYPE.CUE => CueModel.CreateShopCueData(data.shop_CueIndex, data.shop_Param_1).Name,
        ESHOP_SHOP_TYPE.CUE_PIECE when TableUtil.Find<BS_CUE_PIECE>(data.shop_CuePieceIndex) is { } piece =>
            new CuePieceData { Serial = 0, Table = piece }.NameFor(count * data.shop_Param_1),
        ESHOP_SHOP_TYPE.MATERIAL when TableUtil.Find<BS_MATERIAL>(data.shop_MaterialIndex) is { } material =>
            Say.AmountOf(Texts.Get($"{material.Material_Name}"), count * data.shop_Param_1),
        _ => "",
    };

    /// <summary>The server's number for the current offer; 0 while the product isn't on sale.</summary>
    public long saleItemSerial { get; set; }

    public bool isHot { get; set; }

    /// <summary>How often the player can still buy the product.</summary>
    public int remainBuyCount { get; set => field = Math.Max(0, value); }

    /// <summary>Purchases allowed in a day; 0 for no daily limit.</summary>
    public int maxBuyCount { get; set; }

    /// <summary>Price in a sale.</summary>
    public int discountCost { get; set; }

    /// <summary>Percent; 0 at the usual price.</summary>
    public int discountRate { get; set; }

    /// <summary>Seconds until a chest or deal is ready, or for which a cue can be tried; 0 for all else.</summary>
    public long serverRemainPeriodTime { get; set; }

    /// <summary>When the day's purchases are renewed, or a cue's sale or the club's buff ends, by this machine's clock.</summary>
    public DateTime remainUpdateTime { get; set; }

    /// <summary>When a chest or deal is ready, by this machine's clock.</summary>
    public DateTime remainPeriodTime { get; set; }

    /// <summary>What the player pays now.</summary>
    public float CurrentSaleCost => IsInSale ? discountCost : UsualCost;

    public float UsualCost => data.DailyBuyType == CheaperWhileLeft && remainBuyCount > 0 ? data.shop_DailyBuyCost : data.shop_PaymentCost;

    public bool IsInSale => discountRate > 0 && discountCost > 0;

    /// <param name="asker">Call of the menu that waits for the answer; if null, a loading screen appears.</param>
    /// <param name="sale">The offer whose price the player has read; null for the current one.</param>
    public void SendPurchasePacket(IRequestSender? asker = null, long? sale = null)
    {
        if (asker == null) PopupManager.Instant.AddLoadingScreen(true);
        (asker ?? NetworkSession.Instant).On_rq_purchase_item(sale ?? saleItemSerial, data.index);
    }

    /// <param name="count">How many to buy at once.</param>
    /// <param name="asker">Call of the menu that waits for the answer; if null, a loading screen appears.</param>
    /// <param name="sale">The offer whose price the player has read; null for the current one.</param>
    public void SendMultiPurchasePacket(int count, IRequestSender? asker = null, long? sale = null)
    {
        if (asker == null) PopupManager.Instant.AddLoadingScreen(true);
        (asker ?? NetworkSession.Instant).On_rq_purchase_item_amount(sale ?? saleItemSerial, data.index, count);
    }

    public void EndSale()
    {
        (saleItemSerial, isHot, remainBuyCount, maxBuyCount, discountCost, discountRate, serverRemainPeriodTime) =
            (0, false, 0, 0, 0, 0, 0);
        remainUpdateTime = remainPeriodTime = default;
    }
}
