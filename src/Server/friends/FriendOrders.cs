using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

static class FriendOrders
{
    [Order("makes a player friends with another one, real or made up")]
    public static void Befriend(Work work, Player player, string other) => FriendRequests.Befriend(player, Find(work, other));

    [Order("gives a player so many made-up friends, as if he had always had them")]
    public static void Friends(Work _, Player player, int amount)
    {
        foreach (Bot one in Bot.All.Take(amount)) player.Get<FriendBook>().Add(one.Serial);
    }

    [Order("has somebody ask a player for friendship")]
    public static void AsksFriendship(Work work, Player player, string other) => FriendRequests.Tell(player, new Asker { Player = Find(work, other).Serial });

    static Player Find(Work work, string name) =>
        long.TryParse(name, CultureInfo.InvariantCulture, out long serial) && FriendBook.Exists(work, serial) ? work.PlayerOf(serial) : Names.Find(work, name) ?? throw new FormatException($"There is no player \"{name}\".");
}
