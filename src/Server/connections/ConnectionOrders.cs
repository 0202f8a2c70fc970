namespace Felthaven.Server.Connections;

/// <summary>Orders that imitate bad connections and servers. Faults for "all" also hold for clients that connect later.</summary>
static class ConnectionOrders
{
    [Order("takes nobody in, as if there were no server")]
    public static void Refuse(Work work, bool on) => work.Afterwards(() => work.Server.IsRefusing = on);

    [Order("cuts the line")]
    public static void Drop(Work work, Player player) => work.Afterwards(() => work.Server.Clients.Of(player.Serial)?.Connection.Disconnect());

    [Order("never answers the first word of a new line")]
    public static void IgnoreHandshake(Work work, bool on) => work.Server.Faults.IgnoresHandshake = on;

    [Order("stays connected and says nothing more")]
    public static void Silence(Work _, Faults who, bool on) => who.IsSilent = on;

    [Order("says only what the game has no use for")]
    public static void Obscure(Work _, Faults who, bool on) => who.IsObscure = on;

    [Order("lets each answer wait")]
    public static void Delay(Work _, Faults who, double milliseconds) => who.Delay = TimeSpan.FromMilliseconds(milliseconds);

    [Order("keeps back all messages of a name, like rs_guild_info; \"none\" ends it")]
    public static void Withhold(Work _, Faults who, string message) => who.Withheld = message == "none" ? "" : message;
}
