using System.Globalization;

namespace Felthaven.Game.Shop.Store;

/// <summary>Keeps the receipt of a purchase, even after the game has ended, until the server has accepted or refused it.</summary>
public static class IAPReceiptSafe
{
    const string Key = "InappSafe";
    const string Gap = "&";

    // Only the receipts of these stores are kept here. The others report an unconfirmed purchase again by themselves.
    const sbyte Unknown = 0, Forgetful = 3;

    public static void Save(sbyte market, int tranid, string marketpid, string receipt, string signature)
    {
        if (market is not (Unknown or Forgetful)) return;
        string when = Clock.Wall.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Stage.Preferences.Set(
            Key, string.Create(CultureInfo.InvariantCulture, $"{market}&{tranid}&{marketpid}&{receipt}&{signature}&{when}"));
    }

    public static void Confirm() => Stage.Preferences.Set(Key, "");

    /// <summary>Sends the kept receipt again. One that can't be read is deleted, since it would block every later purchase.</summary>
    /// <returns>Whether a receipt was sent.</returns>
    public static bool Process()
    {
        string stored = Stage.Preferences.Get(Key, "");
        if (stored == "") return false;
        string[] fields = stored.Split(Gap);
        if (fields is [var market, var tranid, var product, var receipt, var signature, _]
            && sbyte.TryParse(market, CultureInfo.InvariantCulture, out sbyte store)
            && int.TryParse(tranid, CultureInfo.InvariantCulture, out int transaction))
        {
            NetworkSession.Instant.On_rq_confirm_inapp(store, transaction, product, receipt, signature);
            return true;
        }

        LogFile.Write($"A kept receipt can't be read; it has {fields.Length} fields.");
        Confirm();
        return false;
    }
}
