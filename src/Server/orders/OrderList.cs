namespace Felthaven.Server.Orders;

/// <summary>Orders from a text file inside the program, in which PLAYER stands for the player to whom they apply.</summary>
static class OrderList
{
    /// <summary>Leaves out empty lines and comments.</summary>
    public static string[] Read(string name)
    {
        using StreamReader file = new(typeof(OrderList).Assembly.GetManifestResourceStream(name)!);
        return [.. file.ReadToEnd().Split('\n').Where(line => line != "" && line[0] != '#')];
    }

    public static void Run(Player player, IEnumerable<string> orders)
    {
        string serial = player.Serial.ToString(CultureInfo.InvariantCulture);
        foreach (string order in orders) OrderBook.Run(player.Work, order.Replace("PLAYER", serial));
    }
}
