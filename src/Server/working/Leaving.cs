namespace Felthaven.Server.Working;

/// <summary>Tells every subject that a player is gone. None of them is listed.</summary>
static class Leaving
{
    static readonly Action<Player>[] all = [.. Marked.Functions<LeavesAttribute>().Select(found => found.Function.CreateDelegate<Action<Player>>())];

    public static void Tell(Player player)
    {
        foreach (Action<Player> leave in all) leave(player);
    }
}
