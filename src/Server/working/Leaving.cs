namespace Felthaven.Server.Working;

/// <summary>Calls all functions with a <see cref="LeavesAttribute"/> when a player's connection has ended.</summary>
static class Leaving
{
    static readonly Action<Player>[] all = [.. Marked.Functions<LeavesAttribute>().Select(found => found.Function.CreateDelegate<Action<Player>>())];

    public static void Tell(Player player)
    {
        foreach (Action<Player> leave in all) leave(player);
    }
}
