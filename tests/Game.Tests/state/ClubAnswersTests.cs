/*
 * Checks how answers about clubs are told apart, as they carry a serial but not who asked. The
 * constructor listens to four events and writes them to one log, so the tests can compare both the
 * receiver and the order. Which event is raised depends on the player's own club, the club last
 * asked for and the first answer after a login. Other tests check the member list, which is built
 * from pages, and the trophies of clubs and rooms.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>The server's answers about clubs don't say which menu has asked.</summary>
public sealed class ClubAnswersTests : StateTest
{
    readonly List<string> heard = [];

    public ClubAnswersTests()
    {
        ReferenceManager.GuildData += club => heard.Add($"own {club.guildSerial}");
        ReferenceManager.SelGuildData += club => heard.Add($"selected {club.guildSerial}");
        ReferenceManager.OtherGuildData += club => heard.Add($"other {club.guildSerial}");
        // This event brings no club along, so the model's otherClub has to be set before it is
        // raised.
        ReferenceManager.OpenClubRBClubInfoPopup += () => heard.Add($"battle {ClubRoomBattleModel.Instant.otherClub.guildSerial}");
    }

    [Fact]
    public void Each_answer_about_a_club_reaches_the_menu_that_waits_for_it()
    {
        // Club 20 is asked for first, yet the answer about club 10 counts as the player's own
        // because it is the first after the login. The request for 20 stays open until its answer
        // comes.
        State.AskSelectedClub(20);
        Hear(Club(10));
        Assert.Equal((10, "Club 10"), (Account.guildSerial, Account.guildName));
        Hear(Club(20));
        State.othersClub = 30;
        Hear(Club(10), Club(30));
        // Ends the wait for another player's club, so that club 40 can go to the battle menu
        // alone.
        State.othersClub = 0;
        ClubRoomBattleModel.Instant.RequestClub(40);
        Hear(Club(40));
        // Nobody waits for club 50, so it leaves no entry and must not replace the player's own
        // club 10.
        Hear(Club(50), Club(10));
        Assert.Equal(["own 10", "selected 20", "own 10", "other 30", "battle 40", "own 10"], heard);
        Assert.Equal("Club 10", MyClubMenuModel.Instant.MyClubData.Name);
    }

    [Fact]
    public void Of_several_clubs_picked_in_a_row_only_the_last_is_shown()
    {
        // Serial 0 means that the player has no club. This uses up the first answer after the
        // login, so the following ones are matched by their serials; its entry is cleared from the
        // log.
        Hear(Club(0));
        heard.Clear();
        State.AskSelectedClub(20);
        State.AskSelectedClub(21);
        Assert.Equal([nameof(rq_guild_info), nameof(rq_guild_info)], Asked());
        // Both requests were sent, but picking 21 replaced 20. So the answer about 20 is dropped,
        // and 22 was never asked for.
        Hear(Club(20), Club(21), Club(22));
        Assert.Equal(["selected 21"], heard);
        // The player joins club 21 while the request about club 23 is on its way.
        State.AskSelectedClub(23);
        // Joining makes 21 the player's own club, so its answer changes receiver, while the
        // request for 23 stays open.
        Hear(new rs_join_guild { guildSerial = 21 }, Club(21), Club(23));
        Assert.Equal(["selected 21", "own 21", "selected 23"], heard);
    }

    [Fact]
    public void The_first_answer_about_a_club_after_a_login_is_about_the_players_own()
    {
        Hear(Club(10));
        // This request is still open at the next login and must not claim the first answer after
        // it. That answer has serial 0, so the old club 10 has to go as well.
        State.AskSelectedClub(20);
        SignIn(Me);
        Hear(Club(0));
        Assert.Equal(0, Account.guildSerial);
    }

    [Fact]
    public void Each_club_member_is_listed_once_and_in_order_even_if_pages_overlap()
    {
        Hear(new rs_guild_info { guildSerial = 10, leaderSerial = 3 });
        for (int time = 0; time < 2; time++)
        {
            // Member 5 is on both pages and is listed once. The player comes first, then leader 3,
            // then the others with the higher weekly score first. The second round shows that a
            // repeated list replaces the first instead of adding to it.
            Hear(Members(0, [5, 3, 4]), Members(1, [Me, 5]), new rs_guild_member_list_end());
            Assert.Equal([Me, 3, 5, 4], MyClubMenuModel.Instant.MyClubMembers.Select(member => member.UserSerial));
        }
    }

    [Fact]
    public void The_leader_is_listed_first_and_old_members_stay_until_the_new_list_is_complete()
    {
        MyClubMenuModel model = MyClubMenuModel.Instant;
        Hear(new rs_guild_info { guildSerial = 10, leaderSerial = Me });
        // The last page has no end message after it, so member 6 stays out of both lists.
        Hear(Members(0, [5, Me, 4]), new rs_guild_member_list_end(), Members(0, [6]));
        Assert.Equal([Me, 5, 4], model.MyClubMembers.Select(member => member.UserSerial));
        Assert.Equal([Me, 5, 4], model.ClubManagementMembers.Select(member => member.UserSerial));
        Assert.True(model.IsLeader);
        Hear(new rs_leave_guild());
        Assert.False(model.IsLeader);
    }

    [Fact]
    public void Won_trophies_come_first_and_the_dearest_rooms_fill_up()
    {
        // The rooms cost 0, 100, 200 and 300. A trophy's tens give its group and its ones the
        // order in the group, so 11 and 12 are both in group 1.
        BS_GAMETABLE[] rooms =
        [
            .. new[] { 11, 12, 21, 31 }.Select((trophy, place) =>
                new BS_GAMETABLE { index = place + 1, trophy_index = trophy, game_RoomEntranceMoney = 100 * place }),
        ];
        Document.Instant.Table.Put(rooms);
        Document.Instant.Table.Put(
        [
            .. rooms.Select(room =>
                new BS_TROPHY { index = room.trophy_index, groupIndex = room.trophy_index / 10, groupOrder = room.trophy_index % 10 }),
        ]);
        List<int> indexes = [1, 2, 3, 4], none = [0, 0, 0, 0];
        Hear(new rs_stage_list
        {
            stageIndex = indexes,
            guildSerial = none,
            guildName = ["", "", "", ""],
            guildEmblem = none,
            guildLocation = none,
            userCount = none,
        });
        // Trophy 99 has no row in the table. Its five wins are left out, so the total is 1 + 3 =
        // 4.
        Hear(new rs_guild_info { guildSerial = 10, trophyIndex = [21, 12, 99], trophyCount = [1, 3, 5] });
        ClubTrophies trophies = MyClubMenuModel.Instant.MyClubData.Trophies;
        Assert.Equal(4, trophies.TrophyTotalCount);
        // Won trophies come first, by count. The free places go to the dearest rooms with a count
        // of 0: 31 for 300, then 21 for 200, even though 21 is already among the won ones.
        Assert.Equal([(12, 3), (21, 1), (31, 0), (21, 0)], trophies.trophy_best.Select(trophy => (trophy.table.index, trophy.count)));
        // The list of a group includes trophies that haven't been won, in the order within the
        // group.
        Assert.Equal([(11, 0), (12, 3)], trophies.trophy_8ball.Select(trophy => (trophy.table.index, trophy.count)));
    }

    [Fact]
    public void A_room_without_a_club_belongs_to_the_house()
    {
        Document.Instant.Table.Put(new BS_GAMETABLE { index = 1, trophy_index = 11 }, new BS_GAMETABLE { index = 2, trophy_index = 12 });
        Document.Instant.Table.Put(new BS_TROPHY { index = 11, groupIndex = 1 }, new BS_TROPHY { index = 12, groupIndex = 1 });
        Hear(new rs_stage_list
        {
            stageIndex = [1, 2],
            guildSerial = [0, 7],
            guildName = ["", "Seven"],
            guildEmblem = [0, 4],
            guildLocation = [0, 0],
            userCount = [0, 0],
        });
        ClubRoomBattleModel model = ClubRoomBattleModel.Instant;
        Hear(new rs_stage_guild_info { stageIndex = 1 });
        // The answer has no club, name or trophies, so all that is checked here comes from the
        // game itself.
        Assert.Equal(("QuellmoorClub", 198), (model.currClub.guildName, model.currClub.Trophies.TrophyTotalCount));
        // Trophy 99 is unknown and is dropped, while trophy 11 is listed with 0 although the
        // answer doesn't mention it.
        Hear(new rs_stage_guild_info { stageIndex = 2, guildSerial = 7, trophyIndex = [12, 99], trophyCount = [3, 5] });
        Assert.Equal([0, 3], model.currClub.Trophies.trophy_8ball.Select(trophy => trophy.count));
    }

    static rs_guild_info Club(int serial) => new() { guildSerial = serial, guildName = $"Club {serial}" };

    /// <summary>
    /// All lists are read by the same row, so each needs one entry per serial. The weekly score
    /// equals the serial, which makes the expected order easy to read from the serials.
    /// </summary>
    static rs_guild_member_list Members(int page, List<long> serials) => new()
    {
        pageIndex = page,
        memberSerials = serials,
        memberNames = [.. serials.Select(_ => "")],
        memberProfiles = [.. serials.Select(_ => "")],
        memberGrades = Ones(serials),
        memberLevels = Ones(serials),
        memberLocations = Ones(serials),
        memberLogins = [.. serials.Select(_ => (byte)1)],
        loginElapseDate = [.. serials],
        totalScores = Ones(serials),
        weeklyScores = [.. serials.Select(serial => (int)serial)],
        donateCheck = [.. serials.Select(_ => (byte)0)],
    };

    /// <summary>
    /// Makes a new list at each call, so that the columns of a page don't share one.
    /// </summary>
    static List<int> Ones(List<long> rows) => [.. rows.Select(_ => 1)];
}
