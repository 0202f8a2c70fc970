using System.Globalization;

namespace Felthaven.Game.Shop.Store;

/// <summary>The machine's store takes the money; its receipt goes to the server, which hands out the goods.</summary>
public sealed class StoreReceipts : ScriptSingleton<StoreReceipts>
{
    /// <summary>Only receipts of purchases that were paid for contain this word.</summary>
    const string Order = "orderId";

    const int Cancelled = 1, Failed = 2;

    const sbyte Store = 1;

    /// <summary>A receipt and its signature that have to be sent to the server; empty for none.</summary>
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

    /// <summary>
    /// Takes a receipt from an earlier run. It is sent at once if its third field says so, else when the player is in the lobby.
    /// </summary>
    public void TakeOld(string receipt)
    {
        saveIAPSuccessMessage = receipt;
        if (receipt.Split('&') is [_, _, var now] && now.Equals("true", StringComparison.OrdinalIgnoreCase)) Take(receipt);
    }

    /// <param name="fields">Number of the transaction, an unused field, and the reason.</param>
    public void GiveUp(string[] fields)
    {
        if (fields.Length > 2 && int.TryParse(fields[0], CultureInfo.InvariantCulture, out int transaction))
            GiveUp(
                transaction, int.TryParse(fields[2], CultureInfo.InvariantCulture, out int why) && why == Cancelled ? Cancelled : Failed);
        else Forget();
    }

    /// <summary>Reports to the server that the purchase was cancelled or has failed, and stops waiting for it.</summary>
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
