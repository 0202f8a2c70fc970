/*
 * Lets eight players send 5000 random club requests and checks after each that the asking player's
 * money changed by just what the answer allows. Wish makes up a request, often one that has to be
 * refused, and Check sends it, compares balances and remembers which kinds were granted. Note
 * keeps the last balance each player was told in the shared money table, so it has to see the
 * messages of the setup before the first Check. At the end the club list and each player's club
 * are compared from several sides.
 */
namespace Felthaven.Server.Tests.Clubs;

/// <summary>Whatever players ask for at once, clubs and purses stay right.</summary>
public sealed class ClubStormTests : ServerTest
{
    const int Requests = 5000;

    /// <summary>
    /// Few names for many requests, so that players collide. "Seven Corners" belongs to a club from
    /// the start, and "X" is too short to be accepted.
    /// </summary>
    static readonly string[] names = ["Night Cues", "Late Rails", "Seven Corners", "Blue Cues", "X", "Seven Cues"];

    /// <summary>
    /// A fixed seed makes the test draw the same numbers in each run, as long as the server's
    /// answers, on which some draws depend, are the same too.
    /// </summary>
    readonly Random random = new(5);
    readonly Dictionary<TestGame, (long Gold, int Diamonds)> money = [];
    readonly HashSet<Type> granted = [];

    [Fact]
    public void Five_thousand_requests_of_eight_players_leave_every_club_in_order()
    {
        for (int place = 0; place < 8; place++)
        {
            TestGame game = SignIn($"{place}");
            game.Ask(new rq_create_nickname { nickName = $"Player{place}" });
            Server.RunCommand($"level Player{place} 10");
            // Enough for thirty clubs at a million each, so lack of Gold seldom decides an answer.
            Server.RunCommand($"money Player{place} gold 30000000");
            Server.RunCommand($"money Player{place} diamond 5000");
            game.Listen();
            Note(game, game.Heard);
        }

        TestGame[] games = [.. money.Keys];
        for (int request = 0; request < Requests; request++)
        {
            TestGame game = games[random.Next(games.Length)];
            Check(game, Wish(games));
            // About ten new days in a run. Checking in pays once a day, so later days let it be
            // granted again.
            if (random.Next(500) == 0) SkipHours(24);
            // These answers are not noted, so the table keeps the balance from each player's own
            // last checked request.
            foreach (TestGame other in games) other.Ask(new rq_alive());
        }

        // There are eight kinds in the list at the end of Check. If one were never granted, the
        // run would have tested only its refusals.
        Assert.Equal(8, granted.Count);
        rs_guildlist clubs = games[0].Ask<rs_guildlist>(new rq_guildlist { type = 0, count = 50 });
        Assert.Equal(clubs.name.Count, clubs.name.Distinct(StringComparer.OrdinalIgnoreCase).Count());
        Assert.All(clubs.membercount.Zip(clubs.maxMembercount), club => Assert.InRange(club.First, 1, club.Second));
        foreach (TestGame game in games) CheckClub(game);
    }

    /// <summary>Checks that all members of the player's club, with its leader, are in its list exactly once.</summary>
    static void CheckClub(TestGame game)
    {
        int club = game.Ask<rs_user_info>(new rq_user_info { userSerial = game.Serial }).guildSerial;
        long[] members = [.. game.Ask(new rq_guild_members()).OfType<rs_guild_member_list>().SelectMany(page => page.memberSerials)];
        // Holds both ways: a player with a club is on the list, and one without a club, whose
        // number is 0, is on none that comes back.
        Assert.Equal(club != 0, members.Contains(game.Serial));
        if (club == 0) return;
        rs_guild_info info = game.Ask<rs_guild_info>(new rq_guild_info { guildSerial = club });
        Assert.Equal((club, members.Length), (info.guildSerial, info.memberCount));
        Assert.Contains(info.leaderSerial, members);
        Assert.Equal(members.Length, members.Distinct().Count());
        // Asks for each member's profile too, since the member list and the profile could disagree
        // about the club.
        Assert.All(members, member => Assert.Equal(club, game.Ask<rs_user_info>(new rq_user_info { userSerial = member }).guildSerial));
    }

