using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>Made-up players are glad about friends, so that nobody who plays alone is without. What they do takes a person's time.</summary>
static class FriendlyBots
{
    /// <summary>Of so many challenges one finds them without time.</summary>
    const int Busy = 6;

    /// <summary>So many seconds one of them leaves the player without a present, at least.</summary>
    const long Rest = 20 * 60 * 60;

    public static void Befriend(Player player, Player bot) =>
        Later(player, bot.Serial, from: 3, to: 8, static (player, bot) =>
        {
            if (!FriendBook.Exists(player.Work, player.Serial)) return;
            FriendBook book = player.Get<FriendBook>();
            // He has asked twice, or so many that not all fit.
            if (book.Find(bot) != null) return;
            if (book.IsFull())
            {
                player.Tell(new rs_error { cmd = (int)Refusal.OwnFriendsFull });
                return;
            }

            FriendRequests.Befriend(player, player.Work.PlayerOf(bot));
            // Whoever has made a friend hears of him soon.
            Later(player, bot, from: 90, to: 200, Send);
        });

    /// <summary>Nobody refuses the first match among friends.</summary>
    public static void Answer(Player challenger, Challenge challenge) => Later(challenger, challenge.To, from: 2, to: 5, (player, bot) =>
    {
        bool isFirst = player.Get<FriendBook>().Find(bot) is { LastMatch: 0 };
        Challenges.Answer(challenge, player.Work.PlayerOf(bot), isFirst || player.Work.Chance.Next(Busy) > 0);
    });

    /// <summary>The player is back: a friend may have a present for him.</summary>
    public static void ThinkOf(Player player)
    {
        long[] friends = [.. player.Get<FriendBook>().All.Select(friend => friend.Player).Where(friend => Bot.Find(friend) != null)];
        if (friends.Length == 0) return;
        Later(player, friends[player.Work.Chance.Next(friends.Length)], from: 120, to: 600, static (player, bot) =>
        {
            if (Math.Abs(player.Work.Seconds - player.Get<FriendBook>().LastGift) > Rest) Send(player, bot);
        });
    }

    static void Send(Player player, long bot)
    {
        FriendBook book = player.Get<FriendBook>();
        if (book.Find(bot) == null) return;
        book.LastGift = player.Work.Seconds;
        Presents.Deliver(bot, player);
    }

    static void Later(Player player, long bot, int from, int to, Action<Player, long> deed)
    {
        long serial = player.Serial;
        player.Work.After(TimeSpan.FromSeconds(player.Work.Chance.Next(from, to)), work => deed(work.PlayerOf(serial), bot));
    }
}
