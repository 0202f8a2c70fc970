using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop;

/// <summary>Something that the shop sells, and how it stands: price, how many are left, until when.</summary>
public sealed class ShopProductsData
{
    const int CheaperWhileLeft = 3;

    public required BS_SHOPTABLE data { get; init; }

    /// <summary>What it is called, and how many of it one gets. Empty for what has no name, such as money.</summary>
    public string Name => data.shop_Type switch
    {
        ESHOP_SHOP_TYPE.CUE => CueModel.CreateShopCueData(data.shop_CueIndex, data.shop_Param_1).Name,
        ESHOP_SHOP_TYPE.CUE_PIECE when TableUtil.Find<BS_CUE_PIECE>(data.shop_CuePieceIndex) is { } piece => Say.AmountOf(Texts.Get($"{piece.piece_Name}"), data.shop_Param_1),
        ESHOP_SHOP_TYPE.MATERIAL when TableUtil.Find<BS_MATERIAL>(data.shop_MaterialIndex) is { } material => Say.AmountOf(Texts.Get($"{material.Material_Name}"), data.shop_Param_1),
        _ => "",
    };

    /// <summary>The server's number of the sale; 0 when it sells none now.</summary>
    public long saleItemSerial { get; set; }

    public bool isHot { get; set; }

    /// <summary>How often it can still be bought.</summary>
    public int remainBuyCount { get; set => field = Math.Max(0, value); }

    /// <summary>How often in a day; a league may allow more than the table.</summary>
    public int maxBuyCount { get; set; }

    /// <summary>What it costs in a sale.</summary>
    public int discountCost { get; set; }

    /// <summary>Percent; 0 when it costs as much as ever.</summary>
    public int discountRate { get; set; }

    /// <summary>Seconds to the end of the sale as the server told them.</summary>
    public long serverRemainPeriodTime { get; set; }

    /// <summary>When there will be new ones, by the clock on the wall.</summary>
    public DateTime remainUpdateTime { get; set; }

    /// <summary>When the sale ends, by the clock on the wall.</summary>
    public DateTime remainPeriodTime { get; set; }

    /// <summary>What the player pays now.</summary>
    public float CurrentSaleCost => IsInSale ? discountCost : UsualCost;

    public float UsualCost => data.DailyBuyType == CheaperWhileLeft && remainBuyCount > 0 ? data.shop_DailyBuyCost : data.shop_PaymentCost;

    public bool IsInSale => discountRate > 0 && discountCost > 0;

    /// <param name="asker">The question of a menu that waits for it.</param>
    /// <param name="sale">The one whose price the player has read; it may be over by now.</param>
    public void SendPurchasePacket(IRequestSender? asker = null, long? sale = null)
    {
        if (asker == null) PopupManager.Instant.AddLoadingScreen(true);
        (asker ?? NetworkSession.Instant).On_rq_purchase_item(sale ?? saleItemSerial, data.index);
    }

    /// <param name="count">So many at once.</param>
    /// <param name="asker">The question of a menu that waits for it.</param>
    /// <param name="sale">The one whose price the player has read; it may be over by now.</param>
    public void SendMultiPurchasePacket(int count, IRequestSender? asker = null, long? sale = null)
    {
        if (asker == null) PopupManager.Instant.AddLoadingScreen(true);
        (asker ?? NetworkSession.Instant).On_rq_purchase_item_amount(sale ?? saleItemSerial, data.index, count);
    }

    public void EndSale()
    {
        (saleItemSerial, isHot, remainBuyCount, maxBuyCount, discountCost, discountRate, serverRemainPeriodTime) = (0, false, 0, 0, 0, 0, 0);
        remainUpdateTime = remainPeriodTime = default;
    }
}
