using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Orders;
using Felthaven.Server.Shots;
using Felthaven.Server.Working;

namespace Felthaven.ServerBench;

/// <summary>
/// Accounts that have all played this week. Two in five are in clubs, one in a hundred has shared a shot, and the first ten thousand are connected. A
/// small town gets further clubs and shots, since a list with few rows can't be compared to one with many.
/// </summary>
sealed class Town(House house) : IDisposable
{
    const int Connected = 10_000, Members = 20, AtOnce = 5000, Friends = 20, Inviting = 50, PlayersOfClub = 50, PlayersOfShot = 100, Countries = 200, LeastClubs = 100, LeastShots = 20;

    /// <summary>One in this many connected players has challenged a friend, and another one plays a cup.</summary>
    const int PlayersOfEvent = 20;

    readonly List<Guest> guests = [];

    /// <summary>The player who asks all questions: in a club like the others, with friends, and with invitations by others.</summary>
    public Guest Guest => guests[0];

    public async Task Fill(int accounts)
    {
        for (int done = 0; done < accounts; done += AtOnce)
        {
            int first = done;
            house.Server.Do(work => Settle(work, first, Math.Min(AtOnce, accounts - first)));
        }

        house.Server.Do(work =>
        {
            for (int place = accounts / PlayersOfClub; place < LeastClubs; place++)
            {
                Club club = Found(work, $"Club {place}x", Register(work, $"Leader{place}x").Player, place);
                for (int member = 1; member < Members; member++) Join(club, Register(work, $"Member{place}x{member}").Player, member);
            }
        });
        foreach (Guest guest in guests)
        {
            await guest.SignIn(house.Server);
            guest.IsDeaf = true;
        }

        Guest.IsDeaf = false;
        house.Server.Do(work =>
        {
            Player player = work.PlayerOf(Guest.Serial);
            foreach (Guest friend in guests[1..(Friends + 1)]) FriendRequests.Befriend(player, work.PlayerOf(friend.Serial));
            player.Get<Membership>().Invitations.AddRange(work.Clubs.Ranked(0, Inviting));
        });
        for (int place = PlayersOfEvent; place < guests.Count; place += PlayersOfEvent) Begin(guests[place], guests[place + 1], guests[place + 2]);
    }

    /// <summary>Has all clients give a sign of life, since the server would disconnect them otherwise.</summary>
    public void KeepHere()
    {
        foreach (Guest guest in guests) guest.Tell(new rq_alive());
    }

    /// <param name="but">Number of players who stay connected.</param>
    public void SendHome(int but = 0)
    {
        foreach (Guest guest in guests.Skip(but)) guest.Leave();
    }

    public void Dispose() => guests.ForEach(static guest => guest.Dispose());

    /// <summary>Has one player challenge a friend, and another one play a cup.</summary>
    void Begin(Guest challenger, Guest friend, Guest entrant)
    {
        house.Server.Do(work => FriendRequests.Befriend(work.PlayerOf(challenger.Serial), work.PlayerOf(friend.Serial)));
        challenger.Tell(new rq_pvp_invite { partnerSerial = friend.Serial, battleStage = Questions.Room });
        house.Server.Do(work => Draw.Arrange(work, Questions.CupRoom, [entrant.Serial]));
    }

    void Settle(Work work, int first, int count)
    {
        Club? club = null;
        for (int place = first; place < first + count; place++)
        {
            (Player player, var ids) = Register(work, $"Player{place}x");
            if (place < Connected)
            {
                guests.Add(new());
                guests[place].Take(ids);
            }

            player.Account.Country = place < LeastShots ? 1 : 1 + (place % Countries);
            OrderBook.Run(work, $"money {player.Serial} gold 50000000");
            OrderBook.Run(work, $"level {player.Serial} 10");
            // Scattered, but the same in each run.
            OrderBook.Run(work, $"winnings {player.Serial} {10 * (1 + (place * 7919L % 50_021))} {10 * (place * 104_729L % 23)}");
            if (place % PlayersOfShot == 0 || place < LeastShots) Share(work, player, likes: place < LeastShots ? 1 : 0);
            if (place % PlayersOfClub == 0) club = Found(work, $"Club {place}", player, place);
            if (place % PlayersOfClub is not 0 and < Members) Join(club!, player, place);
        }
    }

    static void Join(Club club, Player player, int place)
    {
        club.Add(player);
        Earn(club, player, place);
    }

    /// <param name="work">The request that makes the town.</param>
    /// <param name="player">The player who shares the shot.</param>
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

    static (Player Player, (byte[] Public, byte[] Private) Ids) Register(Work work, string name)
    {
        Player player = work.PlayerOf(work.NewSerial());
        (player.Account.Created, player.Account.LastSeen) = (work.Seconds, work.Seconds);
        StartStock.GiveTo(player);
        OrderBook.Run(work, $"nickname {player.Serial} {name}");
        return (player, AccountIds.Renew(player));
    }
}
