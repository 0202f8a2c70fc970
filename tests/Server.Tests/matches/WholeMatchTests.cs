/*
 * Plays matches through one or two test clients and checks what the server does around them: fees
 * and prizes, rematches, the rival's cue, turn times, lost connections and the reasons for which a
 * room refuses a player. Apart from the two room tests, clients sign in with Come and get to a
 * table with MeetComputer or Meet. TableGame gathers the messages in Heard and Last reads the
 * newest of a kind, so tests clear that list before a step whose messages must not be mixed up
 * with older ones.
 */
using Felthaven.Server.Money;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Tests.Matches;

public class WholeMatchTests : MatchTest
{
    const int Fee = 100, Prize = 500;

    [Fact]
    public void A_player_can_play_the_computer_again_and_again()
    {
        TableGame anna = Come("Anna's computer");
        Server.RunCommand("rematches on");
        Server.RunCommand("breaks person");
        MeetComputer(anna);
        // The fee is added back because the match has already taken it, so gold stands for the
        // purse before a fee. With 1000, Anna has 900 during the frame and 1400 after it, and 1400
        // is what gold becomes below.
        long gold = GoldOf(anna) + Fee;
        for (int frame = 1; frame <= 10; frame++)
        {
            Assert.Equal((1, frame - 1, 0), (
                anna.Last<rs_pvp_match_info_b>().aiPlayer,
                anna.Last<rs_pvp_match_info_b>().myWinCount,
                anna.Last<rs_pvp_match_info_b>().otherWinCount));
            Assert.Equal(gold - Fee, GoldOf(anna));
            PlayFrame(anna);
            Assert.Equal(gold += Prize - Fee, GoldOf(anna));
            Assert.Equal(gold, anna.Last<rs_user_update>().coin);
            anna.Send(new rq_last_stage_reward_twice());
            // A won frame brings one coin, as the test with two players shows, and the request
            // above doubles it. After frame 3 there are 6.
            Server.Do(context => Assert.Equal(2 * frame, context.PlayerOf(anna.Serial).Purse.PvpCoins));
            anna.Heard.Clear();
            anna.Send(new rq_pvp_reentry());
            PassSeconds(1);
            Enter(anna);
        }
    }

    [Fact]
    public void A_bots_cue_never_beats_the_players_own()
    {
        const int First = 1101, FirstEpic = 1401, LastEpic = 1407, Legend = 1501;
        TableGame anna = Come("Anna's computer");
        MeetComputer(anna);
        rs_pvp_match_info_b rival = anna.Last<rs_pvp_match_info_b>();
        // The match info and the rival's profile are answered separately, and must name the same
        // cue.
        Assert.Equal(
            (First, First),
            (rival.cueIndex, anna.Game.Ask<rs_user_info>(new rq_user_info { userSerial = rival.userSerial }).equippedCueIndex));

        Server.RunCommand($"cue {anna.Serial} {Legend} 3");
        rs_cue_load cues = anna.Game.Ask<rs_cue_load>(new rq_cue_load());
        // The two lists run in parallel, so the place of the cue's index gives its serial. Without
        // the cue, IndexOf would return -1 and the access would throw.
        anna.Send(new rq_cue_change { cueSerial = cues.cueSerial[cues.cueIndex.IndexOf(Legend)] });
        anna.Heard.Clear();
        MeetComputer(anna);
        // The rival's cue rises with the player's, from 1101 to one of 1401 to 1407, but stays
        // short of 1501.
        Assert.InRange(anna.Last<rs_pvp_match_info_b>().cueIndex, FirstEpic, LastEpic);
    }

    [Fact]
    public void A_cue_and_a_character_that_are_strong_in_time_give_longer_turns()
    {
        const int LastLamp = 1503, LongBreath = 3403;
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand($"cue {anna.Serial} {LastLamp} 3");
        rs_cue_load cues = anna.Game.Ask<rs_cue_load>(new rq_cue_load());
        anna.Send(new rq_cue_change { cueSerial = cues.cueSerial[cues.cueIndex.IndexOf(LastLamp)] });
        Server.RunCommand($"character {anna.Serial} {LongBreath} 10 0");
        Server.RunCommand($"team {anna.Serial} {LongBreath}");
        Meet(anna, ben);
        // Times are in milliseconds: Anna has 60 seconds, and Ben, who was given neither the cue
        // nor the character, has 34.
        Assert.Equal((60_000, 34_000), (TurnOf(anna), TurnOf(ben)));

        // Nobody shoots here, so a turn passes on when its time runs out. Anna's messages serve
        // for both players, since she hears of Ben's turns too.
        long TurnOf(TableGame shooter)
        {
            while (anna.Turn.userSerial != shooter.Serial) Wait(1, anna, ben);
            return anna.Turn.turnTime;
        }
    }

