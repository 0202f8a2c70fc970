using System.Globalization;

namespace Felthaven.Game.Social;

/// <summary>The machine's store takes the money; its receipt goes to the server, which hands out the goods.</summary>
public sealed partial class ZVRAndroidManager
{
    /// <summary>By which a receipt shows that it was paid for and not given away.</summary>
    const string Order = "orderId";

    const int Cancelled = 1, Failed = 2;

    /// <summary>A receipt and its signature that the server doesn't know of yet; empty for none.</summary>
    string saveIAPSuccessMessage = "";

    /// <summary>Sends the receipt that still waits, if there is one.</summary>
    public void OnRqConfirmInApp()
    {
        if (saveIAPSuccessMessage == "") return;
        string[] fields = saveIAPSuccessMessage.Split('&');
        if (fields.Length < 2)
            LogFile.Write($"A receipt of the store has {fields.Length} field.");
        else if (saveIAPSuccessMessage.Contains(Order, StringComparison.Ordinal))
            NetworkSession.Instant.On_rq_confirm_inapp(Store, 0, "", fields[0], fields[1]);
        else
            NetworkSession.Instant.On_rq_confirm_inapp_promotion(Store, 0, "", fields[0], fields[1]);
    }

    /// <summary>Nothing was bought, and nobody waits for it any more.</summary>
    public void GiveUpPurchase(int transaction, int why = Failed)
    {
        ForgetPurchase();
        NetworkSession.Instant.On_rq_close_transaction(transaction, (sbyte)why);
    }

    const sbyte Store = 1;

    void TakeReceipt(string text)
    {
        saveIAPSuccessMessage = text;
        OnRqConfirmInApp();
        saveIAPSuccessMessage = "";
    }

    /// <summary>Of an earlier run. The third field says whether it can go at once; else it waits until the player is in the lobby.</summary>
    void TakeOldReceipt(string text, string[] fields)
    {
        saveIAPSuccessMessage = text;
        if (fields is not [_, _, var now] || !now.Equals("true", StringComparison.OrdinalIgnoreCase)) return;
        OnRqConfirmInApp();
        saveIAPSuccessMessage = "";
    }

    /// <summary>Transaction, something that nobody needs, why.</summary>
    void GiveUpPurchase(string[] fields)
    {
        if (fields.Length > 2 && int.TryParse(fields[0], CultureInfo.InvariantCulture, out int transaction))
            GiveUpPurchase(transaction, int.TryParse(fields[2], CultureInfo.InvariantCulture, out int why) && why == Cancelled ? Cancelled : Failed);
        else ForgetPurchase();
    }

    void ForgetPurchase()
    {
        NetworkSession.Instant.ClearTimeOut();
        NetworkSession.Instant.inappCost = 0;
        saveIAPSuccessMessage = "";
    }
}
