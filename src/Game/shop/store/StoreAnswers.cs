using System.Globalization;

namespace Felthaven.Game.Shop.Store;

/// <summary>Purchases for real money: the machine's store takes it, the server hands out the goods.</summary>
sealed partial class StoreAnswers : Answers
{
    const string Buy = "PurchaseItem";

    [Hears] void Codes(rs_inapp_sale_data message) => ShopProducts.Instant.SetShopIndexAndInappCode(message);

    [Hears]
    void Billing(rs_inappcode message)
    {
        Stage.Host.Call("InitBillingService", message.inappcode);
        IAPReceiptSafe.Process();
    }

    /// <summary>
    /// Starts the purchase at the store. If the receipt of an older one is still kept, that is sent instead, and the player has to buy
    /// again.
    /// </summary>
    [Hears]
    void Open(rs_open_transaction message)
    {
        if (IAPReceiptSafe.Process()) NetworkSession.Instant.ClearTimeOut();
        else if (!Stage.Host.Can(Buy))
        {
            StoreReceipts.Instant.GiveUp(message.tranid);
            PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.NothingIsSoldForMoneyHere), Wording.OK);
        }
        else
        {
            NetworkSession.Instant.InApp_enterBackgroundParam = 1;
            Stage.Host.Call(Buy, message.tranid, message.marketpid);
        }
    }

    [Hears]
    void Confirmed(rs_confirm_inapp_google message)
    {
        Stage.Host.Call("ConfirmPurchase", message.signeddata);
        Stage.Host.Call("CloseInApp");
        float price = NetworkSession.Instant.inappCost / 100f;
        FirebaseManager.Report(Milestone.Purchase, price.ToString(CultureInfo.InvariantCulture), countsAgain: true);
        if (FacebookPlatform.Instant.IsLoggedIn) FacebookPlatform.Instant.LogPurchaseEvent(price, "USD");
        NetworkSession.Instant.inappCost = 0;
    }

    /// <summary>A result above 1 means that the server hasn't decided yet: the receipt is kept, and sent again later.</summary>
    [Hears]
    void Settled(rs_confirm_inapp_result message)
    {
        if (message.result <= 1) IAPReceiptSafe.Confirm();
        // The loading screen usually goes when the goods arrive, but now none will.
        if (message.result != 0) NetworkSession.Instant.ClearTimeOut();
    }
}
