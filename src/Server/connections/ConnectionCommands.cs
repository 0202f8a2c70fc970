/*
 * Works in three ways: some commands change a Faults object, some hand a change of the server or a
 * connection to WhenDone, and some store a function in the server's Interceptors. Client.Send
 * consults the faults for each message, so a change shows on the next send of every connection
 * that uses that object. An interceptor returns false for requests that don't concern it and true
 * once it has answered. Giving such a command again replaces the function under the same key.
 */
using Felthaven.Server.Mail;

namespace Felthaven.Server.Connections;

/// <summary>Commands that imitate bad connections and servers. Faults for "all" also hold for clients that connect later.</summary>
static class ConnectionCommands
{
    [Command("refuses new connections, as if there were no server")]
    public static void Refuse(RequestContext context, bool on) => context.WhenDone(() => context.Server.IsRefusing = on);

    /// <summary>
    /// The client is looked up only when the postponed action runs; if the player isn't signed in
    /// by then, nothing happens.
    /// </summary>
    [Command("cuts the player's connection")]
    public static void Drop(RequestContext context, Player player) =>
        context.WhenDone(() => context.Server.Clients.Find(player.Serial)?.Connection.Disconnect());

    /// <summary>
    /// Uses the single name in the shared Withheld: on replaces a name set by Withhold for "all",
    /// and off clears whichever is there.
    /// </summary>
    [Command("never answers the first message of a new connection")]
    public static void IgnoreHandshake(RequestContext context, bool on) =>
        Withhold(context, context.Server.Faults, on ? nameof(rs_handshake) : "none");

    [Command("stays connected, but sends nothing more")]
    public static void Silence(RequestContext _, Faults who, bool on) => who.IsSilent = on;

    [Command("sends only messages that the game ignores")]
    public static void Obscure(RequestContext _, Faults who, bool on) => who.IsObscure = on;

    /// <summary>
    /// Zero sends at once. A message that is already scheduled keeps the delay it was given.
    /// </summary>
    [Command("delays each answer")]
    public static void Delay(RequestContext _, Faults who, double milliseconds) => who.Delay = TimeSpan.FromMilliseconds(milliseconds);

    [Command("never sends the message of this name, like rs_guild_info; \"none\" ends it")]
    public static void Withhold(RequestContext _, Faults who, string message) => who.Withheld = message == "none" ? "" : message;

    [Command("answers the next login with this result: 0 unknown, 11 blocked")]
    public static void NextLogin(RequestContext context, int result) =>
        context.Server.Requests.Interceptors[nameof(NextLogin)] = (later, asked) =>
            asked is rq_uid_login && Answer(later, new rs_login { result = result });

    /// <summary>
    /// The "or" belongs to the type pattern, so both kinds of purchase get the refusal.
    /// </summary>
    [Command("refuses the next purchase: 2 coins short, 3 diamonds short, 58 not for sale here, 65 sold out")]
    public static void RefusePurchase(RequestContext context, int why = 65) =>
        context.Server.Requests.Interceptors[nameof(RefusePurchase)] = (later, asked) =>
            asked is rq_purchase_item or rq_purchase_item_amount && Answer(later, new rs_error { cmd = why });

    [Command("makes this many mails fail when the player next opens all")]
    public static void JamMail(RequestContext context, Player player, int amount = 1)
    {
        long serial = player.Serial;
        // The serial is part of the key, so jams for different players exist side by side.
        context.Server.Requests.Interceptors[$"{nameof(JamMail)} {serial}"] = (later, asked) =>
        {
            if (asked is not rq_read_post_list all || later.Player.Serial != serial) return false;
            // The handler reports a mail as failed if it isn't in the box.
            Mailbox box = later.Player.Get<Mailbox>();
            // Copied to a list before the box is changed. If the box holds letters 1 to 4, the
            // request names 2, 3 and 4, and amount is 2, then 2 and 3 are jammed and OpenAll finds
            // only 1 and 4.
            List<Letter> jammed = [.. box.All.Where(letter => all.postSerial.Contains(letter.Serial)).Take(amount)];
            box.All.RemoveAll(jammed.Contains);
            Mailbox.OpenAll(later, all);
            // The jammed letters return at the front of the box, whatever their places were
            // before.
            box.All.InsertRange(0, jammed);
            return true;
        };
    }

    static bool Answer(RequestContext context, Response answer)
    {
        context.Answer(answer);
        return true;
    }
}
