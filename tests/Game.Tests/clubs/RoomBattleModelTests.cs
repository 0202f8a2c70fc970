/*
 * Feeds ClubRoomBattleModel with server messages and small tables and reads its results directly,
 * without any interface. The tests cover the season's notices, the choice of a club's best room,
 * the prizes of a round and the end of an open question. Table rows have to be in place before the
 * message or call that looks them up.
 */
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Clubs;

public sealed class RoomBattleModelTests : StateTest
{
    const string Notice = "RoomBattleNotice";

    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    /// <param name="owed">Whether the notice of the season's end is still due, as the game has stored it; null for a new player.</param>
    /// <param name="result">0 in the first answer after a season has ended.</param>
    /// <param name="left">Seconds left in the season; 0 if the server hasn't sent them yet.</param>
    /// <param name="shown">Whether the lobby shows a notice now.</param>
    /// <param name="stillOwed">Whether the notice of the season's end is due after that.</param>
    [Theory]
    [InlineData(null, 1, 300_000, false, true)]
    [InlineData(null, 1, 200_000, true, false)]
    [InlineData(null, 1, 0, true, false)]
    [InlineData(true, 1, 200_000, true, false)]
    [InlineData(false, 1, 200_000, false, false)]
    [InlineData(false, 0, 500_000, true, true)]
    public void The_lobby_announces_a_season_at_its_beginning_and_once_near_its_end(
        bool? owed, sbyte result, long left, bool shown, bool stillOwed)
    {
        // A new player has no stored value, which isn't the same as false: with 200,000 seconds
        // left, the missing value shows the notice and false doesn't.
        if (owed is { } known) PrefsX.SetBool(Notice, known);
        // The time has to be known before the result is heard. With 300,000 seconds left the
        // notice waits, with 200,000 it is shown, and without any time it is shown as well.
        if (left > 0) Hear(new rs_update_timer { type = 2, time = left });
        Hear(new rs_gd_confirm_stage_result { result = result });
        // Result 0 shows the notice of the beginning and makes the one of the end due again, even
        // if it was already done.
        Assert.Equal((shown, stillOwed), (Model.newSeasonNotice, PrefsX.GetBool(Notice)));
    }

    [Fact]
    public void A_clubs_best_room_is_the_dearest_that_it_holds()
    {
        Document.Instant.Table.Put(
            Room(1, 200), Room(2, 100), Room(3, 500), Room(4, 500), Room(5, 900),
            new BS_GAMETABLE { index = 6, game_RoomEntranceMoney = 2000 });
        Document.Instant.Table.Put(new BS_TROPHY { index = 1 });
        List<int> none = [0, 0, 0, 0, 0];
        Hear(new rs_stage_list
        {
            stageIndex = [2, 3, 4, 5, 6],
            guildSerial = [7, 7, 7, 8, 7],
            guildName = ["", "", "", "", ""],
            guildEmblem = none,
            guildLocation = none,
            userCount = none,
        });
        // Club 7 holds rooms 2, 3, 4 and 6. Room 6 costs the most but has neither name nor trophy
        // and is passed over; rooms 3 and 4 both cost 500, and the first wins.
        Assert.Equal("Room 3 62004033 2", BestRoom(7));
        Assert.Equal("Room 5", BestRoom(8));
        // Club 9 holds no room and still gets a name: Room 1, although Room 2 is cheaper.
        Assert.Equal("Room 1", BestRoom(9));

        static BS_GAMETABLE Room(int index, int fee) =>
            new() { index = index, game_RoomName = $"Room {index}", game_RoomEntranceMoney = fee, trophy_index = 1 };

        string BestRoom(int club)
        {
            // Hearing this answer makes the club the model's currClub.
            Hear(new rs_stage_guild_info { stageIndex = 1, guildSerial = club });
            return Model.BestRoomOf(Model.currClub);
        }
    }

    [Fact]
    public void Prizes_change_from_season_to_season_and_a_room_without_any_has_none()
    {
        int[,] kinds = new int[5, 5];
        for (int rank = 0; rank < 5; rank++)
        {
            // The tens give the rank and the ones the round, so a wrong row or column shows in the
            // number.
            for (int round = 0; round < 5; round++) kinds[rank, round] = rank * 10 + round;
        }

        Document.Instant.Table.Put(new BS_GUILD_STAGE_REWARD { index = 3, reward_Index = kinds });
        Document.Instant.Table.Put(new BS_GAMETABLE { index = 1, league_reward_index = 3 }, new BS_GAMETABLE { index = 2 });
        Model.UpdateRoomBattleReward(new RoomGuildData { roundID = 12, stageIndex = 1 });
        // Five rounds repeat: 12 leaves 2 when divided by 5, so column 2 is read for each rank.
        Assert.Equal([2, 12, 22, 32, 42], Model.rewardData.Select(static reward => reward.reward_Index));
        Model.UpdateRoomBattleReward(new RoomGuildData { roundID = 12, stageIndex = 2 });
        // The prizes of the first room mustn't remain when the second has none.
        Assert.Empty(Model.rewardData);
    }

    [Fact]
    public void The_answer_that_a_club_no_longer_exists_ends_the_question_about_it()
    {
        Hear(new rs_guild_info { guildSerial = 10 });
        Model.RequestClub(20);
        // This answer carries serial 0 instead of 20, and still has to close the question about
        // club 20.
        Hear(new rs_guild_info());
        Assert.Equal(0, NetworkSession.Instant.OpenCalls.Count);
    }
}
