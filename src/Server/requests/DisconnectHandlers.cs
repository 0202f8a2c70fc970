namespace Felthaven.Server.Requests;

/// <summary>Calls all functions with an <see cref="OnDisconnectAttribute"/> when a player's connection has ended.</summary>
static class DisconnectHandlers
{
    static readonly Action<Player>[] all =
        [.. Marked.Functions<OnDisconnectAttribute>().Select(found => found.Function.CreateDelegate<Action<Player>>())];

    public static void Run(Player player)
    {
        foreach (Action<Player> handler in all) handler(player);
    }
}