    /// <summary>Otherwise the clock would reach 0 long before the server ends the turn, and nobody could shoot until then.</summary>
    [Fact]
    public void A_turn_keeps_its_time_though_the_shooter_takes_another_cue()
    {
        const int LastLamp = 1503;
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand($"cue {anna.Serial} {LastLamp} 3");
        rs_cue_load cues = anna.Game.Ask<rs_cue_load>(new rq_cue_load());
        Use(LastLamp);
        Meet(anna, ben);
        while (anna.Turn.userSerial != anna.Serial) Wait(1, anna, ben);
        long time = anna.Turn.turnTime;

        // The change comes in the middle of Anna's turn, when its time is already fixed. There
        // must be another cue, or First throws.
        Use(cues.cueIndex.First(static cue => cue != LastLamp));
        Wait(10, anna, ben);
        // Going to the background and back makes the server tell the time that is left.
        foreach (Request request in new Request[] { new rq_enter_background(), new rq_enter_foreground() }) anna.Send(request);
        Assert.Equal(time - 11_000, anna.Last<rs_update_timer>().time);
        rs_pvp_rejoin_match table = SignInAgain(anna).Last<rs_pvp_rejoin_match>();
        // Ten seconds were waited, and the server holds back one more in both numbers. A turn of
        // 45,000 gives 44,000 as its length and 34,000 as the rest.
        Assert.Equal((time - 1000, time - 11_000), (table.turnTime, table.remainTime));

        void Use(int cue) => anna.Send(new rq_cue_change { cueSerial = cues.cueSerial[cues.cueIndex.IndexOf(cue)] });
    }

    [Fact]
    public void The_highest_league_adds_15_percent_to_the_prize_and_shows_it()
    {
        // These are whole numbers, so the product comes first: 500 * 15 / 100 is 75, while 15 /
        // 100 alone would be 0.
        const int Gold = 1, Bonus = Prize * 15 / 100;
        TableGame anna = Come("Anna's computer");
        Server.RunCommand($"league {anna.Serial} 107");
        MeetComputer(anna);
        // Read after the fee was paid, so just the prize and the bonus are still to come.
        long gold = GoldOf(anna);
        Server.RunCommand($"wins {anna.Serial}");
        anna.Send(new rq_alive());
        Assert.Equal(gold + Prize + Bonus, GoldOf(anna));
        rs_reward_item_list reward = anna.Last<rs_reward_item_list>();
        Assert.Equal(Bonus, reward.itemAmount[reward.itemIndex.IndexOf(Gold)]);
    }

