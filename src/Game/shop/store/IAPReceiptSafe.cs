using System.Globalization;

namespace Felthaven.Game.Shop.Store;

/// <summary>A purchase that was paid for but that the server hasn't confirmed yet. It outlives the program.</summary>
public static class IAPReceiptSafe
{
    const string Key = "InappSafe";
    const string Gap = "&";

    // Stores whose purchases the machine forgets once they are paid for.
    const sbyte Unknown = 0, Forgetful = 3;

    public static void Save(sbyte market, int tranid, string marketpid, string receipt, string signature)
    {
        if (market is not (Unknown or Forgetful)) return;
        string when = Clock.Wall.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Stage.Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{market}&{tranid}&{marketpid}&{receipt}&{signature}&{when}"));
    }

    public static void Confirm() => Stage.Preferences.Set(Key, "");

    /// <summary>Sends it again. One that can't be read would block every later purchase, so it goes.</summary>
    /// <returns>Whether there was one.</returns>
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
