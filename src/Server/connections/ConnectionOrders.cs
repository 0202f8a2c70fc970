/*
 * Switches faults on and off for one connection or for the shared Faults object. Refuse and Drop
 * hand their change to WhenDone, while the others set a property at once. No order sends anything
 * itself: the properties take effect when later messages are handled.
 */
namespace Felthaven.Server.Connections;

/// <summary>Orders that imitate bad connections and servers. Faults for "all" also hold for clients that connect later.</summary>
static class ConnectionOrders
{
    [Order("refuses new connections, as if there were no server")]
    public static void Refuse(Work work, bool on) => work.WhenDone(() => work.Server.IsRefusing = on);

    /// <summary>
    /// The client is looked up inside the postponed action, and a player without one is passed
    /// over.
    /// </summary>
    [Order("cuts the player's connection")]
    public static void Drop(Work work, Player player) => work.WhenDone(() => work.Server.Clients.Of(player.Serial)?.Connection.Disconnect());

    [Order("never answers the first message of a new connection")]
    public static void IgnoreHandshake(Work work, bool on) => work.Server.Faults.IgnoresHandshake = on;

    [Order("stays connected, but sends nothing more")]
    public static void Silence(Work _, Faults who, bool on) => who.IsSilent = on;

    [Order("sends only messages that the game ignores")]
    public static void Obscure(Work _, Faults who, bool on) => who.IsObscure = on;

    [Order("delays each answer")]
    public static void Delay(Work _, Faults who, double milliseconds) => who.Delay = TimeSpan.FromMilliseconds(milliseconds);

    /// <summary>
    /// Holds one name at a time, so a second order replaces the first. "none" is stored as "",
    /// which equals no type's name.
    /// </summary>
    [Order("never sends the message of this name, like rs_guild_info; \"none\" ends it")]
    public static void Withhold(Work _, Faults who, string message) => who.Withheld = message == "none" ? "" : message;
}
