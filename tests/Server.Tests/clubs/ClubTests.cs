/*
 * Checks the life of a club through the requests of test clients: founding, finding, joining,
 * inviting, removing, leaving, checking in, ranking and renaming. Named signs in a player with a
 * nickname, Rich adds the level and Gold that founding takes, and Found founds "Night Cues" and
 * returns its number. The other small helpers send one request each and return its result code or
 * answer. Many tests compare a list of such codes, and since the calls run from left to right and
 * change the club, their order matters. Server.Do and commands set up what requests alone could
 * not reach quickly.
 */
using Felthaven.Server.Clubs;

namespace Felthaven.Server.Tests.Clubs;

public sealed class ClubTests : ServerTest
{
    const int Price = 1_000_000, NamePrice = 200;

    [Fact]
    public void A_founded_club_can_be_found_joined_and_read_about()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben");
        int club = Found(anna);
        Assert.Equal([club], ben.Ask<rs_guild_search_name>(new rq_guild_search_name { name = "night cu" }).guildSerial);
        // An outsider gets the club's info with an empty notice. After joining, Ben reads
        // "Tonight" below.
        Assert.Equal("", InfoOf(ben, club).guildNotice);
        // The second request is refused because Ben is in a club by then.
        Assert.Equal([0, 1], new[] { Join(ben, club), Join(ben, 5) });
        rs_guild_info info = InfoOf(ben, club);
        Assert.Equal(
            ("Night Cues", 2, 20, anna.Serial, "Tonight"),
            (info.guildName, info.memberCount, info.maxMemberCount, info.leaderSerial, info.guildNotice));
        Assert.Equal([anna.Serial, ben.Serial], Members(ben).memberSerials);
        // The newest event comes first, so Ben's joining stands before Anna's founding.
        Assert.Equal(["Ben", "Anna"], History(ben).strParam);
        Assert.Equal(club, anna.Ask<rs_user_info>(new rq_user_info { userSerial = ben.Serial }).guildSerial);
        // 18 bots and the two players fill the 20 seats, so Cleo is turned away from an open club.
        IEnumerable<ClubMember> others = Enumerable.Range(1, 18).Select(static bot => new ClubMember { Player = bot });
        Server.Do(context => context.Clubs.Find(club)!.Members.AddRange(others));
        Assert.Equal(3, Join(Named("Cleo"), club));
    }

    [Fact]
    public void A_part_of_a_name_finds_all_clubs_that_have_it_the_best_first()
    {
        TestGame anna = Rich("Anna");
        Found(anna);
        rs_guildlist all = anna.Ask<rs_guildlist>(new rq_guildlist { count = 50 });
        foreach (string part in (string[])["o", "S", "night cues", "cues", "q0"])
        {
            // The whole list gives the expected order: filtering it by the name has to match the
            // search, without regard to upper and lower case.
            Assert.Equal(
                all.guildSerial.Where((_, place) => all.name[place].Contains(part, StringComparison.OrdinalIgnoreCase)),
                anna.Ask<rs_guild_search_name>(new rq_guild_search_name { name = part }).guildSerial);
        }
    }

    [Fact]
    public void A_refused_club_costs_nothing()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben");
        (string, int)[] cases = [("seven corners", 2), ("QUELLMOORCLUB", 2), ("N", 5), ("Night!", 6), ("Night  Cues", 6)];
        foreach ((string name, int result) in cases)
        {
            List<Message> heard = anna.Ask(Wish(name));
            // The refusal has to be the only message, so no update of the purse came with it.
            Assert.Equal(result, Assert.IsType<rs_create_guild>(Assert.Single(heard)).result);
        }

        // The level is checked before the Gold: Ben gets 3 at first, and 4 once his level is high
        // enough but the price is still missing.
        Assert.Equal(3, ben.Ask<rs_create_guild>(Wish("Night")).result);
        Server.RunCommand("level ben 10");
        Assert.Equal(4, ben.Ask<rs_create_guild>(Wish("Night")).result);
        Assert.Equal(8, anna.Ask<rs_create_guild>(Wish("Night", emblem: 1010)).result);
        // Found insists on success, so this also shows that the refusals above left Anna the price
        // of a club.
        Found(anna);
        Assert.Equal(1, anna.Ask<rs_create_guild>(Wish("Night")).result);
    }

    [Fact]
    public void Only_invited_players_enter_a_closed_club()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben"), cleo = Named("Cleo");
        int club = Found(anna, isOpen: 0);
        Assert.Equal(4, Join(ben, club));
        // The first invitation is granted, the second finds Ben already invited, and Ben himself
        // leads no club.
        Assert.Equal([0, 3, 1], new[] { Invite(anna, ben.Serial), Invite(anna, ben.Serial), Invite(ben, cleo.Serial) });
        // Type 1 lists the clubs that have invited the player.
        Assert.Contains(club, ben.Ask<rs_guildlist>(new rq_guildlist { type = 1, count = 50 }).guildSerial);
        Assert.Equal(0, Join(ben, club));
        // Members can't invite anybody, only their leader can.
        Assert.Equal(1, Invite(ben, cleo.Serial));
        // Bots accept at once. The third has no club yet, the fourth has one.
        Assert.Equal([0, 2, 1], new[] { Invite(anna, 3), Invite(anna, 4), Invite(anna, 999_999) });
        Assert.Equal(3, Members(anna).memberSerials.Count);
    }

    [Fact]
    public void A_leader_has_to_hand_over_before_leaving_and_the_last_member_ends_the_club()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben"), cleo = Named("Cleo");
        int club = Found(anna);
        Join(ben, club);
        Join(cleo, club);
        // In order: a leader with other members can't leave, a plain member can't remove anybody,
        // 999999 is no member, and a leader can't remove herself.
        Assert.Equal([2, 2, 3, 4], new[] { Leave(anna), Remove(ben, cleo), Remove(anna, anna, 999_999), Remove(anna, anna) });
        Assert.Equal(0, Remove(anna, cleo));
        cleo.Listen();
        Assert.Equal(0, Assert.IsType<rs_leave_guild>(cleo.Heard[^1]).result);
        Assert.Equal(1, Leave(cleo));
        // The club is open, but not to somebody whom its leader has just removed.
        Assert.Equal([6, 0, 0, 0], new[] { Join(cleo, club), Invite(anna, cleo.Serial), Join(cleo, club), Remove(anna, cleo) });
        SkipHours(24);
        Assert.Equal([0, 0], new[] { Join(cleo, club), Leave(cleo) });
        Assert.Equal(0, anna.Ask<rs_delegate_master>(new rq_delegate_master { userSerial = ben.Serial }).result);
        // Having handed over, Anna may leave. Ben is then the last member and may leave although
        // he leads, which ends the club, so his second try finds him without one.
        Assert.Equal([0, 0, 1], new[] { Leave(anna), Leave(ben), Leave(ben) });
        Assert.Equal(0, InfoOf(ben, club).guildSerial);
    }

    [Fact]
    public void A_member_who_is_removed_while_away_hears_of_it_at_the_next_login_only()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben");
        Join(ben, Found(anna));
        ben.Disconnect();
        Remove(anna, ben);
        foreach (int news in new[] { 1, 0 })
        {
            // The first login delivers the news that waited and the second must not repeat it.
            // Each round goes on with the client of the new login.
            ben = SignInAgain(ben);
            Assert.Equal(news, ben.Heard.OfType<rs_leave_guild>().Count());
        }
    }

    [Fact]
    public void A_leader_who_deletes_the_account_leaves_the_club_to_another_member()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben");
        int club = Found(anna);
        Join(ben, club);
        anna.Ask(new rq_unregist_account());
        // Ben never asked to lead: the account's end alone passes the club on and takes Anna off
        // the count.
        Assert.Equal((ben.Serial, 1), (InfoOf(ben, club).leaderSerial, InfoOf(ben, club).memberCount));
    }

    [Fact]
    public void Checking_in_pays_once_a_day_in_whatever_club()
    {
        TestGame anna = Rich("Anna"), ben = Named("Ben");
        int club = Found(anna);
        // Without a club there is nothing to check in to.
        Assert.Equal(2, CheckIn(ben));
        Assert.Equal([0, 1], new[] { CheckIn(anna), CheckIn(anna) });
        Leave(anna);
        Join(anna, 5);
        // The day's check-in belongs to the player and not to the club, so changing clubs doesn't
        // bring a second one.
        Assert.Equal(1, CheckIn(anna));
        SkipHours(24);
        // Lets the client take in what the new day sent, so that the update of the purse is the
        // first message after the check-in.
        anna.Ask(new rq_alive());
        List<Message> heard = anna.Ask(new rq_donate_guild());
        Assert.Equal((100, 10), (Assert.IsType<rs_donate_guild>(heard[^1]).gainGold, ((rs_donate_guild)heard[^1]).gainGuildPoint));
        Assert.IsType<rs_user_update>(heard[0]);
        rs_guild_member_list members = Members(anna);
        // Anna has checked in twice, but the 10 points from her former club don't count here.
        Assert.Equal((10, 0), (members.totalScores[^1], members.donateCheck[^1]));
    }

    [Fact]
    public void Points_bring_levels_seats_and_a_rank_for_the_week()
    {
        TestGame anna = Rich("Anna");
        int club = Found(anna);
        Server.RunCommand("clubpoints anna 500");
        Server.RunCommand("clubbonus anna");
        // The bonus doubles the usual 10 points. With the 500 from the command that makes 520,
        // enough for level 2 and 25 seats instead of 20.
        Assert.Equal(20, anna.Ask<rs_donate_guild>(new rq_donate_guild()).gainGuildPoint);
        rs_guild_info info = InfoOf(anna, club);
        Assert.Equal((2, 25, 520), (info.guildLevel, info.maxMemberCount, info.totalScore));
        SkipHours(24 * 7);
        rs_guild_history history = History(anna);
        Assert.Equal([7, 5, 1], history.historyType);
        // The 40 clubs that are there from the start and this one make 41 possible ranks.
        Assert.True(history.intParam[0] is > 0 and <= 41);
        // A new week clears the weekly points only, the total stays.
        Assert.Equal((520, 0), (Members(anna).totalScores[0], Members(anna).weeklyScores[0]));
    }

    [Fact]
    public void A_clubs_history_is_in_order_after_weeks_without_any_player()
    {
        TestGame anna = Named("Anna");
        Server.RunCommand("joinclub anna Seven Corners");
        // Nobody asks for anything in these 40 days, so the events of several weeks have to be
        // made up for and still be put in order of time.
        SkipHours(24 * 40);
        Assert.Equal(History(anna).historyDate.OrderDescending(), History(anna).historyDate);
    }

    /// <summary>With many clubs, the server begins their week in steps.</summary>
    [Fact]
    public void Each_club_gets_one_rank_for_the_week_though_the_server_ends_in_between()
    {
        const int Clubs = 200, FirstBot = 2_000_000_000;
        Server.Do(static context =>
        {
            // Points run from 10 to 500 and start again after 50 clubs, so four clubs share each
            // score. Clubs with equal points still need different ranks.
            for (int place = 0; place < Clubs; place++)
                context.Clubs.Found($"Club {place}", context.PlayerOf(FirstBot + place)).Earn(FirstBot + place, 10 * (1 + (place % 50)));
        });
        TestGame anna = Named("Anna");
        SkipHours(24 * 7);
        for (int start = 0; start < 3; start++)
        {
            if (start > 0) Restart();
            // With the 40 clubs from the start there are 240, so a page that starts after 195
            // holds ranks 196 to 240, even while the week's change is only partly done.
            rs_guildlist clubs = SignInAgain(anna).Ask<rs_guildlist>(new rq_guildlist { start = 195, count = 50 });
            Assert.Equal(Enumerable.Range(196, 45), clubs.totalRank);
            Assert.Equal(clubs.totalScore.OrderDescending(), clubs.totalScore);
        }

        // Time for the remaining steps to finish before the histories are read.
        PassSeconds(70);
        List<ClubEvent> events = [];
        Server.Do(context => events.AddRange(context.Clubs.Ranked(0, int.MaxValue).SelectMany(club => context.Get<Club>(club).History)));
        // Each rank from 1 to 240 has to occur once over all histories. A club skipped by a
        // restart would leave a gap, and one ranked twice would add a number.
        Assert.Equal(
            Enumerable.Range(1, Clubs + 40),
            events.Where(static one => one.Kind == ClubEventKind.WeekRank).Select(static one => one.Number).Order());
    }

    [Fact]
    public void A_new_name_is_paid_for_and_belongs_to_one_club()
    {
        TestGame anna = Rich("Anna");
        int club = Found(anna);
        // The club's own name is accepted without pay, a taken one gives 3, a wrong character 4,
        // and a free name without enough Diamonds 5.
        Assert.Equal([0, 3, 4, 5], new[] { "Night Cues", "Seven Corners", "Night!", "Late Rails" }.Select(Rename));
        Server.RunCommand($"money anna diamond {NamePrice}");
        Assert.Equal(0, Rename("Late Rails"));
        // One renaming is in the history, so saving the same name before left no event.
        Assert.Equal([6, 1], History(anna).historyType);
        Assert.Equal("Late Rails", InfoOf(anna, club).guildName);

        int Rename(string name) => anna.Ask<rs_guild_change_info>(
            new rq_guild_change_info { name = name, desc = "Hello", notice = "Tonight", isAutoJoin = 1 }).result;
    }

    [Fact]
    public void A_club_gets_no_endless_texts_and_no_emblem_that_clients_cant_show()
    {
        string longest = new('a', 200);
        TestGame anna = Rich("Anna");
        Found(anna);
        // 200 letters are the most for either text, and 201 in one of them refuse the whole
        // request. The name stays the same, so no price interferes.
        Assert.Equal([0, 6, 6], new[] { Describe(longest, longest), Describe(longest + "a", ""), Describe("", longest + "a") });
        // Enough for one emblem. The same one costs nothing again.
        Server.RunCommand("money anna diamond 20");
        // 1000 and 1010 lie just outside the allowed emblems. 1009 is paid for once, and after
        // that the Diamonds don't reach for 1008.
        Assert.Equal([4, 4, 0, 0, 3], new[] { 1000, 1010, 1009, 1009, 1008 }.Select(emblem =>
            anna.Ask<rs_guild_change_emblem>(new rq_guild_change_emblem { emblem = emblem }).result));

        int Describe(string description, string notice) => anna.Ask<rs_guild_change_info>(
            new rq_guild_change_info { name = "Night Cues", desc = description, notice = notice }).result;
    }

    [Fact]
    public void Refreshing_the_recommended_clubs_brings_others_until_all_were_there()
    {
        TestGame anna = Named("Anna");
        HashSet<int> seen = [];
        rs_guildlist list = Recommend(0);
        // Goes on until a list begins with the same club as the first one. Round 0 has to be let
        // through, because there the list still is the first one.
        for (int first = list.guildSerial[0], round = 0; round == 0 || list.guildSerial[0] != first; round++)
        {
            Assert.All(list.guildSerial, club => Assert.True(seen.Add(club)));
            // The last rank shown is where the next list starts, so no club may come twice before
            // the round is complete.
            list = Recommend(list.totalRank[^1]);
        }

        Assert.True(seen.Count > 20);

        // The count moves along with the start: 0 and 49 at first, and 20 and 69 after rank 20.
        rs_guildlist Recommend(int after) => anna.Ask<rs_guildlist>(new rq_guildlist { type = 2, start = after, count = after + 49 });
    }

    [Fact]
    public void Every_made_up_member_is_in_one_club_and_the_profile_names_it()
    {
        const int Clubs = 40;
        TestGame anna = Named("Anna");
        HashSet<long> seen = [anna.Serial];
        for (int club = 1; club <= Clubs; club++)
        {
            // Some clubs only take players whom they have invited.
            if (Join(anna, club) != 0) continue;
            foreach (long member in Members(anna).memberSerials.Where(member => member != anna.Serial))
            {
                // Add returns false for a serial seen before, so a bot that sits in two clubs
                // fails here.
                Assert.True(seen.Add(member));
                Assert.Equal(club, anna.Ask<rs_user_info>(new rq_user_info { userSerial = member }).guildSerial);
            }

            // A player can be in only one club, so without leaving, the next Join would be refused
            // and its members skipped.
            Leave(anna);
        }

        Assert.True(seen.Count > Clubs);
    }

    static int Join(TestGame game, int club) => game.Ask<rs_join_guild>(new rq_join_guild { guildSerial = club }).result;

    static int Leave(TestGame game) => game.Ask<rs_leave_guild>(new rq_leave_guild()).result;

    static int Invite(TestGame game, long player) => game.Ask<rs_guild_invite>(new rq_guild_invite { userSerial = player }).result;

    /// <summary>
    /// The serial, if given, replaces the member, so a test can name somebody who is not in the
    /// club.
    /// </summary>
    static int Remove(TestGame game, TestGame member, long? serial = null) =>
        game.Ask<rs_kick_guild_member>(new rq_kick_guild_member { userSerial = serial ?? member.Serial }).result;

    static int CheckIn(TestGame game) => game.Ask<rs_donate_guild>(new rq_donate_guild()).result;

    static rs_guild_info InfoOf(TestGame game, int club) => game.Ask<rs_guild_info>(new rq_guild_info { guildSerial = club });

    static rs_guild_member_list Members(TestGame game) => game.Ask<rs_guild_member_list>(new rq_guild_members());

    static rs_guild_history History(TestGame game) => game.Ask<rs_guild_history>(new rq_guild_history());

    static rq_create_guild Wish(string name, int emblem = 1004, byte isOpen = 1) =>
        new() { name = name, desc = "Hello", notice = "Tonight", emblem = emblem, location = 69, isAutoJoin = isOpen };

    static int Found(TestGame game, byte isOpen = 1)
    {
        rs_create_guild answer = game.Ask<rs_create_guild>(Wish("Night Cues", isOpen: isOpen));
        Assert.Equal(0, answer.result);
        return answer.guildSerial;
    }

    TestGame Named(string name)
    {
        // Commands find players by nickname, so a client needs one before a test can give it Gold
        // or a level.
        TestGame game = SignIn(name);
        game.Ask(new rq_create_nickname { nickName = name });
        return game;
    }

    TestGame Rich(string name)
    {
        TestGame game = Named(name);
        Server.RunCommand($"money {name} gold {Price}");
        Server.RunCommand($"level {name} 10");
        // Takes in what the commands sent, so that it isn't mistaken for a part of the next
        // answer.
        game.Listen();
        return game;
    }
}
