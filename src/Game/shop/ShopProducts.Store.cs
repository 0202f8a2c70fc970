namespace Felthaven.Game.Shop;

/// <summary>What costs real money, as the machine's store knows it: the server tells the store's codes, the store its local prices.</summary>
public sealed partial class ShopProducts
{
    const string AskStore = "AddRegisteredInAppItemCode";

    readonly Dictionary<int, (string Code, string Price)> storeProducts = [];

    /// <summary>Asks again for whatever is still missing.</summary>
    public void CheckInAppItemCode()
    {
        if (storeProducts.Count == 0) NetworkSession.Instant.On_rq_inapp_sale_data(PlayerSetting.OperatingSystem);
        else if (storeProducts.Values.Any(static product => product.Price == "")) AskForPrices();
    }

    public void SetShopIndexAndInappCode(rs_inapp_sale_data message)
    {
        for (int i = 0; i < message.shopIndex.Count; i++)
        {
            // A product that changes its code is another one for the store, with another price.
            if (storeProducts.GetValueOrDefault(message.shopIndex[i]).Code != message.pid[i]) storeProducts[message.shopIndex[i]] = (message.pid[i], "");
        }

        AskForPrices();
    }

    public void SetInAppItemDetailData(string itemCode, string itemPrice)
    {
        foreach ((int index, (string code, _)) in storeProducts.ToArray())
            if (code == itemCode) storeProducts[index] = (code, itemPrice);
    }

    /// <summary>With its currency, as the store writes it. Empty as long as the store hasn't told.</summary>
    public string GetInAppItemPrice(int index) => storeProducts.GetValueOrDefault(index).Price ?? "";

    /// <summary>What a button says: the store's own price, or what the table says in dollars.</summary>
    public string ConvertInAppItemPrice(BS_SHOPTABLE row) => GetInAppItemPrice(row.index) is { Length: > 0 } price ? price : AmountText.DollarPrice(row.shop_PaymentCost);

    void AskForPrices()
    {
        if (!Stage.Host.Can(AskStore)) return;
        foreach (string code in storeProducts.Values.Select(static product => product.Code).Distinct()) Stage.Host.Call(AskStore, code);
    }
}
