namespace Felthaven.Server.Connections;

/// <summary>Commands that imitate bad connections and servers. Faults for "all" also hold for clients that connect later.</summary>
static class ConnectionCommands
{
    [Command("refuses new connections, as if there were no server")]
    public static void Refuse(RequestContext context, bool on) => context.WhenDone(() => context.Server.IsRefusing = on);

    [Command("cuts the player's connection")]
    public static void Drop(RequestContext context, Player player) =>
        context.WhenDone(() => context.Server.Clients.Of(player.Serial)?.Connection.Disconnect());

    [Command("never answers the first message of a new connection")]
    public static void IgnoreHandshake(RequestContext context, bool on) => context.Server.Faults.IgnoresHandshake = on;

    [Command("stays connected, but sends nothing more")]
    public static void Silence(RequestContext _, Faults who, bool on) => who.IsSilent = on;

    [Command("sends only messages that the game ignores")]
    public static void Obscure(RequestContext _, Faults who, bool on) => who.IsObscure = on;

    [Command("delays each answer")]
    public static void Delay(RequestContext _, Faults who, double milliseconds) => who.Delay = TimeSpan.FromMilliseconds(milliseconds);

    [Command("never sends the message of this name, like rs_guild_info; \"none\" ends it")]
    public static void Withhold(RequestContext _, Faults who, string message) => who.Withheld = message == "none" ? "" : message;
}
