using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Shop.Store;

/// <summary>
/// A desktop with a store that takes no money, for trying out purchases. Each one is reported at every start until the server has confirmed
/// it.
/// </summary>
public sealed class TestStoreHost : DesktopHost
{
    const string Purchases = "test store purchases";
    const char Gap = '\n';

    string key = "";

    static string[] Unconfirmed
    {
        get => Stage.Secrets.Get(Purchases, "").Split(Gap, StringSplitOptions.RemoveEmptyEntries);
        set
        {
            Stage.Secrets.Set(Purchases, string.Join(Gap, value));
            // Written at once: if the game ended before the next regular save, a paid purchase would be lost.
            Stage.Secrets.WriteNow();
        }
    }

    /// <summary>Gives this machine the test store until the game ends.</summary>
    public static void TakeOver() => Stage.Host = new TestStoreHost { Receiver = Stage.Host.Receiver };

    public override bool Can(string method) =>
        method is "InitBillingService" or "AddRegisteredInAppItemCode" or "PurchaseItem" or "ConfirmPurchase" or "CloseInApp"
        || base.Can(method);

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        switch (method)
        {
            case "InitBillingService": Open((string)arguments[0]); break;
            case "AddRegisteredInAppItemCode": SendPrice((string)arguments[0]); break;
            case "PurchaseItem": Sell((int)arguments[0], (string)arguments[1]); break;
            case "ConfirmPurchase": Unconfirmed = [.. Unconfirmed.Except([(string)arguments[0]])]; break;
            case "CloseInApp": break;
            default: base.Call(method, arguments); break;
        }
    }

    void Open(string key)
    {
        this.key = key;
        if (key == "") return;
        foreach (string receipt in Unconfirmed) AnswerLater("ZVRAndroid_NotifyIAPSuccessRestore", $"{receipt}&{Sign(receipt)}&true");
    }

    void SendPrice(string product)
    {
        // A product's code ends with its row in the shop's table.
        int row = int.Parse(product.AsSpan(product.LastIndexOf('.') + 1), CultureInfo.InvariantCulture);
        if (ShopProducts.Instant.GetData(row)?.data is not { } data) return;
        AnswerLater("ZVRAndroid_GetInAppItemDetailInfo", $"{product}&{AmountText.DollarPrice(data.shop_PaymentCost)}&USD&{data.shop_Memo}");
    }

    /// <summary>The receipt names transaction and product, since the game doesn't send them to the server separately.</summary>
    void Sell(int transaction, string product)
    {
        string receipt = JsonSerializer.Serialize(
            new { orderId = Guid.NewGuid().ToString("N"), tranid = transaction, productId = product });
        Unconfirmed = [.. Unconfirmed, receipt];
        AnswerLater("ZVRAndroid_NotifyIAPSuccess", $"{receipt}&{Sign(receipt)}");
    }

    string Sign(string receipt) => Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(receipt)));
}
