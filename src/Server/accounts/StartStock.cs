namespace Felthaven.Server.Accounts;

/// <summary>What players start with: lists of orders beside this file.</summary>
static class StartStock
{
    const string NewPlayer = "new player";
    const string FullAccount = "full account";

    static readonly string[] newPlayer = OrderList.Read(NewPlayer), fullAccount = OrderList.Read(FullAccount);

    public static void GiveTo(Player player) => OrderList.Run(player, newPlayer);

    [Order("gives some of everything, to try all menus with")]
    public static void Fill(Work _, Player player) => OrderList.Run(player, fullAccount);
}
