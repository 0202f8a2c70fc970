/*
 * Plays the server's answers about the club battle into the running game and checks what the
 * player then sees. The constructor opens the home place and puts the player into club 7 before
 * each test case. A test sends a request through ClubRoomBattleModel, raises the answer itself on
 * the session's NetworkEvent, and lets time pass through the hand until the labels are there.
 * Ranking builds the answer that lists the clubs of one room.
 */
namespace Felthaven.Game.Tests.Clubs;

public sealed class ClubBattleTests : GameTest
{
    const int Own = 7, Room = 1105;

    readonly Hand hand = new();

    public ClubBattleTests()
    {
        OpenPlace("home");
        hand.Run(1);
        NetData.Instant.AccountProfile.account.guildSerial = Own;
    }

    static NetworkEvent Server => NetworkSession.Instant.NetworkEvent;

    [Fact]
    public void The_menu_shows_who_holds_the_rooms_and_who_is_ahead_in_the_chosen_one()
    {
        ClubRoomBattleModel.Instant.RequestRooms();
        Server.Call_rs_guild_stage_list(new rs_guild_stage_list
        {
            roundID = 12,
            stageIndex = [1101, 1102],
            guildSerial = [8, 0],
            guildEmblem = [1002, 1],
            guildLocation = [0, 224],
            guildName = ["Seven [b]Corners", "whoever"],
            myGuildRank = [3, 0],
            myGuildRankRate = [152, 0],
        });
        // The rate counts tenths of a percent, so 152 appears as 15%.
        hand.Until("the menu is there", () => hand.Sees("3 (15%)"), 2);
        // Brackets in a club's name have to stay visible as text instead of being read as a tag.
        // The second room has guild serial 0, and the name looked for is QuellmoorClub, not the
        // one sent with that room.
        Assert.True(hand.Sees("Seven [b]Corners") && hand.Sees("QuellmoorClub"));
        hand.Press("1101");
        Server.Call_rs_stage_guildlist(Ranking(1101, clubs: 4));
        hand.Until("the clubs are there", () => hand.Sees("Club 4"), 1);
        // This answer is for the pop-up of a room, so the menu keeps its clubs.
        ClubRoomBattleModel.Instant.RequestRoomRankList(1102, RoomBattleMenuState.RANKPOPUP);
        Server.Call_rs_stage_guildlist(Ranking(1102, clubs: 1));
        hand.Run(0.1);
        // Club 4 is only in the first ranking. If the answer with a single club had replaced the
        // list, it would be gone.
        Assert.True(hand.Sees("Club 4"));
    }

    [Theory]
    [InlineData(Own, 22, 880, "22 (88%)")]
    [InlineData(Own, 0, 0, Say.NoRankYet)]
    [InlineData(0, 0, 0, null)]
    public void Each_room_shows_the_rank_of_the_players_own_club_if_there_is_one(int club, int rank, int rate, string? shown)
    {
        // Replaces the constructor's club; 0 stands for a player without one.
        NetData.Instant.AccountProfile.account.guildSerial = club;
        ClubRoomBattleModel.Instant.RequestRooms();
        Server.Call_rs_guild_stage_list(new rs_guild_stage_list
        {
            stageIndex = [1101],
            guildSerial = [0],
            myGuildRank = [rank],
            myGuildRankRate = [rate],
        });
        hand.Until("the menu is there", () => hand.Find("1101") != null, 2);
        Assert.Equal(shown != null, hand.Sees(Say.RankOfYourClub));
        // Gives null both when Place is missing and when it is inactive, which is what the case
        // without a club expects.
        Assert.Equal(shown, Stage.Find("1101")!.Find("Place") is { Active: true } place ? place.Get<Label>()!.Text : null);
    }

    /// <param name="rank">The place of the player's own club.</param>
    /// <param name="rests">Whether the own club's row is shown below the list while the list is at its start.</param>
    [Theory]
    [InlineData(4, false)]
    [InlineData(20, true)]
    public void The_own_club_rests_below_the_ranking_until_its_row_comes_into_view(int rank, bool rests)
    {
        Vector2 low = new(640, 200), high = new(640, 520);
        ClubRoomBattleModel.Instant.RequestRoomClubInfo(Room, RoomBattleMenuState.RANKPOPUP);
        Server.Call_rs_stage_guild_info(new rs_stage_guild_info { stageIndex = Room });
        Server.Call_rs_stage_guildlist(Ranking(Room, clubs: 30, own: rank));
        hand.Run(1);
        hand.Press(Say.Ranking);
        hand.Run(0.5);
        Assert.Equal(rests, IsPinned());
        for (int pull = 0; pull < 3; pull++) hand.Drag(low, high);
        hand.Run(2);
        Assert.False(IsPinned());
        // Five drags back are more than the three before, so the list is at its start again and
        // the first state has to return.
        for (int pull = 0; pull < 5; pull++) hand.Drag(high, low);
        hand.Run(2);
        Assert.Equal(rests, IsPinned());

        // In the list itself the own row is named Club 4 or Club 20, so this name finds only the
        // row that rests below.
        bool IsPinned() => hand.Find("Own club") != null;
    }

    /// <summary>
    /// Gives rank r the serial 100 + r and the score 1000 - r. Only the rank given as own gets
    /// serial 7; with 0 no row does, as ranks begin at 1.
    /// </summary>
    static rs_stage_guildlist Ranking(int room, int clubs, int own = 0)
    {
        int[] ranks = [.. Enumerable.Range(1, clubs)];
        List<int> ones = [.. ranks.Select(static _ => 1)];
        return new()
        {
            stageIndex = room,
            guildSerial = [.. ranks.Select(rank => rank == own ? Own : 100 + rank)],
            name = [.. ranks.Select(static rank => $"Club {rank}")],
            level = ones,
            membercount = ones,
            maxMembercount = ones,
            emblem = ones,
            location = ones,
            stageScore = [.. ranks.Select(static rank => 1000 - rank)],
            stageRank = [.. ranks],
            stageRankRate = ones,
        };
    }
}
