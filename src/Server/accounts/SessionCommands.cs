/*
 * Holds the commands that act on connected players, on the versions of the game that may play, and
 * on blocked accounts. The version commands only store a value, which GameVersions.Send reads when
 * a client asks; until one is set, the server's own version counts.
 */
namespace Felthaven.Server.Accounts;

static class SessionCommands
{
    [Command("announces maintenance to all connected players; without TEXT the game shows its own words")]
    public static void Maintenance(RequestContext context, int seconds, string text = "") =>
        context.SendToAll(new rs_under_maintenance { remainsec = seconds, message = text });

    [Command("ends the player's connection with a reason from 1 to 14")]
    public static void Disconnect(RequestContext context, Player player, byte reason) => context.DisconnectElsewhere(player, reason);

    /// <summary>
    /// Clients are told only the major and minor numbers, so 2.5.1 reaches them as 2.5.
    /// </summary>
    [Command("refuses versions of the game older than this one")]
    public static void Require(RequestContext context, Version version) => context.Get<GameVersions>().Oldest = version;

    [Command("has versions older than this one offer an update")]
    public static void Recommend(RequestContext context, Version version) => context.Get<GameVersions>().Recommended = version;

    /// <summary>
    /// Only sets the flag, which Login.ById checks at the next login; it ends no connection by
    /// itself.
    /// </summary>
    [Command("blocks a player, or lets them in again")]
    public static void Block(RequestContext _, Player player, bool on) => player.Account.IsBlocked = on;
}
