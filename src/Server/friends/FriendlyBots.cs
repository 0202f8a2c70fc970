using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>
/// Made-up players accept every friendship, so that somebody who plays alone has friends, too. They take as long as a person to answer.
/// </summary>
static class FriendlyBots
{
    /// <summary>On average, one challenge of this many is declined.</summary>
    const int Busy = 6;

    /// <summary>Seconds that have to pass since the last present before a login brings another one.</summary>
    const long Rest = 20 * 60 * 60;

    public static void Befriend(Player player, Player bot) =>
        Later(player, bot.Serial, from: 3, to: 8, static (player, bot) =>
        {
            if (!FriendBook.Exists(player.Context, player.Serial)) return;
            FriendBook book = player.Get<FriendBook>();
            // The player may have asked twice, or asked more players than fit into the list.
            if (book.Find(bot) != null) return;
            if (book.IsFull())
            {
                player.Send(new rs_error { cmd = (int)Refusal.OwnFriendsFull });
                return;
            }

            FriendRequests.Befriend(player, player.Context.PlayerOf(bot));
            // A new friend soon sends a first present.
            Later(player, bot, from: 90, to: 200, Send);
        });

    /// <summary>Answers a challenge after a few seconds. The first match with a friend is never declined.</summary>
    public static void Answer(Player challenger, Challenge challenge) => Later(challenger, challenge.To, from: 2, to: 5, (player, bot) =>
    {
        bool isFirst = player.Get<FriendBook>().Find(bot) is { LastMatch: 0 };
        Challenges.Answer(challenge, player.Context.PlayerOf(bot), isFirst || player.Context.Random.Next(Busy) > 0);
    });

    /// <summary>Called at the login: some minutes later, a made-up friend may send a present.</summary>
    public static void ThinkOf(Player player)
    {
        long[] friends = [.. player.Get<FriendBook>().All.Select(friend => friend.Player).Where(friend => Bot.Find(friend) != null)];
        if (friends.Length == 0) return;
        Later(player, friends[player.Context.Random.Next(friends.Length)], from: 120, to: 600, static (player, bot) =>
        {
            if (Math.Abs(player.Context.Seconds - player.Get<FriendBook>().LastGift) > Rest) Send(player, bot);
        });
    }

    static void Send(Player player, long bot)
    {
        FriendBook book = player.Get<FriendBook>();
        if (book.Find(bot) == null) return;
        book.LastGift = player.Context.Seconds;
        Presents.Deliver(bot, player);
    }

    static void Later(Player player, long bot, int from, int to, Action<Player, long> action)
    {
        long serial = player.Serial;
        player.Context.After(TimeSpan.FromSeconds(player.Context.Random.Next(from, to)), context => action(context.PlayerOf(serial), bot));
    }
}
