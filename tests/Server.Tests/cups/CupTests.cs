using Felthaven.Server.Money;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Cups;

/// <summary>Eight play, and whoever loses is out. Made-up players fill the places that no person wants.</summary>
public sealed class CupTests : MatchTest
{
    const int TopFloor = 1112, TownCup = 1201, Fee = 1000, Prize = 7600;

    /// <summary>What a game may send between two rounds, or somebody who would like to win twice.</summary>
    static readonly Request[] presses = [new rq_pvp_reentry(), new rq_pvp_start(), new rq_pvp_ready(), new rq_pvp_ready(), new rq_pvp_reentry()];

    [Fact]
    public void Three_rounds_cost_one_fee_and_bring_one_prize_whatever_is_pressed_in_between()
    {
        TableGame anna = Come("Anna's computer");
        long gold = GoldOf(anna);
        Join(anna);
        Assert.Equal(Fee, anna.Last<rs_pvp_entry_fee>().entryFee);
        HashSet<long> opponents = [];
        for (int round = 0; round < 3; round++)
        {
            Assert.Equal(gold - Fee, GoldOf(anna));
            Assert.True(opponents.Add(anna.Last<rs_pvp_match_info_b>().userSerial));
            Win(anna);
            foreach (Request press in presses) anna.Send(press);
            if (round < 2) Sit(anna);
        }

        Assert.Equal(0, anna.Last<rs_pvp_entry_fee>().entryFee);
        Assert.Equal(anna.Serial, anna.Last<rs_tournament_result>().winnerSerial);
        Wait(400, anna);
        Assert.Equal(gold - Fee + Prize, GoldOf(anna));

        // Each round counts like a match, and stands where the profile looks for cups.
        rs_user_info info = anna.Game.Ask<rs_user_info>(new rq_user_info { userSerial = anna.Serial });
        Assert.Equal((0, 3, 3, (long)Prize), (info.playCnt[0], info.playCnt[1], info.winCnt[1], info.wonPrize));
        Server.Do(work => Assert.Equal(3, work.PlayerOf(anna.Serial).Purse.PvpCoins));
        AssertNoCup();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_loses_has_lost_his_fee_and_is_free_for_another_room(int won)
    {
        TableGame anna = Come("Anna's computer");
        long gold = GoldOf(anna);
        Join(anna);
        for (; won > 0; won--)
        {
            Win(anna);
            anna.Send(new rq_pvp_ready());
            Sit(anna);
        }

        Server.Order($"loses {anna.Serial}");
        Assert.NotEqual(anna.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        foreach (Request press in presses) anna.Send(press);
        anna.Send(new rq_pvp_leave());
        Wait(400, anna);
        Assert.Equal(gold - Fee, GoldOf(anna));
        Assert.False(anna.Has<rs_pvp_matched>());
        MeetComputer(anna);
        AssertNoCup();
    }

    [Fact]
    public void Two_who_come_together_meet_in_the_final_and_see_who_still_plays()
    {
        (TableGame anna, TableGame ben) = (Come("Anna's computer"), Come("Ben's computer"));
        Join(anna, ben);
        Assert.Equal(8, anna.Last<rs_group_match_user_info>().userSerial.Distinct().Count());
        Assert.Equal([2, 2, 2, 2, 0, 0, 0], anna.Last<rs_tournament_match_info>().matchState);
        for (int round = 0; round < 2; round++)
        {
            Win(anna);
            anna.Send(new rq_pvp_ready());
            if (round == 0) Sit(anna);
        }

        // The other half of the cup waits for Ben, and Anna for him.
        rs_tournament_match_info bracket = anna.Last<rs_tournament_match_info>();
        Assert.Equal((2, 1, anna.Serial), (bracket.matchState[bracket.userSerial1.IndexOf(ben.Serial)], bracket.matchState[6], bracket.userSerial1[6]));
        Assert.False(anna.Has<rs_pvp_matched>());
        for (int round = 0; round < 2; round++)
        {
            Win(ben);
            ben.Send(new rq_pvp_ready());
            if (round == 0) Sit(ben);
        }

        Sit(anna, ben);
        Assert.Equal(anna.Serial, ben.Last<rs_pvp_match_info_b>().userSerial);
        (long coins, long others) = (GoldOf(anna), GoldOf(ben));
        Win(ben);
        Assert.Equal((coins, others + Prize), (GoldOf(anna), GoldOf(ben)));
        Assert.Equal(ben.Serial, anna.Last<rs_tournament_result>().winnerSerial);
        AssertNoCup();
    }

    /// <summary>Those who are alone get their places, and a table each.</summary>
    void Join(params TableGame[] games)
    {
        foreach (TableGame game in games) game.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup });
        Pass(games.Length > 1 ? 20 : 2);
        Sit(games);
    }

    void Win(TableGame game) => Server.Order($"wins {game.Serial}");

    /// <summary>Called to the next round, they go to the table.</summary>
    static void Sit(params TableGame[] games)
    {
        Enter(games);
        foreach (TableGame game in games) game.Heard.RemoveAll(static message => message is rs_pvp_matched or rs_pvp_start);
    }

    /// <summary>Nothing of it stays in the file.</summary>
    void AssertNoCup() => Restart(() => Assert.DoesNotContain(ListKept(), static row => row.Kind == "Cup"));
}