    /// <summary>
    /// Draws 0 to 11, where joining has two numbers and so twice the chance. Emblems run from 1000
    /// to 1010, of which the first and last are refused, and list requests may have a negative
    /// start or count.
    /// </summary>
    Request Wish(TestGame[] games) => random.Next(12) switch
    {
        0 => new rq_create_guild
        {
            name = names[random.Next(names.Length)],
            desc = "",
            notice = "",
            emblem = 1000 + random.Next(11),
            location = 5,
            isAutoJoin = (byte)random.Next(2),
        },
        1 or 2 => new rq_join_guild { guildSerial = AnyClub(games) },
        3 => new rq_leave_guild(),
        4 => new rq_guild_invite { userSerial = Anybody(games) },
        5 => new rq_kick_guild_member { userSerial = Anybody(games) },
        6 => new rq_delegate_master { userSerial = Anybody(games) },
        7 => new rq_donate_guild(),
        8 => new rq_guild_change_info
        {
            name = names[random.Next(names.Length)],
            desc = "Hello",
            notice = "",
            isAutoJoin = (byte)random.Next(2),
        },
        9 => new rq_guild_change_emblem { emblem = 1000 + random.Next(11) },
        10 => new rq_guildlist { type = (byte)random.Next(4), start = random.Next(60) - 5, count = random.Next(100) - 5 },
        _ => new rq_guild_search_name { name = "a" },
    };

    /// <summary>
    /// One time in three any number from 0 to 44, which need not be a club. Otherwise the club of a
    /// random player, which is 0 if they have none.
    /// </summary>
    int AnyClub(TestGame[] games) => random.Next(3) == 0
        ? random.Next(45)
        : games[0].Ask<rs_user_info>(new rq_user_info { userSerial = games[random.Next(games.Length)].Serial }).guildSerial;

    /// <summary>
    /// One time in four a serial from 0 to 124, otherwise one of the eight, who may also be the
    /// asking player.
    /// </summary>
    long Anybody(TestGame[] games) => random.Next(4) == 0 ? random.Next(125) : games[random.Next(games.Length)].Serial;

    /// <summary>Sends a request, and checks that money changes only if something was granted that costs or pays some.</summary>
    void Check(TestGame game, Request wish)
    {
        (long gold, int diamonds) = money[game];
        List<Message> heard = game.Ask(wish);
        // Has to come after the old balance was read and before the change is worked out, because
        // it overwrites the table.
        Note(game, heard);
        (long, int) change = (money[game].Gold - gold, money[game].Diamonds - diamonds);
        // The answer itself comes last, after any update of the purse.
        switch (heard[^1])
        {
            case rs_create_guild { result: 0 }: Assert.Equal((-1_000_000, 0), change); break;
            case rs_donate_guild { result: 0 }: Assert.Equal((100, 0), change); break;
            // Keeping the name is free, a new one costs 200 Diamonds.
            case rs_guild_change_info { result: 0 }: Assert.Contains(change, new (long, int)[] { (0, 0), (0, -200) }); break;
            case rs_guild_change_emblem { result: 0 }: Assert.Contains(change, new (long, int)[] { (0, 0), (0, -50) }); break;
            // Covers refusals as well as granted requests that have no price, such as joining or
            // leaving.
            default: Assert.Equal((0, 0), change); break;
        }

        // A changed emblem is checked for its price above but is not among the eight kinds counted
        // here.
        bool isGranted = heard[^1] is rs_create_guild { result: 0 } or rs_join_guild { result: 0 }
            or rs_leave_guild { result: 0 } or rs_guild_invite { result: 0 }
            or rs_kick_guild_member { result: 0 } or rs_delegate_master { result: 0 }
            or rs_donate_guild { result: 0 } or rs_guild_change_info { result: 0 };
        if (isGranted) granted.Add(heard[^1].GetType());
    }

    void Note(TestGame game, IEnumerable<Message> heard)
    {
        // Gives a player an entry even if no update was heard. Of several updates the last one
        // wins.
        money.TryAdd(game, default);
        foreach (rs_user_update update in heard.OfType<rs_user_update>()) money[game] = (update.coin, update.cash);
    }
}
