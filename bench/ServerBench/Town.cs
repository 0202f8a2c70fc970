using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Friends;
using Felthaven.Server.Orders;
using Felthaven.Server.Shots;
using Felthaven.Server.Working;

namespace Felthaven.ServerBench;

/// <summary>
/// Accounts that have all played this week. Two in five are in clubs, one in a hundred has shared a shot, and the first thousand are connected. A small
/// town gets further clubs and shots, since a list with few rows can't be compared to one with many.
/// </summary>
sealed class Town(House house) : IDisposable
{
    const int Connected = 1000, Members = 20, AtOnce = 5000, Friends = 20, PlayersOfClub = 50, PlayersOfShot = 100, Countries = 200, LeastClubs = 100, LeastShots = 20;

    readonly List<Guest> guests = [];

    /// <summary>The player who asks all questions: in a club like the others, and with friends.</summary>
    public Guest Guest => guests[0];

    public async Task Fill(int accounts)
    {
        for (int i = 0; i < Math.Min(accounts, Connected); i++)
        {
            guests.Add(new());
            await guests[i].SignIn(house.Server);
        }

        long[] serials = [.. guests.Select(static guest => guest.Serial)];
        for (int done = 0; done < accounts; done += AtOnce)
        {
            int first = done;
            house.Server.Do(work => Settle(work, first, Math.Min(AtOnce, accounts - first), serials));
        }

        house.Server.Do(work =>
        {
            for (int place = accounts / PlayersOfClub; place < LeastClubs; place++) Found(work, $"More {place}", Register(work), place);
            foreach (long friend in serials[1..(Friends + 1)]) work.PlayerOf(Guest.Serial).Get<FriendBook>().Add(friend);
        });
    }

    /// <summary>Has all clients give a sign of life, since the server would disconnect them otherwise.</summary>
    public async Task KeepHere()
    {
        foreach (Guest guest in guests) await guest.Ask<rs_alive>(new rq_alive());
    }

    public void SendHome()
    {
        foreach (Guest guest in guests) guest.Leave();
    }

    public void Dispose() => guests.ForEach(static guest => guest.Dispose());

    static void Settle(Work work, int first, int count, long[] connected)
    {
        Club? club = null;
        for (int place = first; place < first + count; place++)
        {
            Player player = place < connected.Length ? work.PlayerOf(connected[place]) : Register(work);
            player.Account.Country = place < LeastShots ? 1 : 1 + (place % Countries);
            OrderBook.Run(work, $"nickname {player.Serial} Player{place}x");
            OrderBook.Run(work, $"money {player.Serial} gold 50000000");
            OrderBook.Run(work, $"level {player.Serial} 10");
            // Scattered, but the same in each run.
            OrderBook.Run(work, $"winnings {player.Serial} {10 * (1 + (place * 7919L % 50_021))} {10 * (place * 104_729L % 23)}");
            if (place % PlayersOfShot == 0 || place < LeastShots) Share(work, player, likes: place < LeastShots ? 1 : 0);
            if (place % PlayersOfClub == 0) club = Found(work, $"Club {place}", player, place);
            if (place % PlayersOfClub is 0 or >= Members) continue;
            club!.Add(player);
            Earn(club, player, place);
        }
    }

    /// <param name="work">The request that makes the town.</param>
    /// <param name="player">Who shares the shot.</param>
    /// <param name="likes">A shot without any would give way to later ones.</param>
    static void Share(Work work, Player player, int likes)
    {
        SharedShot shot = work.Get<SharedShot>(work.NewSerial());
        (shot.Player, shot.Time, shot.Likes) = (player.Serial, work.Now, likes);
        work.Get<ShotRecord>(shot.Number).Content = new byte[8000];
        ShotRound.Current(work).Add(shot);
    }

    static Club Found(Work work, string name, Player leader, int place)
    {
        Club club = work.Clubs.Found(name, leader);
        Earn(club, leader, place);
        return club;
    }

    static void Earn(Club club, Player player, int place)
    {
        club.Earn(player.Serial, 10 * (1 + (place * 31 % 97)));
        BattleRoom.Count(club, 1101, 10 * (1 + (place * 17 % 89)));
    }

    static Player Register(Work work)
    {
        Player player = work.PlayerOf(work.NewSerial());
        (player.Account.Created, player.Account.LastSeen) = (work.Seconds, work.Seconds);
        AccountIds.Renew(player);
        StartStock.GiveTo(player);
        return player;
    }
}
