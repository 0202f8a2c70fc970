using Felthaven.Server.Orders;

namespace Felthaven.Server.Accounts;

/// <summary>What players start with: lists of orders beside this file, in which PLAYER stands for the one who gets it all.</summary>
static class StartStock
{
    const string NewPlayer = "new player";
    const string FullAccount = "full account";

    static readonly string[] newPlayer = Read(NewPlayer), fullAccount = Read(FullAccount);

    public static void GiveTo(Player player) => Run(player, newPlayer);

    [Order("gives some of everything, to look at all menus")]
    public static void Fill(Work _, Player player) => Run(player, fullAccount);

    static void Run(Player player, string[] orders)
    {
        string serial = player.Serial.ToString(CultureInfo.InvariantCulture);
        foreach (string order in orders) OrderBook.Run(player.Work, order.Replace("PLAYER", serial));
    }

    static string[] Read(string name)
    {
        using StreamReader file = new(typeof(StartStock).Assembly.GetManifestResourceStream(name)!);
        return [.. file.ReadToEnd().Split('\n').Where(line => line != "" && line[0] != '#')];
    }
}
