namespace Felthaven.Game.Shop;

/// <summary>
/// Prices in real money. The server sends a code for each product, and the machine's store the local price for each code.
/// </summary>
public sealed partial class ShopProducts
{
    const string AskStore = "AddRegisteredInAppItemCode";

    readonly Dictionary<int, (string Code, string Price)> storeProducts = [];

    /// <summary>Asks for the codes if there are none yet, else for all prices if one is missing.</summary>
    public void CheckInAppItemCode()
    {
        if (storeProducts.Count == 0) NetworkSession.Instant.On_rq_inapp_sale_data(PlayerSetting.OperatingSystem);
        else if (storeProducts.Values.Any(static product => product.Price == "")) AskForPrices();
    }

    public void SetShopIndexAndInappCode(rs_inapp_sale_data message)
    {
        for (int i = 0; i < message.shopIndex.Count; i++)
        {
            // A new code is a new product to the store, so the old price doesn't count any more.
            if (storeProducts.GetValueOrDefault(message.shopIndex[i]).Code != message.pid[i])
                storeProducts[message.shopIndex[i]] = (message.pid[i], "");
        }

        AskForPrices();
    }

    public void SetInAppItemDetailData(string itemCode, string itemPrice)
    {
        foreach ((int index, (string code, _)) in storeProducts.ToArray())
            if (code == itemCode) storeProducts[index] = (code, itemPrice);
    }

    /// <summary>Price with currency, as the store writes it; empty until the store has sent it.</summary>
    public string GetInAppItemPrice(int index) => storeProducts.GetValueOrDefault(index).Price ?? "";

    /// <summary>The price for a button: the store's own, or else the table's in dollars.</summary>
    public string ConvertInAppItemPrice(BS_SHOPTABLE row) =>
        GetInAppItemPrice(row.index) is { Length: > 0 } price ? price : AmountText.DollarPrice(row.shop_PaymentCost);

    void AskForPrices()
    {
        if (!Stage.Host.Can(AskStore)) return;
        foreach (string code in storeProducts.Values.Select(static product => product.Code).Distinct()) Stage.Host.Call(AskStore, code);
    }
}
