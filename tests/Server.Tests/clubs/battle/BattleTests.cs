/*
 * Follows the weekly contest of clubs for rooms from the client's side. Points come from the
 * commands roompoints and wins or from clubs the server made up, SkipHours ends a season, and the
 * outcome is read from rankings, room lists, club information and mails. The helpers at the end
 * send requests and reduce the answers to values that can be compared, except Rich, which prepares
 * a player before Found makes a club. The order of questions matters, because asking for a
 * season's result uses up the news of it.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Mail;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Clubs.Battle;

public sealed class BattleTests : MatchTest
{
    const int Room = 1105, Week = 24 * 7;

    [Fact]
    public void Three_seasons_each_give_the_room_a_trophy_and_every_member_one_mail_and_begin_anew()
    {
        TestGame anna = Rich("Anna"), ben = SignIn("Ben"), cleo = SignIn("Cleo");
        // Cleo stays outside the club, so that her empty mailbox shows that prizes go to members
        // and not to everybody who is signed in.
        int club = Found(anna);
        ben.Ask(new rq_join_guild { guildSerial = club });
        Assert.Equal([1, 1], new[] { SeasonOf(anna), SeasonOf(ben) });
        // Ben is offline for all three seasons, yet his points count for the club and his mails
        // wait for him.
        ben.Disconnect();
        for (int season = 1; season <= 3; season++)
        {
            // Holds before the first season and again after each won one: a new season begins
            // without the points of the last.
            Assert.DoesNotContain(club, Ranking(anna, Room).guildSerial);
            Server.RunCommand($"roompoints {ben.Serial} {Room} 5000");
            Assert.Equal((club, 1), (Ranking(anna, Room).guildSerial[0], Ranking(anna, Room).stageRank[0]));
            SkipHours(Week);
            anna.Listen();
            Assert.Contains(anna.Heard, static message => message is rs_update_timer { type: 2 });
            // The first question after a season's end is answered with 0, the next with 1, since
            // the news has been told by then.
            Assert.Equal([0, 1], new[] { SeasonOf(anna), SeasonOf(anna) });
            Assert.Equal(club, anna.Ask<rs_stage_guild_info>(new rq_stage_guild_info { stageIndex = Room }).guildSerial);
            rs_stage_list rooms = anna.Ask<rs_stage_list>(new rq_stage_list());
            Assert.Equal("Night Cues", rooms.guildName[rooms.stageIndex.IndexOf(Room)]);
            rs_guild_info info = anna.Ask<rs_guild_info>(new rq_guild_info { guildSerial = club });
            // The room's trophy is listed once with a growing count, so the third season expects a
            // single pair with the count 3 and not three entries.
            Assert.Equal([(Data.Tables.FindData<BS_GAMETABLE>(Room)!.trophy_index, season)], info.trophyIndex.Zip(info.trophyCount));
            Assert.Equal((season, 0), (MailsOf(anna), MailsOf(cleo)));
        }

        TestGame again = Connect();
        again.SignInWith(ben.Ids);
        Assert.Equal(3, MailsOf(again));
        // Ben missed three seasons and has three mails, but learns of a result in the usual way,
        // with a single 0.
        Assert.Equal(0, SeasonOf(again));
        // In this fourth week the club gets no points, so it must lose the room it held.
        SkipHours(Week);
        again.Ask(new rq_alive());
        Assert.NotEqual(club, again.Ask<rs_stage_guild_info>(new rq_stage_guild_info { stageIndex = Room }).guildSerial);
    }

    /// <param name="clubs">How many clubs have points in the room.</param>
    /// <param name="prizes">The number of the prize for each club, from the first on; the others get none.</param>
    [Theory]
    [InlineData(12, "1234")]
    [InlineData(50, "1234455555")]
    public void The_first_four_clubs_of_a_room_and_the_best_fifth_get_prizes(int clubs, string prizes)
    {
        const int First = 20_001;
        TestGame anna = SignIn("Anna");
        // Made-up clubs would take some of the places, so the test needs a room where nobody has
        // points yet.
        int room = Rooms(anna).stageIndex.First(room => Ranking(anna, room).guildSerial.Count == 0);
        for (int place = 0; place < clubs; place++)
        {
            Server.Do(context =>
            {
                context.PlayerOf(First + place).Account.Created = 1;
                Club club = context.Clubs.Found($"Club {place}", context.PlayerOf(First + place));
                // With these, there are more mails than the server sends at once.
                club.Members.AddRange(Enumerable.Range(1, 4).Select(member => new ClubMember { Player = First + place + (1000 * member) }));
            });
            // Points fall by one from club to club, from 1000 downwards, so no two are equal and
            // the order of places is known.
            Server.RunCommand($"roompoints {First + place} {room} {1000 - place}");
        }

        SkipHours(Week);
        SeasonOf(anna);
        // Gives the server time to send the mails that didn't fit into the first batch.
        PassSeconds(1);
        // The last character of a mail is the number of its prize. Leaders are read in the order
        // of their places, and those without a mail add nothing. Of 50 clubs a fifth is 10, hence
        // ten digits; of 12 it would be 2, but the first four get prizes anyway.
        Server.Do(context => Assert.Equal(prizes, string.Concat(
            Enumerable.Range(First, clubs).SelectMany(leader => context.PlayerOf(leader).Get<Mailbox>().All)
                .Select(static mail => mail.Text[^1]))));
    }

    /// <summary>A race counts in the room whose place it takes, even if it only begins when the evening's races are over.</summary>
    [Theory]
    [InlineData(BackPorch, 0)]
    [InlineData(4102, 4201)]
    public void A_won_match_moves_the_club_in_its_room_only(int room, int race)
    {
        const double HoursToTen = 13, Second = 1 / 3600.0;
        // Stops one second short of the 13 hours. The registration below still falls before that
        // moment, while the 10 seconds after it carry the clock past it.
        SkipHours(HoursToTen - Second);
        TestGame anna = Rich("Anna");
        int club = Found(anna);
        Assert.All(Rooms(anna).myGuildRank, static rank => Assert.Equal(0, rank));
        TableGame table = new(anna);
        if (race == 0) MeetComputer(table);
        else
        {
            table.Send(new rq_pvp_register_b { battleStage = room, eventStage = race });
            PassSeconds(10);
            Enter(table);
        }

        Server.RunCommand($"wins {anna.Serial}");
        rs_guild_stage_list rooms = Rooms(anna);
        int place = rooms.myGuildRank.FindIndex(static rank => rank > 0);
        Assert.Equal(room, rooms.stageIndex[place]);
        rs_stage_guildlist ranking = Ranking(anna, rooms.stageIndex[place]);
        int own = ranking.guildSerial.IndexOf(club);
        // One won match is worth 10 points. Rank and rate must be the same in the list of rooms as
        // in the room's own ranking.
        Assert.Equal(
            (10, rooms.myGuildRank[place], rooms.myGuildRankRate[place]),
            (ranking.stageScore[own], ranking.stageRank[own], ranking.stageRankRate[own]));
        // In the other rooms the rank stays 0, so the points went to a single room.
        Assert.Equal(rooms.myGuildRank.Count - 1, rooms.myGuildRank.Count(static rank => rank == 0));
    }

    /// <summary>Even before anybody has played, some rooms have many clubs and others none.</summary>
    [Fact]
    public void Made_up_clubs_fight_for_most_rooms_and_places_follow_from_points()
    {
        TestGame anna = SignIn("Anna");
        rs_guild_stage_list rooms = Rooms(anna);
        int[] crowds = [.. rooms.stageIndex.Select(room => Ranking(anna, room)).Select(static ranking =>
        {
            Assert.Equal(ranking.stageScore.OrderDescending(), ranking.stageScore);
            // Places run from 1 without gaps or repeats, so clubs with equal points would still
            // get different places.
            Assert.Equal(Enumerable.Range(1, ranking.stageRank.Count), ranking.stageRank);
            return ranking.guildSerial.Distinct().Count();
        })];
        Assert.Contains(0, crowds);
        Assert.Contains(4, crowds);
        Assert.True(crowds.Max() > 20);
        Assert.Contains(0, rooms.guildSerial);
        Assert.True(rooms.guildSerial.Distinct().Count() > 10);
    }

    static int SeasonOf(TestGame game) => game.Ask<rs_gd_confirm_stage_result>(new rq_gd_confirm_stage_result()).result;

    /// <summary>Counts the mails for a first place.</summary>
    static int MailsOf(TestGame game) => game.Ask(new rq_post_list()).OfType<rs_post_list>()
        .Sum(static page => page.message.Count(static text => text.EndsWith("@73400001", StringComparison.Ordinal)));

    static rs_stage_guildlist Ranking(TestGame game, int room) =>
        game.Ask<rs_stage_guildlist>(new rq_stage_guildlist { stageIndex = room });

    static rs_guild_stage_list Rooms(TestGame game) => game.Ask<rs_guild_stage_list>(new rq_guild_stage_list());

    /// <summary>
    /// With isAutoJoin set, a request to join is enough to become a member, on which the test with
    /// three seasons relies for Ben.
    /// </summary>
    static int Found(TestGame game) =>
        game.Ask<rs_create_guild>(new rq_create_guild { name = "Night Cues", emblem = 1001, location = 69, isAutoJoin = 1 }).guildSerial;

    /// <summary>
    /// Gives the gold and the level before a club is founded. The final Listen takes in what the
    /// two commands have sent, before the test asks anything else.
    /// </summary>
    TestGame Rich(string name)
    {
        TestGame game = SignIn(name);
        Server.RunCommand($"money {game.Serial} gold 1000000");
        Server.RunCommand($"level {game.Serial} 10");
        game.Listen();
        return game;
    }
}
