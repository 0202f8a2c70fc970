/*
 * Commands that set up friendships by hand, past the checks that FriendRequests.Ask makes for a
 * client's request. Find turns the text for the other player into a Player; FriendRequests or the
 * player's FriendBook does the rest.
 */
using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

static class FriendCommands
{
    [Command("makes two players friends; OTHER may be a bot")]
    public static void Befriend(RequestContext context, Player player, string other)
    {
        Player friend = Find(context, other);
        if (friend.Serial == player.Serial) throw new RefusedException(Refusal.Oneself);
        FriendRequests.Befriend(player, friend);
    }

    [Command("gives a player this many bots as friends")]
    public static void Friends(RequestContext _, Player player, int amount)
    {
        // An amount of zero or less adds nobody; one above the number of bots adds them all.
        foreach (Bot one in Bot.All.Take(amount)) player.Get<FriendBook>().Add(one.Serial);
    }

    [Command("has OTHER ask a player for friendship")]
    public static void AsksFriendship(RequestContext context, Player player, string other) =>
        FriendRequests.Send(player, new Asker { Player = Find(context, other).Serial });

    /// <summary>
    /// A number counts as a serial only if FriendBook knows it; otherwise it is tried as a name.
    /// </summary>
    static Player Find(RequestContext context, string name) =>
        long.TryParse(name, CultureInfo.InvariantCulture, out long serial) && FriendBook.Exists(context, serial)
            ? context.PlayerOf(serial)
            : Names.Find(context, name) ?? throw new FormatException($"There is no player \"{name}\".");
}
