/*
 * Drives matches in special rooms with made-up shots and console commands, then compares the
 * messages and purses with each room's rules. The constructor signs in two players with gold for
 * the fees, and every test seats them, or Anna and the computer, at a table. Who breaks is mostly
 * left open, so tests read the shooter from Anna's last turn message before they play. Messages
 * pile up in each client across matches, which is why some tests count them or clear them first.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Server.Characters;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Tests.Matches;

/// <summary>Rooms with rules of their own, such as stakes, cards or a time limit.</summary>
public class RoomRuleTests : MatchTest
{
    const int CardParlour = 1104, LongNight = 1108, ClockmakersRoom = 2102, UnionHall = 1105, HarbourKiosk = 4101, ForStakes = 5101;

    readonly TableGame anna, ben;

    public RoomRuleTests()
    {
        (anna, ben) = (Come("Anna's computer"), Come("Ben's computer"));
        Server.RunCommand("money all gold 47000");
    }

    [Fact]
    public void Points_cost_the_opponent_coins_and_fouls_fill_the_pot()
    {
        // Taken before the match, so that it includes both entry fees.
        long coins = GoldOf(anna) + GoldOf(ben);
        Meet(anna, ben, ForStakes);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        Play(shooter, watcher, 1, (1, 0));
        // One ball is worth 10 coins: the shooter takes 10 and the opponent's cost is -10.
        Check(shooter, score: 1, pot: 0, takings: 10, cost: -10, moved: 10);
        Play(shooter, watcher, 0);
        // The foul puts 10 into the pot and leaves the score alone. The cost is now the shooter's
        // own.
        Check(shooter, score: 1, pot: 10, takings: 0, cost: -10, moved: 10);
        Play(watcher, shooter, 2, (2, 0), (3, 0));
        // Two balls bring 20 from the opponent, and the pot's 10 comes on top, so 30 coins move
        // and the pot is empty.
        Check(watcher, score: 2, pot: 0, takings: 20, cost: -20, moved: 30);
        // The match holds 200 coins of the two players. Points only shift them between the two, so
        // the sum stays the same until the end.
        Assert.Equal(coins - 200, GoldOf(anna) + GoldOf(ben));
        // This foul fills the pot again just before the shooter leaves, so the final sum also
        // shows that the pot is paid out.
        Play(watcher, shooter, 0);
        shooter.Send(new rq_pvp_leave());
        // The house adds no prize if a player has left the match.
        Assert.Equal(coins, GoldOf(anna) + GoldOf(ben));

        void Check(TableGame player, int score, int pot, int takings, int cost, int moved)
        {
            // Anna is told about both players' shots, so her messages are enough; the serial tells
            // whose shot it was.
            rs_pvp_shot_precheck told = anna.Last<rs_pvp_shot_precheck>();
            Assert.Equal(
                (player.Serial, score, pot, takings, cost, moved),
                (told.userSerial, told.score, told.tableMoney, told.takeMoney, told.takenMoney, told.changeMoney));
        }
    }

    /// <summary>The client reports its own player's miss at once. After the computer's shot only the places of the balls show it.</summary>
    [Fact]
    public void At_3_cushion_a_shot_that_meets_no_ball_fills_the_pot()
    {
        const int PawnOffice = 2106, Price = 250;
        Server.RunCommand("money all gold 100000");
        Server.RunCommand("breaks rival");
        Server.RunCommand("opponent computer 2");
        MeetComputer(anna, PawnOffice);
        Shoot(hitsYellow: false);
        // The turn has moved on by now, so the score message must name the player who is not on
        // turn.
        Check(pot: Price, shooter: anna.Turn.userSerial != anna.Serial);
        anna.Send(TableGame.Shot);
        // The pot has to grow on this message alone, before the balls' places arrive. The report
        // that follows must not charge the same miss again, or the last check would find 750
        // instead of 500.
        anna.Send(new rq_pvp_match_score { result = (int)Rule3CushionType.RuleNone });
        Check(pot: 2 * Price, shooter: true);
        Report(hitsYellow: false);
        Shoot(hitsYellow: true);
        Check(pot: 2 * Price, shooter: false);

        void Shoot(bool hitsYellow)
        {
            anna.Send(TableGame.Shot);
            Report(hitsYellow);
        }

        void Report(bool hitsYellow)
        {
            Layout before = null!;
            Server.Do(context => before = context.Get<Match>(context.PlayerOf(anna.Serial).Get<MatchStatus>().Match).Layout!);
            List<Vect> balls = ShotBytes.UnpackList<Vect>(before.Places)!;
            // The shooter's own ball is number 1 in the list on Anna's turn and number 0 on the
            // computer's. It has to move in any case; only a shift of ball 2 as well shows that
            // the shot met something.
            balls[anna.Turn.userSerial == anna.Serial ? 1 : 0] += new Vect(0.01, 0, 0);
            if (hitsYellow) balls[2] += new Vect(0.01, 0, 0);
            anna.Send(new rq_pvp_shot_result_b { tableInfo = ShotBytes.PackList(balls), ballDirInfo = before.Turns });
        }

        void Check(int pot, bool shooter) => Assert.Equal(
            (pot, shooter), ((int)anna.Last<rs_pvp_match_score>().tableMoney, anna.Last<rs_pvp_match_score>().userSerial == anna.Serial));
    }

    [Fact]
    public void A_player_without_cards_left_has_won()
    {
        Meet(anna, ben, CardParlour);
        rs_pvp_card_list dealt = anna.Last<rs_pvp_card_list>();
        // Seven cards each and none dealt twice: a shared card would make the union smaller than
        // 14.
        Assert.Equal(14, dealt.myRemainCard.Union(dealt.otherRemainCard).Count());
        Assert.Equal(dealt.myRemainCard, ben.Last<rs_pvp_card_list>().otherRemainCard);
        Assert.True(
            anna.Heard.FindIndex(message => message is rs_pvp_card_list) < anna.Heard.FindIndex(message => message is rs_pvp_start));
        TableGame shooter = anna.Turn.userSerial == anna.Serial ? anna : ben;
        while (!anna.Has<rs_pvp_result>())
        {
            // Potting the ball of one's own first card keeps the turn, so the shooter stays the
            // same until all seven cards are gone.
            int ball = BallOf(shooter.Last<rs_pvp_card_list>().myRemainCard[0]);
            Play(shooter, shooter == anna ? ben : anna, ball, (ball, 2));
        }

        Assert.Equal(shooter.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        Assert.Equal(7, shooter.Last<rs_pvp_card_list>().myDropedCardIndex.Count);

        // Cards repeat the balls after every 13: card 14 is ball 1, and card 26, with remainder 0,
        // is ball 13.
        static int BallOf(sbyte card) => card % 13 == 0 ? 13 : card % 13;
    }

    [Fact]
    public void The_winner_of_an_all_in_needs_two_frames_and_gets_what_the_poorer_player_had()
    {
        // Makes Ben the poorer one by an uneven amount, so that rounding shows in the prize.
        Server.RunCommand($"money {ben.Serial} gold -17001");
        long most = GoldOf(anna), least = GoldOf(ben);
        Meet(anna, ben, LongNight);
        // The fee is all that the poorer player has. It is taken from both, which leaves Ben with
        // nothing and Anna with the difference.
        Assert.Equal((least, 0), (anna.Last<rs_pvp_entry_fee>().entryFee, ben.Last<rs_pvp_entry_fee>().havingMoney));
        Assert.Equal((most - least, 0), (GoldOf(anna), GoldOf(ben)));
        Server.RunCommand($"wins {anna.Serial}");
        Assert.Equal(anna.Serial, ben.Last<rs_pvp_rematch>().winnerSerial);
        Assert.False(ben.Has<rs_pvp_result>());
        // The next frame begins only after both clients have asked for it, so this is repeated
        // after every frame but the last.
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_start());
        Server.RunCommand($"loses {anna.Serial}");
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_start());
        // No shot is played, so the three turns are the openings of three frames.
        Assert.Equal(3, ben.Count<rs_pvp_turn_start>());
        Server.RunCommand($"loses {anna.Serial}");
        Assert.Equal(ben.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        // The division comes first and rounds down. If Ben had 29,999, both stakes make 59,998, a
        // hundredth is 599, five of them are 2,995, and he gets 57,003.
        Assert.Equal((most - least, (2 * least) - (2 * least / 100 * 5)), (GoldOf(anna), GoldOf(ben)));

        Server.RunCommand("money all gold 100000");
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_reentry());
        Enter(anna, ben);
        // Without this the rematch message of the first match would satisfy the check below. A new
        // match counts frames from zero, so one win must not end it.
        ben.Heard.Clear();
        Server.RunCommand($"wins {ben.Serial}");
        Assert.True(ben.Has<rs_pvp_rematch>());
    }

    [Fact]
    public void From_a_players_second_turn_in_a_row_one_pocket_pays_a_bonus()
    {
        Meet(anna, ben);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        Assert.Empty(anna.Turn.comboPocket);
        Play(shooter, watcher, 1, (1, 0));
        long gold = GoldOf(shooter);
        Assert.Equal([1], shooter.Turn.comboRewardIndex);
        // Both the contact and the potted ball are legal, so the 10 gold can only come from the
        // bonus pocket.
        Play(shooter, watcher, 2, (2, Assert.Single(shooter.Turn.comboPocket) - 1));
        Assert.Equal(gold + 10, GoldOf(shooter));
    }

    [Fact]
    public void A_full_gauge_has_the_characters_pay_what_the_game_shows()
    {
        const int CaptainLee = 3102, BarkeeperBo = 3106, MisterG = 3202, MostUses = 5, Full = 100_000;
        foreach (int one in new[] { CaptainLee, BarkeeperBo, MisterG }) Server.RunCommand($"character {anna.Serial} {one} 10 0");
        Server.RunCommand("breaks person");
        Server.RunCommand("rematches on");
        Server.Do(context => (context.PlayerOf(anna.Serial).Characters.Equipped, context.PlayerOf(anna.Serial).Characters.Gauge) =
            ([CaptainLee, BarkeeperBo, MisterG], 80_000));
        // Anna loses about 300 matches at a fee of 2,500, which costs some 750,000.
        Server.RunCommand($"money {anna.Serial} gold 900000");
        Server.RunCommand("opponent computer 2");
        MeetComputer(anna, UnionHall);
        int paid = 0;
        for (int shots = 0; shots < 300; shots++)
        {
            (long gold, int fired) = (GoldOf(anna), anna.Count<rs_pvp_active_skill>());
            // Her gold was read after the fee was paid, so until the check only a character can
            // change it.
            anna.Send(TableGame.Shot);
            anna.Report(1, (1, 0));
            bool isFull = anna.Last<rs_pvp_lucky_gauge>().luckyGauge is Full;
            // Characters act exactly when the gauge has filled up, not on other shots.
            Assert.Equal(isFull, anna.Count<rs_pvp_active_skill>() > fired);
            // A quarter of the fee, and as much again since the characters form a set.
            if (isFull && anna.Last<rs_pvp_active_skill>().actCharIndex.Contains(CaptainLee) && ++paid > 0)
                Assert.Equal(gold + 1250, GoldOf(anna));
            else Assert.Equal(gold, GoldOf(anna));
            Server.RunCommand($"loses {anna.Serial}");
            anna.Send(new rq_pvp_reentry());
            PassSeconds(1);
            Enter(anna);
        }

        // Each round is a match with one shot, so the limit of five holds across matches. The
        // other full gauges must pay nothing.
        Assert.Equal(MostUses, paid);
    }

    /// <summary>The turn still passes to the opponent, who has to place the cue ball if it dropped.</summary>
    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(true, false, 0, true)]
    [InlineData(true, true, 1)]
    [InlineData(false, false, 1)]
    public void A_character_may_forgive_a_foul(bool isOwned, bool dropsWhite, int ballInHand, bool speaksFirst = false)
    {
        const int Referee = 3207;
        // Level 0 stands for a character that the player does not own, although it is put in the
        // team below.
        foreach (TableGame game in new[] { anna, ben }) Server.RunCommand($"character {game.Serial} {Referee} {(isOwned ? 10 : 0)} 0");
        Server.RunCommand($"team all {Referee}");
        Server.RunCommand("guards on");
        Meet(anna, ben, HarbourKiosk);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        // This room plays with nine balls, so the higher ones must be gone from the clients' sets
        // before they report what is left.
        foreach (TableGame game in new[] { anna, ben }) game.Balls.RemoveWhere(ball => ball > 9);
        Play(shooter, watcher, 1, (1, 0));
        Request[] said = [TableGame.Shot, new rq_pvp_foul_guard()];
        // The request may arrive before or after the shot itself, and has to work both ways.
        foreach (Request one in speaksFirst ? said.Reverse() : said) shooter.Send(one);
        Assert.Equal(isOwned, watcher.Has<rs_pvp_foul_guard>());
        // Ball 1 is gone and 2 is the lowest, so touching 5 first is a foul.
        const int WrongBall = 5;
        foreach (TableGame game in new[] { shooter, watcher })
        {
            if (dropsWhite) game.Report(WrongBall, (0, 0));
            else game.Report(WrongBall);
        }

        Assert.Equal((watcher.Serial, ballInHand), (watcher.Turn.userSerial, watcher.Turn.ballInHand));
    }

    [Fact]
    public void A_character_forgives_no_more_fouls_than_its_level_allows_however_often_a_client_asks()
    {
        const int Referee = 3207, Turns = 200, Percent = 30;
        Server.RunCommand($"character all {Referee} 10 0");
        Server.RunCommand($"team all {Referee}");
        Meet(anna, ben);
        for (int turn = 0; turn < Turns; turn++)
        {
            (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
            // Asking again must not draw again. With 30 percent for each request, ten requests
            // would succeed in about 97 percent of the turns, some 194 of 200.
            for (int asked = 0; asked < 10; asked++) shooter.Send(new rq_pvp_foul_guard());
            // The waiting player has no foul to be forgiven, so an answer to this would spoil the
            // count.
            watcher.Send(new rq_pvp_foul_guard());
            Play(shooter, watcher, 0);
        }

        // Allows ten points either way for chance: 40 to 80 of 200 turns.
        Assert.InRange(anna.Count<rs_pvp_foul_guard>(), Turns * (Percent - 10) / 100, Turns * (Percent + 10) / 100);
    }

    [Fact]
    public void A_nine_potted_with_a_foul_is_spotted_again()
    {
        Meet(anna, ben, HarbourKiosk);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        foreach (TableGame game in new[] { anna, ben }) game.Balls.RemoveWhere(ball => ball > 9);
        Play(shooter, watcher, 1, (1, 0), (3, 0));
        // Ball 2 is the lowest one left, so meeting 5 first is a foul and the nine does not win.
        Play(shooter, watcher, 5, (9, 0));
        watcher.Game.Disconnect();
        // Coming back makes the server describe the whole table, which shows where it believes the
        // balls are.
        rs_pvp_rejoin_match table = SignInAgain(watcher).Last<rs_pvp_rejoin_match>();
        // Bit 0 is ball 1, so 0b101 means that 1 and 3 are potted. The nine's bit is not set.
        Assert.Equal((watcher.Serial, 8, 0b101, 0), (table.turnPlayer, table.matchState, table.ballState, table.myBall));
        Assert.Equal([0, 2, 4, 5, 6, 7, 8, 9], ShotBytes.UnpackList<Vect>(table.tableInfo)!.Select(ball => ball.z));
    }

    [Fact]
    public void A_carom_matchs_time_stands_still_while_a_player_is_away()
    {
        Meet(anna, ben, ClockmakersRoom);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        watcher.Game.Disconnect();
        Score();
        Wait(10, shooter);
        Score();
        // The opening and two scores make three turns. The clock still shows its full three
        // minutes in milliseconds, despite the ten seconds of waiting.
        Assert.Equal((3, 180_000), (shooter.Count<rs_pvp_turn_start>(), shooter.Turn.remainTime));

        void Score()
        {
            shooter.Send(TableGame.Shot);
            // Only the shooter reports, since the other client is gone.
            shooter.Report(Rule3CushionType.Rule3Cushion);
        }
    }

    [Fact]
    public void A_carom_match_ends_with_its_time_or_with_the_next_lead()
    {
        Meet(anna, ben, ClockmakersRoom);
        Assert.Equal(180_000, anna.Turn.remainTime);
        while (anna.Turn.suddenDeath == 0)
        {
            Wait(20, anna, ben);
            // Time may run out during the wait, and a shot played then would already belong to
            // sudden death.
            if (anna.Turn.suddenDeath == 0) Play(Rule3CushionType.Rule1Cushion);
        }

        // 180 seconds hold nine waits of 20; the tolerance covers a last round that ends without a
        // shot.
        Assert.Equal(9, anna.Count<rs_pvp_shot_result_b>(), tolerance: 1);
        Assert.Equal(0, anna.Turn.remainTime);
        // A miss while the score is level must not end the match; the next point does.
        Play(Rule3CushionType.RuleNone);
        TableGame shooter = Play(Rule3CushionType.Rule3Cushion);
        Assert.Equal(shooter.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        Assert.Equal((shooter.Serial, 1), (anna.Last<rs_pvp_match_score>().userSerial, anna.Last<rs_pvp_match_score>().score));

        // Ben leads and lets his time run out. Anna may still finish her turn, and overtakes him.
        Meet(anna, ben, ClockmakersRoom);
        // Eight rounds of 20 seconds leave about 20, less than the wait that later has to outlast
        // Ben's turn.
        while (anna.Turn.remainTime > 30_000)
        {
            Wait(20, anna, ben);
            Play(Rule3CushionType.RuleNone);
        }

        // Makes sure that Ben is the one who scores next.
        if (anna.Turn.userSerial == anna.Serial) Play(Rule3CushionType.RuleNone);
        Play(Rule3CushionType.Rule3Cushion);
        Wait(34.5, anna, ben);
        Assert.Equal((anna.Serial, 0L), (anna.Turn.userSerial, anna.Turn.remainTime));
        // The first point only draws level and the second takes the lead. The count of 1 is the
        // earlier match's result: this match has to wait until Anna's turn ends with a miss.
        Play(Rule3CushionType.Rule3Cushion);
        Play(Rule3CushionType.Rule3Cushion);
        Assert.Equal(1, anna.Count<rs_pvp_result>());
        Play(Rule3CushionType.RuleNone);
        Assert.Equal((2, anna.Serial), (anna.Count<rs_pvp_result>(), anna.Last<rs_pvp_result>().winnerSerial));

        TableGame Play(Rule3CushionType result)
        {
            // Read before the shot, because the reports may pass the turn to the other player.
            TableGame player = anna.Turn.userSerial == anna.Serial ? anna : ben;
            player.Send(TableGame.Shot);
            anna.Report(result);
            ben.Report(result);
            return player;
        }
    }
}