    [Fact]
    public void Two_players_meet_and_all_coins_are_accounted_for()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        long coins = GoldOf(anna) + GoldOf(ben);
        Meet(anna, ben);
        // RealTable is built from this value, so clients with different ones would see different
        // tables.
        Assert.Equal(anna.Last<rs_pvp_match_info_b>().initValue, ben.Last<rs_pvp_match_info_b>().initValue);
        Assert.Equal((ben.Serial, 0), (anna.Last<rs_pvp_match_info_b>().userSerial, anna.Last<rs_pvp_match_info_b>().aiPlayer));
        long winner = PlayFrame(anna, ben);
        // Two fees of 100 go out and one prize of 500 comes in, so the two purses together gain
        // 300.
        Assert.Equal(coins - Fee - Fee + Prize, GoldOf(anna) + GoldOf(ben));
        Server.Do(context =>
        {
            PlayerStats stats = context.PlayerOf(winner).Get<PlayerStats>();
            Assert.Equal((1, 1, 8L), (stats.Won[0], stats.Played[0], stats.Potted8Ball));
            Assert.Equal(1, context.PlayerOf(winner).Purse.PvpCoins);
        });
        long purse = GoldOf(anna);
        // This leaves 0, which is less than the fee, so the rematch is refused until the same
        // amount is given back.
        Server.RunCommand($"money {anna.Serial} gold {-purse}");
        anna.Send(new rq_pvp_reentry());
        Assert.Equal((int)ERROR_CMD.ERROR_COIN_NOT_ENOUGH, anna.Last<rs_error>().cmd);
        Server.RunCommand($"money {anna.Serial} gold {purse}");
        anna.Send(new rq_pvp_reentry());
        Assert.Equal(anna.Serial, ben.Last<rs_pvp_reentry>().userSerial);
        anna.Heard.Clear();
        ben.Heard.Clear();
        ben.Send(new rq_pvp_reentry());
        Enter(anna, ben);
        ben.Send(new rq_pvp_leave());
        Assert.Equal((anna.Serial, 4), (anna.Last<rs_pvp_result>().winnerSerial, anna.Last<rs_pvp_result>().result));
        anna.Heard.Clear();
        // Ben has left the table, so there is nobody to play again with, and the request is
        // answered by an error.
        anna.Send(new rq_pvp_reentry());
        Assert.Equal(24, anna.Last<rs_error>().cmd);
    }

    [Fact]
    public void Two_players_who_play_again_take_turns_with_the_break()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        // The serial that PlayFrame returns is used as the winner's in the test above and as the
        // breaker's here, so one player does both.
        long first = PlayFrame(anna, ben);
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_reentry());
        foreach (TableGame game in new[] { anna, ben }) game.Balls.UnionWith(Enumerable.Range(1, 15));
        Enter(anna, ben);
        Assert.NotEqual(first, anna.Turn.userSerial);
    }

    [Fact]
    public void A_player_who_loses_the_connection_finds_the_frame_as_it_was()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand("breaks person");
        Meet(anna, ben);
        // The first turn may fall to either player, so the roles follow the turn.
        TableGame shooter = anna.Turn.userSerial == anna.Serial ? anna : ben, watcher = shooter == anna ? ben : anna;
        shooter.Send(TableGame.Shot);
        // The watcher's report must be enough, since the shooter is gone before sending one. Ball
        // 1 has dropped, so the turn stays with the shooter and the combo count is 2.
        watcher.Report(1, (1, 3));
        shooter.Game.Disconnect();
        Assert.Equal(60000, watcher.Last<rs_pvp_disconnect>().watingTime);
        Assert.Equal((shooter.Serial, 2), (watcher.Turn.userSerial, watcher.Turn.comboCount));

        shooter = SignInAgain(shooter);
        Assert.Equal(BackPorch, shooter.Last<rs_pvp_rejoinable_match>().stageIndex);
        rs_pvp_rejoin_match table = shooter.Last<rs_pvp_rejoin_match>();
        Assert.Equal((watcher.Serial, shooter.Serial, 33000L, 2), (table.userSerial, table.turnPlayer, table.remainTime, table.matchState));
        // The cue ball and the 14 object balls left after ball 1 dropped make 15 places of 24
        // bytes.
        Assert.Equal(15 * 24, table.tableInfo.Count);
        Assert.True(watcher.Has<rs_pvp_connect>());

        // This shot has no result yet when the server restarts, and the players must hear of it
        // again afterwards.
        shooter.Send(TableGame.Shot);
        Restart();
        // The order isn't stored.
        Server.RunCommand("watchshots off");
        watcher = SignInAgain(watcher);
        shooter = SignInAgain(shooter);
        Assert.Equal(shooter.Serial, shooter.Last<rs_pvp_shot_b>().userSerial);
        foreach (TableGame game in new[] { watcher, shooter })
        {
            // Report builds the places of the balls from this set, so it must match the table:
            // ball 1 is gone, and 2 to 15 are left.
            game.Balls.UnionWith(Enumerable.Range(2, 14));
            game.Report(2, (2, 1));
        }

        Assert.Equal((2, 1), (shooter.Last<rs_pvp_my_ball_group>().groupType, watcher.Last<rs_pvp_my_ball_group>().groupType));
        Assert.Equal((shooter.Serial, 3), (watcher.Turn.userSerial, watcher.Turn.comboCount));
    }

    [Theory]
    [InlineData(1101, RegisterAnswer.Welcome)]
    [InlineData(1301, RegisterAnswer.Welcome)]
    [InlineData(1103, RegisterAnswer.LevelTooLow)]
    [InlineData(1112, RegisterAnswer.RoomClosed)]
    [InlineData(1202, RegisterAnswer.RoomClosed)]
    [InlineData(77, RegisterAnswer.RoomClosed)]
    [InlineData(5101, RegisterAnswer.CoinsShort)]
    public void A_beginner_hears_why_a_room_is_closed(int room, RegisterAnswer answer)
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"money {anna.Serial} gold -2850");
        // The cases differ just in eventStage, so the answer follows from that and not from
        // battleStage.
        Assert.Equal((int)answer, anna.Ask<rs_pvp_register>(new rq_pvp_register_b { battleStage = 1101, eventStage = room }).result);
        PassSeconds(3);
        anna.Listen();
        // A welcome isn't yet a match: within three seconds a rival comes in 1101, but not in
        // 1301, and not after a refusal.
        Assert.Equal(room == 1101, anna.Heard.OfType<rs_pvp_matched>().Any());
    }

    /// <summary>In rooms where players choose the stake, they need twice as much.</summary>
    [Theory]
    [InlineData(2106, 5000, RegisterAnswer.Welcome)]
    [InlineData(2106, 4999, RegisterAnswer.CoinsShort)]
    [InlineData(5103, 3999, RegisterAnswer.CoinsShort)]
    [InlineData(5103, 4000, RegisterAnswer.Welcome)]
    public void The_fee_is_enough_where_the_stake_is_fixed(int room, int gold, RegisterAnswer answer)
    {
        TestGame anna = SignIn("Anna's computer");
        // At this level the gold alone decides. The cases lie one coin apart on both sides of each
        // limit.
        Server.RunCommand($"level {anna.Serial} 20");
        // The money command adds to a purse, while the cases need an exact amount.
        Server.Do(context => context.PlayerOf(anna.Serial).Purse.Gold = gold);
        Assert.Equal((int)answer, anna.Ask<rs_pvp_register>(new rq_pvp_register { battleStage = room }).result);
    }
}
