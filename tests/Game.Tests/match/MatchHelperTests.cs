/*
 * Checks what MatchHelper and RoomUtils work out from shared game data: the winning score, the
 * first cue angle, the match state and the game a room offers. The tests write to the shared
 * GlobalGameData, NetData and Document objects, call a static helper and compare its answer. Where
 * a table is needed, Open sets the mode and type first, and balls are placed by writing their r.
 */
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Match;

public sealed class MatchHelperTests : TableTest
{
    [Theory]
    [InlineData(GameMode.Mode3Cushion, MatchType.Exercise, 10)]
    [InlineData(GameMode.Mode8Ball, MatchType.Exercise, 0)]
    [InlineData(GameMode.Mode3Cushion, MatchType.ClubRace, 10)]
    [InlineData(GameMode.Mode9Ball, MatchType.Race, 9)]
    [InlineData(GameMode.Mode3Cushion, MatchType.OneVSOne, 25)]
    public void Points_to_win_depend_on_what_is_played(GameMode mode, MatchType type, int goal)
    {
        // The room's target of 25 is in place for each case, but only one against one expects it.
        // Exercise, race and club race expect 10, 0 or 9 in spite of it.
        Open(mode, type);
        Document.Instant.Table.Put(new BS_GAMETABLE { index = 2101, game_TargetScore = 25 });
        GlobalGameData.Instant.CurrentRoomIndex = 2101;
        Assert.Equal(goal, MatchHelper.GetGoalScore());
    }

    [Fact]
    public void Champions_play_by_the_rule_that_the_server_chose()
    {
        NetData.Instant.champMatchInfo = new ChampionMatchInfo
        {
            gameRoomRule1 = BS_DATA.EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL_END,
            targetScore = 7,
        };
        Open(GameMode.Mode3Cushion);
        Assert.Equal(7, MatchHelper.GetGoalScore());
        // The rule's name mentions both betting and the outside rail, yet only the betting check
        // may answer true.
        Assert.Equal((true, false), (MatchHelper.Is3CushionBettingRule(), MatchHelper.is3CushionOutsideRailScore()));
    }

    /// <summary>
    /// Ball 1 lies towards positive x, which is angle -90, and ball 2 towards negative y, which is
    /// 180. At equal distances, 0.4 each, ball 2 is chosen.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.3, 1)]
    [InlineData(0.3, 0.5, 2)]
    [InlineData(0.4, 0.4, 2)]
    public void At_carom_the_cue_first_points_at_the_farther_ball(double toOther, double toRed, int expected)
    {
        Open(GameMode.Mode3Cushion, MatchType.Exercise);
        Table.GetBall(0)!.r = default;
        Table.GetBall(1)!.r = new(toOther, 0, 0);
        Table.GetBall(2)!.r = new(0, -toRed, 0);
        Assert.InRange(MatchHelper.GetBestCueAngle(), (expected == 1 ? -90 : 180) - 1.001, (expected == 1 ? -90 : 180) + 0.901);
    }

    [Fact]
    public void The_shooters_layout_counts_on_the_other_table_only()
    {
        NetData.Instant.AccountProfile.account.serialID = 5;
        Open(GameMode.Mode3Cushion);
        MatchHelper.ChangeMatchState(MatchState.ShotResultWait);
        // The account's serial is 5. A result that carries 6 must leave the state alone, and only
        // the one that carries 5 ends the wait.
        MatchHelper.Network_rs_pvp_shot_result_b(new rs_pvp_shot_result_b { userSerial = 6 });
        Assert.Equal(MatchState.ShotResultWait, MatchHelper.GetMatchState());
        MatchHelper.Network_rs_pvp_shot_result_b(new rs_pvp_shot_result_b { userSerial = 5 });
        Assert.Equal(MatchState.TurnWait, MatchHelper.GetMatchState());
    }

    [Theory]
    [InlineData(22, 7, 4, GameMode.Mode3Cushion, MatchType.Race)]
    [InlineData(21, 15, 1, GameMode.Mode4Ball, MatchType.OneVSOne)]
    [InlineData(31, 20, 2, GameMode.Mode9Ball, MatchType.AllIn)]
    [InlineData(-1, 1, 1, GameMode.Mode8Ball, MatchType.Tournament)]
    public void A_room_decides_what_is_played(int kind, int rule, int prize, GameMode mode, MatchType type)
    {
        // This is set beforehand for the case with kind -1, which must still be a tournament
        // afterwards. The other cases must replace it.
        GlobalGameData.Instant.matchType = MatchType.Tournament;
        Document.Instant.Table.Put(new BS_GAMETABLE
        {
            index = 2201,
            game_RoomType = (BS_DATA.EGAME_ROOM_TYPE)kind,
            game_RoomRule1 = (BS_DATA.EGAME_ROOM_RULE1)rule,
            game_RoomPrizeRule = (BS_DATA.EGAME_ROOM_PRIZERULE)prize,
        });
        RoomUtils.SetGameInfo(2201);
        Assert.Equal((mode, type), (GlobalGameData.Instant.gameMode, GlobalGameData.Instant.matchType));
        Assert.Equal(2201, Matching1v1Model.Instant.RoomNumber);
        // The test puts no room 10000 in the table, so this call must leave the current room at
        // 2201.
        RoomUtils.SetGameInfo(10_000);
        Assert.Equal(2201, GlobalGameData.Instant.CurrentRoomIndex);
    }
}
