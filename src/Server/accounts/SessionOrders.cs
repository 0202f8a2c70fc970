namespace Felthaven.Server.Accounts;

static class SessionOrders
{
    [Order("tells all who are connected of maintenance; without a text the game has its own")]
    public static void Maintenance(Work work, int seconds, string text = "") =>
        work.TellEverybody(new rs_under_maintenance { remainsec = seconds, message = text });

    [Order("ends the line with a reason from 1 to 14")]
    public static void Disconnect(Work work, Player player, byte reason) => work.DropElsewhere(player, reason);

    [Order("lets only this version of the game and newer ones in")]
    public static void Require(Work work, Version version) => work.Get<GameVersions>().Oldest = version;

    [Order("has older versions show that there is an update")]
    public static void Recommend(Work work, Version version) => work.Get<GameVersions>().Recommended = version;

    [Order("answers the next login with this result: 0 unknown, 11 blocked")]
    public static void NextLogin(Work work, int result) => work.Get<NextLogin>().Result = result;

    [Order("lets a player in no more, or again")]
    public static void Block(Work _, Player player, bool on) => player.Account.IsBlocked = on;
}
