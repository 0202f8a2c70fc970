namespace Felthaven.Game.Net.Session;

/// <summary>Purchases. Those for real money are sent together with the store's receipt.</summary>
public sealed partial class NetworkSession
{
    /// <summary>Price of the current purchase in hundredths, if it costs real money; else 0.</summary>
    public float inappCost { get; set; }

    /// <summary>The receipt is kept until the server has settled it.</summary>
    public void On_rq_confirm_inapp(sbyte market, int tranid, string marketpid, string receipt, string signature)
    {
        IAPReceiptSafe.Save(market, tranid, marketpid, receipt, signature);
        Send(new rq_confirm_inapp_google
        {
            market = market,
            tranid = tranid,
            marketpid = marketpid,
            receipt = receipt,
            signature = signature,
        });
    }

    /// <summary>Confirms a purchase that the store gave away for free.</summary>
    public void On_rq_confirm_inapp_promotion(sbyte market, int tranid, string marketpid, string receipt, string signature)
    {
        IAPReceiptSafe.Save(market, tranid, marketpid, receipt, signature);
        Send(new rq_confirm_inapp_google_promotion
        {
            market = market,
            tranid = tranid,
            marketpid = marketpid,
            receipt = receipt,
            signature = signature,
        });
    }

    void NoteCost(Request request)
    {
        int index = request switch { rq_purchase_item one => one.index, rq_purchase_item_amount several => several.index, _ => 0 };
        if (index != 0 && ShopProducts.Instant.GetData(index)?.data is { } row)
            inappCost = row.shop_PaymentType == BS_DATA.ESHOP_PAYMENT_TYPE.REALMONEY ? row.shop_PaymentCost : 0;
    }
}
