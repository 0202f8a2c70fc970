/*
 * Plays the messages of a match in the order a client may meet them and checks the shared State
 * they leave. The tests cover a series against one opponent, a return to a running match, cups and
 * races, and lucky gauges. Several put values into State by hand first, so that it shows which
 * ones the next message keeps and which it resets.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>The server's messages before, during and after a match.</summary>
public sealed class MatchAnswersTests : StateTest
{
    const int Room = 1101, DearRoom = 1102;

    /// <summary>
    /// xUnit makes a new instance for each test, so the rooms and the current room are set again
    /// every time.
    /// </summary>
    public MatchAnswersTests()
    {
        Document.Instant.Table.Put(
            new BS_GAMETABLE { index = Room, game_RoomPrizeGold = 190 }, new BS_GAMETABLE { index = DearRoom, game_RoomPrizeGold = 950 });
        GlobalGameData.Instant.CurrentRoomIndex = Room;
    }

    [Fact]
    public void A_series_goes_on_with_its_table_money_and_another_opponent_begins_anew()
    {
        // The coin of 700 in Match differs from havingMoney, so the 5000 below can only come from
        // the entry fee message. Character index 0 means an empty place and is left out.
        Hear(
            new rs_pvp_entry_fee { entryFee = 100, havingMoney = 5000 },
            Match(Other),
            new rs_pvp_char_info { userSerial = Other, charIndex = [3, 0], charLevel = [2, 5], charGrade = [1, 1] });
        Assert.Equal(("190", 5000L), (State.MatchPrizeMoney, State.AccountProfile.money.MatchHavingCoin));
        // Values that no message would give, to tell what survives the next match. With the same
        // opponent the table money 40 and the prize "230" stay, while takeMyMoney falls back to 0.
        State.matchInfo.cushion3TableMoney = 40;
        State.MatchPlayer.takeMyMoney = 60;
        State.MatchPrizeMoney = "230";

        Hear(new rs_pvp_leave { userSerial = Other }, Match(Other));
        Assert.Equal(
            (40L, 0L, "230", false),
            (State.matchInfo.cushion3TableMoney, State.MatchPlayer.takeMyMoney, State.MatchPrizeMoney, State.OpponentLeft));
        Assert.Equal([new MatchCharacter(3, 2)], State.MatchPlayer.Characters);

        // A new opponent clears table money, forfeit prize, rematch wish and characters. The prize
        // follows the room in the message, 950, and not the room that was current.
        Hear(new rs_pvp_forfeit { prize = 7 }, new rs_pvp_reentry { userSerial = Other }, Match(3003, DearRoom));
        Assert.Equal((0L, "950"), (State.matchInfo.cushion3TableMoney, State.MatchPrizeMoney));
        Assert.Equal((null, false), (State.matchInfo.forfeitPrize, State.MatchPlayer.WantsRematch));
        Assert.Empty(State.MatchPlayer.Characters);
    }

    [Fact]
    public void A_match_that_goes_on_is_restored_and_a_match_that_is_over_changes_nothing()
    {
        rs_pvp_rejoin_match match = new()
        {
            userSerial = Other,
            grade = 0x1234,
            myWinCnt = 2,
            otherWinCnt = 1,
            lastWinnerSerial = Other,
            turnPlayer = Me,
            entryFee = 100,
            myCard = [1, 2],
            comboPocket = [4, 5],
            comboRewardIndex = [9],
        };
        // The match itself is dropped while no running match in a known room has been announced.
        // Stage 0 and stage 10000 name no such room.
        Hear(match, new rs_pvp_rejoinable_match(), new rs_pvp_rejoinable_match { stageIndex = 10000 });
        Assert.Null(State.matchRejoin);
        Assert.Equal(0, State.MatchPlayer.serialID);

        Hear(new rs_pvp_rejoinable_match { stageIndex = Room });
        Assert.Contains(nameof(rq_pvp_rejoin_match), Asked());
        // The same message is accepted now, because the client has asked for it. The shot that
        // follows is kept with the rejoin data.
        Hear(match, new rs_pvp_shot_b { userSerial = Other });
        Assert.Equal((Me, Other), (State.matchRejoin!.turnPlayer, State.matchRejoin.shotProtocol!.userSerial));
        // Only the low byte of the grade is used: 0x1234 becomes 0x34.
        Assert.Equal(
            (2, 1, Other, 0x34), (State.myMatchScore, State.opponentMatchScore, State.matchInfo.lastWinnerSerial, State.MatchPlayer.grade));
        // There are two pockets but one reward, so only the complete pair 4 and 9 is kept.
        Assert.Equal([new MatchHoleBonusInfo(4, 9)], State.MatchHoleBonus);

        Assert.Equal([1, 2], State.MatchCardInfo!.MyRemain);
        Hear(new rs_pvp_card_list { myRemainCard = [2] });
        Assert.Equal([2], State.MatchCardInfo.MyRemain);
    }

    [Fact]
    public void A_player_in_a_later_cup_round_has_won_the_round_before_and_unknown_players_are_ignored()
    {
        GlobalGameData.Instant.matchType = MatchType.Tournament;
        long[] players = [1, 2, 3, 4, 5, 6, 7, 8];
        Hear(new rs_group_match_user_info
        {
            userSerial = [.. players],
            nickname = [.. players.Select(player => $"P{player}")],
            profile = [.. players.Select(_ => "")],
            grade = [.. players.Select(_ => 1)],
            lv = [.. players.Select(_ => 1)],
        });
        // The first four matches are the opening round. Player 4 stands in the fifth match, so he
        // must have won the second one against 3, though the message names no winner. Player 99
        // isn't in the group and leaves his place empty.
        Hear(new rs_tournament_match_info
        {
            matchState = [3, 3, 3, 3, 1, 0, 0],
            userSerial1 = [1, 3, 5, 7, 4, 0, 0],
            userSerial2 = [2, 4, 6, 8, 99, 0, 0],
        });
        Assert.Equal([0, 4, 0, 0, 0, 0, 0], State.TournamentInfo.Select(match => match.winnerSerial));
        Assert.Null(State.TournamentInfo[4].Player2);

        GlobalGameData.Instant.matchType = MatchType.Race;
        Hear(new rs_race_match_info { userSerial = [2, 99], score = [7, 8] }, new rs_pvp_match_score { userSerial = 3, score = 5 });
        // The winner is counted once and the unknown second is ignored. The cup result goes to the
        // last match, the final.
        Hear(new rs_race_result { winnerSerial = 2, secondSerial = 99 }, new rs_tournament_result { winnerSerial = 4 });
        Assert.Equal([0, 7, 5, 0, 0, 0, 0, 0], State.GroupPlayerInfo.Select(player => player.score));
        Assert.Equal(1, State.GroupPlayerInfo.Sum(player => player.winner));
        Assert.Equal(4, State.TournamentInfo[^1].winnerSerial);
    }

    [Fact]
    public void Of_a_players_lucky_gauges_only_the_last_one_waits()
    {
        // The second gauge replaces the first, and 1999 is stored as 1, cut and not rounded.
        Hear(new rs_pvp_lucky_gauge { userSerial = Me, luckyGauge = 5000 }, new rs_pvp_lucky_gauge { userSerial = Me, luckyGauge = 1999 });
        Assert.Equal([new LuckyGauge(Me, 1)], State.LuckyGaugeLists);
    }

    static rs_pvp_match_info_b Match(long opponent, int room = Room) => new() { userSerial = opponent, stageIndex = room, coin = 700 };
}
