using System.Globalization;

namespace Felthaven.Game.Shop.Store;

/// <summary>The machine's store takes the money; its receipt goes to the server, which hands out the goods.</summary>
public sealed class StoreReceipts : ScriptSingleton<StoreReceipts>
{
    /// <summary>By which a receipt shows that it was paid for and not given away.</summary>
    const string Order = "orderId";

    const int Cancelled = 1, Failed = 2;

    const sbyte Store = 1;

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

    public void Take(string receipt)
    {
        saveIAPSuccessMessage = receipt;
        OnRqConfirmInApp();
        saveIAPSuccessMessage = "";
    }

    /// <summary>Of an earlier run. The third field says whether it can go at once; else it waits until the player is in the lobby.</summary>
    public void TakeOld(string receipt)
    {
        saveIAPSuccessMessage = receipt;
        if (receipt.Split('&') is [_, _, var now] && now.Equals("true", StringComparison.OrdinalIgnoreCase)) Take(receipt);
    }

    /// <param name="fields">Transaction, something that nobody needs, why.</param>
    public void GiveUp(string[] fields)
    {
        if (fields.Length > 2 && int.TryParse(fields[0], CultureInfo.InvariantCulture, out int transaction))
            GiveUp(transaction, int.TryParse(fields[2], CultureInfo.InvariantCulture, out int why) && why == Cancelled ? Cancelled : Failed);
        else Forget();
    }

    /// <summary>Nothing was bought, and nobody waits for it any more.</summary>
    public void GiveUp(int transaction, int why = Failed)
    {
        Forget();
        NetworkSession.Instant.On_rq_close_transaction(transaction, (sbyte)why);
    }

    void Forget()
    {
        NetworkSession.Instant.ClearTimeOut();
        NetworkSession.Instant.inappCost = 0;
        saveIAPSuccessMessage = "";
    }
}
