using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Commands;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Requests;
using Felthaven.Server.Shots;

namespace Felthaven.ServerBench;

/// <summary>
/// Accounts that have all played this week. Two in five are in clubs, one in a hundred has shared a shot, and the first ten thousand are
/// connected. A small town gets further clubs and shots, since a list with few rows can't be compared to one with many.
/// </summary>
sealed class Town(House house) : IDisposable
{
    const int Connected = 10_000, Members = 20, AtOnce = 5000, Friends = 20, Inviting = 50,
        PlayersOfClub = 50, PlayersOfShot = 100, Countries = 200, LeastClubs = 100, LeastShots = 20;

    /// <summary>One in this many connected players has challenged a friend, and another one plays a cup.</summary>
    const int PlayersOfEvent = 20;

    readonly List<Guest> guests = [];

    /// <summary>The player who sends the timed requests: in a club like the others, with friends, and with invitations by others.</summary>
    public Guest Guest => guests[0];

    public async Task Fill(int accounts)
    {
        for (int done = 0; done < accounts; done += AtOnce)
        {
            int first = done;
            house.Server.Do(context => Settle(context, first, Math.Min(AtOnce, accounts - first)));
        }

        house.Server.Do(context =>
        {
            for (int place = accounts / PlayersOfClub; place < LeastClubs; place++)
            {
                Club club = Found(context, $"Club {place}x", Register(context, $"Leader{place}x").Player, place);
                for (int member = 1; member < Members; member++) Join(club, Register(context, $"Member{place}x{member}").Player, member);
            }
        });
        foreach (Guest guest in guests)
        {
            await guest.SignIn(house.Server);
            guest.IsDeaf = true;
        }

        Guest.IsDeaf = false;
        house.Server.Do(context =>
        {
            Player player = context.PlayerOf(Guest.Serial);
            foreach (Guest friend in guests[1..(Friends + 1)]) FriendRequests.Befriend(player, context.PlayerOf(friend.Serial));
            player.Get<Membership>().Invitations.AddRange(context.Clubs.Ranked(0, Inviting));
        });
        for (int place = PlayersOfEvent; place < guests.Count; place += PlayersOfEvent)
            Begin(guests[place], guests[place + 1], guests[place + 2]);
    }

    /// <summary>Has all clients give a sign of life, since the server would disconnect them otherwise.</summary>
    public void KeepHere()
    {
        foreach (Guest guest in guests) guest.Send(new rq_alive());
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
        house.Server.Do(context => FriendRequests.Befriend(context.PlayerOf(challenger.Serial), context.PlayerOf(friend.Serial)));
        challenger.Send(new rq_pvp_invite { partnerSerial = friend.Serial, battleStage = TimedRequests.Room });
        house.Server.Do(context => Draw.Arrange(context, TimedRequests.CupRoom, [entrant.Serial]));
    }

    void Settle(RequestContext context, int first, int count)
    {
        Club? club = null;
        for (int place = first; place < first + count; place++)
        {
            (Player player, var ids) = Register(context, $"Player{place}x");
            if (place < Connected)
            {
                guests.Add(new());
                guests[place].Take(ids);
            }

            player.Account.Country = place < LeastShots ? 1 : 1 + (place % Countries);
            CommandRunner.Run(context, $"money {player.Serial} gold 50000000");
            CommandRunner.Run(context, $"level {player.Serial} 10");
            // Scattered, but the same in each run.
            CommandRunner.Run(context, $"winnings {player.Serial} {10 * (1 + (place * 7919L % 50_021))} {10 * (place * 104_729L % 23)}");
            if (place % PlayersOfShot == 0 || place < LeastShots) Share(context, player, likes: place < LeastShots ? 1 : 0);
            if (place % PlayersOfClub == 0) club = Found(context, $"Club {place}", player, place);
            if (place % PlayersOfClub is not 0 and < Members) Join(club!, player, place);
        }
    }

    static void Join(Club club, Player player, int place)
    {
        club.Add(player);
        Earn(club, player, place);
    }

    /// <param name="context">The request that makes the town.</param>
    /// <param name="player">The player who shares the shot.</param>
    /// <param name="likes">A shot without any would give way to later ones.</param>
    static void Share(RequestContext context, Player player, int likes)
    {
        SharedShot shot = context.Get<SharedShot>(context.NewSerial());
        (shot.Player, shot.Time, shot.Likes) = (player.Serial, context.Now, likes);
        context.Get<ShotRecord>(shot.Number).Content = new byte[8000];
        ShotRound.Current(context).Add(shot);
    }

    static Club Found(RequestContext context, string name, Player leader, int place)
    {
        Club club = context.Clubs.Found(name, leader);
        Earn(club, leader, place);
        return club;
    }

    static void Earn(Club club, Player player, int place)
    {
        club.Earn(player.Serial, 10 * (1 + (place * 31 % 97)));
        BattleRoom.Count(club, 1101, 10 * (1 + (place * 17 % 89)));
    }

    static (Player Player, (byte[] Public, byte[] Private) Ids) Register(RequestContext context, string name)
    {
        Player player = context.PlayerOf(context.NewSerial());
        (player.Account.Created, player.Account.LastSeen) = (context.Seconds, context.Seconds);
        StartStock.GiveTo(player);
        CommandRunner.Run(context, $"nickname {player.Serial} {name}");
        return (player, AccountIds.Renew(player));
    }
}
