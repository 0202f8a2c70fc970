using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Shop.Store;

/// <summary>
/// A desktop with a store that takes no money, to try how buying goes. What was bought is reported at each start until the server has
/// confirmed it.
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
            // The game may be ended in the next moment, and money has been paid.
            Stage.Secrets.WriteNow();
        }
    }

    /// <summary>From now on this machine has such a store.</summary>
    public static void TakeOver() => Stage.Host = new TestStoreHost { Receiver = Stage.Host.Receiver };

    public override bool Can(string method) =>
        method is "InitBillingService" or "AddRegisteredInAppItemCode" or "PurchaseItem" or "ConfirmPurchase" or "CloseInApp" || base.Can(method);

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        switch (method)
        {
            case "InitBillingService": Open((string)arguments[0]); break;
            case "AddRegisteredInAppItemCode": TellPrice((string)arguments[0]); break;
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

    void TellPrice(string product)
    {
        // Its codes end with the row.
        int row = int.Parse(product.AsSpan(product.LastIndexOf('.') + 1), CultureInfo.InvariantCulture);
        if (ShopProducts.Instant.GetData(row)?.data is not { } data) return;
        AnswerLater("ZVRAndroid_GetInAppItemDetailInfo", $"{product}&{AmountText.DollarPrice(data.shop_PaymentCost)}&USD&{data.shop_Memo}");
    }

    /// <summary>The receipt names transaction and product, for the confirmation doesn't.</summary>
    void Sell(int transaction, string product)
    {
        string receipt = JsonSerializer.Serialize(new { orderId = Guid.NewGuid().ToString("N"), tranid = transaction, productId = product });
        Unconfirmed = [.. Unconfirmed, receipt];
        AnswerLater("ZVRAndroid_NotifyIAPSuccess", $"{receipt}&{Sign(receipt)}");
    }

    string Sign(string receipt) => Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(receipt)));
}
