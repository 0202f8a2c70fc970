/*
 * Offers maintenance, disconnection, version limits and blocking as orders that run on a Work, and
 * can also set the result of the next login. Versions and that result are only stored here, for
 * other code to pick up when a client asks.
 */
namespace Felthaven.Server.Accounts;

static class SessionOrders
{
    [Order("announces maintenance to all connected players; without TEXT the game shows its own words")]
    public static void Maintenance(Work work, int seconds, string text = "") =>
        work.TellEverybody(new rs_under_maintenance { remainsec = seconds, message = text });

    [Order("ends the player's connection with a reason from 1 to 14")]
    public static void Disconnect(Work work, Player player, byte reason) => work.DropElsewhere(player, reason);

    [Order("refuses versions of the game older than this one")]
    public static void Require(Work work, Version version) => work.Get<GameVersions>().Oldest = version;

    [Order("has versions older than this one offer an update")]
    public static void Recommend(Work work, Version version) => work.Get<GameVersions>().Recommended = version;

    /// <summary>
    /// NextLogin.Take clears the result as it returns it, so an order counts once. No order is
    /// null, since 0 is a result itself.
    /// </summary>
    [Order("answers the next login with this result: 0 unknown, 11 blocked")]
    public static void NextLogin(Work work, int result) => work.Get<NextLogin>().Result = result;

    [Order("blocks a player, or lets them in again")]
    public static void Block(Work _, Player player, bool on) => player.Account.IsBlocked = on;
}
