/*
 * Checks races in which two persons, with bots in any other places, play at tables of their own
 * until a common clock runs out: places and gifts, scores, leaving, coming back, and taking back
 * shots. Most tests begin with Race, which signs in Anna and Ben, opens the race and registers
 * both. Wait then moves the time on, while server commands such as wins end a race early. Results
 * are read from the last message of a type that a client has heard, or from the server's objects
 * through Server.Do. SignInAgain returns a new client, which has to replace the old one in later
 * steps.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Profile;
using Felthaven.Server.Races;
using Felthaven.Server.Requests;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Races;

/// <summary>Several players, each alone at a table, and one clock for all.</summary>
public sealed class RaceTests : MatchTest
{
    /// <summary>
    /// A client registers for the room NineBall and the event NineRace together; the list of rooms
    /// counts the racers under NineRace. Length is in seconds, as Wait takes them, while remainTime
    /// is in milliseconds.
    /// </summary>
    const int NineBall = 4101, NineRace = 4201, Length = 300;

    /// <summary>
    /// xUnit creates an object of this class for each test, so the command runs before every one of
    /// them.
    /// </summary>
    public RaceTests() => Server.RunCommand("watchshots on");

    /// <summary>What the second and third place pay: each has its own gift, and the second also gets the fee back.</summary>
    const int Fee = 500, Second = Fee + 1000, Third = 500;

    [Fact]
    public void A_race_ends_for_all_at_once_and_the_first_of_equal_racers_is_ahead()
    {
        (TableGame anna, TableGame ben) = Race(3);
        // Anna registered first and is listed first, which later decides between her and Ben.
        // Take(2) leaves out the bot.
        Assert.Equal([anna.Serial, ben.Serial], anna.Last<rs_group_match_user_info>().userSerial.Take(2));
        Assert.Equal((Length * 1000, 2), (anna.Turn.remainTime, anna.Turn.ballInHand));
        // Gold is read when the fees are already paid, so the differences below are only what the
        // race pays out.
        long coins = GoldOf(anna), others = GoldOf(ben);

        Wait(Length / 2, anna, ben);
        // With 150 of 300 seconds gone, 150,000 ms are left. Ben's last turn may have begun up to
        // 31 seconds earlier, which allows up to 181,000.
        Assert.InRange(ben.Turn.remainTime, 1000 * Length / 2, 1000 * ((Length / 2) + 31));
        // Neither person shoots, so these points are the bot's.
        Assert.InRange(anna.Last<rs_pvp_shot_precheck>().score, 2, 8);
        Assert.False(anna.Has<rs_race_result>());
        // Together with the first wait this makes 301 seconds, one more than the race lasts.
        Wait((Length / 2) + 1, anna, ben);
        rs_pvp_shot_precheck last = anna.Last<rs_pvp_shot_precheck>();
        rs_race_result result = anna.Last<rs_race_result>();
        // The bot scored last and wins. Anna and Ben are equal without a point, so the order of
        // the list puts Anna second and Ben third.
        Assert.Equal((last.userSerial, anna.Serial), (result.winnerSerial, result.secondSerial));
        Assert.Equal((Second, Third), (GoldOf(anna) - coins, GoldOf(ben) - others));
        // The gift for second place isn't counted among the prizes.
        Server.Do(context => Assert.Equal(0, context.PlayerOf(anna.Serial).Get<PlayerStats>().Prizes));
        // A defeat that is reported once more would end the search for a cup.
        ben = SignInAgain(ben);
        Assert.False(ben.Has<rs_pvp_lost_away>());

        // Both can play another match at once.
        Meet(anna, ben);
    }

    [Fact]
    public void The_rooms_number_counts_the_bots_of_a_race_until_it_ends()
    {
        (TableGame anna, TableGame ben) = Race(4);
        Assert.Equal(4, Players());
        // Bots have no client that could sign in again, so the server itself must bring them back
        // for the number to stay at 4.
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        Assert.Equal(4, Players());
        // However much of the race was left after the restart, this is longer.
        Wait(Length + 1, anna, ben);
        Assert.Equal(0, Players());

        int Players()
        {
            rs_stage_list rooms = anna.Game.Ask<rs_stage_list>(new rq_stage_list());
            // The two lists run in parallel: the position of the room in stageIndex is that of its
            // number in userCount.
            return rooms.userCount[rooms.stageIndex.IndexOf(NineRace)];
        }
    }

    [Fact]
    public void A_player_gets_at_most_five_gifts_a_day_for_places_in_races()
    {
        (TableGame anna, TableGame ben) = Race(3);
        // Anna uses up all five gifts of the day beforehand, Ben only four. The sum of what Take
        // returns proves that each of them was granted.
        foreach ((TableGame game, int had) in new[] { (anna, 5), (ben, 4) })
            Server.Do(context => Assert.Equal(had, TakeGifts(context.PlayerOf(game.Serial), had)));
        long coins = GoldOf(anna), others = GoldOf(ben);
        Wait(Length + 1, anna, ben);
        // Anna is second but has no gift left, so she gets just her fee of 500 back. Ben's third
        // place still brings his fifth gift.
        Assert.Equal((Fee, Third), (GoldOf(anna) - coins, GoldOf(ben) - others));
        Assert.Equal((5, 5), Gifts(ben));
        // A whole day passes exactly one midnight, whatever the hour, and the count begins again
        // at 0.
        Wait(24 * 60 * 60, ben);
        Assert.Equal((0, 5), Gifts(ben));

        static int TakeGifts(Player player, int times) => Enumerable.Range(0, times).Sum(_ => player.Get<RaceGifts>().Take(1));

        static (int, int) Gifts(TableGame game)
        {
            game.Send(new rq_stage_event_list());
            rs_stage_event_group_data gifts = game.Last<rs_stage_event_group_data>();
            return (gifts.count[0], gifts.maxCount[0]);
        }
    }

    [Fact]
    public void Racers_get_no_points_that_their_clients_only_claim()
    {
        (TableGame anna, TableGame ben) = Race(2);
        anna.Send(TableGame.Shot);
        // The client claims potted balls that the shot itself doesn't bear out.
        anna.Report(1, (1, 0), (2, 0), (9, 1));
        Wait(20, anna, ben);
        Assert.Equal(0, anna.Last<rs_pvp_shot_precheck>().score);
        // Nobody else plays at her table, so the next turn is hers even after a shot without a
        // point.
        Assert.Equal(anna.Serial, anna.Turn.userSerial);
        // The predicate accepts any shot, so this demands that Ben has heard of none. The others
        // learn only the score, as the next line checks.
        Assert.DoesNotContain(ben.Heard.OfType<rs_pvp_shot_b>(), static _ => true);
        Assert.Equal((anna.Serial, 0), (ben.Last<rs_pvp_shot_precheck>().userSerial, ben.Last<rs_pvp_shot_precheck>().score));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void A_racer_who_leaves_gets_nothing_and_the_others_race_on_if_two_are_left(int racers)
    {
        (TableGame anna, TableGame ben) = Race(racers);
        long coins = GoldOf(anna), others = GoldOf(ben);
        anna.Send(new rq_pvp_leave());
        // With nobody left to race against, Ben gets both fees, but no prize.
        if (racers == 2) Assert.Equal(2 * Fee, GoldOf(ben) - others);
        // A stageIndex of 0 says that there is no match to come back to.
        Assert.Equal(0, SignInAgain(anna).Last<rs_pvp_rejoinable_match>().stageIndex);
        // With two racers, the leaving ends the race at once; with three, Ben and the bot go on
        // and there is no result yet.
        Assert.Equal((anna.Serial, racers == 2), (ben.Last<rs_pvp_leave>().userSerial, ben.Has<rs_race_result>()));
        Wait(Length + 1, ben);
        // A race that ended because Anna left has no second place. Otherwise the bot wins, and Ben
        // is second.
        Assert.Equal(racers == 2 ? 0 : ben.Serial, ben.Last<rs_race_result>().secondSerial);
        Assert.Equal(coins, GoldOf(anna));
        // The race counts as played for her although she left it.
        Server.Do(context => Assert.Equal(1, context.PlayerOf(anna.Serial).Get<PlayerStats>().Played.Sum()));
    }

    [Fact]
    public void A_fee_that_comes_back_to_a_winner_without_a_point_is_no_prize()
    {
        // The winner gets the fee back and a gift of 2000, 2500 in all.
        const int First = Fee + 2000;
        (TableGame anna, TableGame ben) = Race(2);
        // In this league, a prize would also bring a bonus.
        Server.RunCommand($"league {anna.Serial} 105");
        long coins = GoldOf(anna);
        // There is no bot in a race of two and nobody shoots, so Anna wins at 0 to 0 by her place
        // in the list.
        Wait(Length + 1, anna, ben);
        Assert.Equal(anna.Serial, ben.Last<rs_race_result>().winnerSerial);
        // The exact sum also shows that no bonus of the league was added.
        Assert.Equal(First, GoldOf(anna) - coins);
        Server.Do(context => Assert.Equal(0, context.PlayerOf(anna.Serial).Get<PlayerStats>().Prizes));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Two_racers_read_in_each_others_profiles_who_has_beaten_whom(int racers)
    {
        (TableGame anna, TableGame ben) = Race(racers);
        // The bot gets ahead of Ben.
        Wait(120, anna, ben);
        // Anna wins either way: because Ben leaves her alone, or by command while the bot is ahead
        // of Ben. In the second case Ben is only third, and yet her win over him must count.
        if (racers == 2) ben.Send(new rq_pvp_leave());
        else Server.RunCommand($"wins {anna.Serial}");
        Assert.Equal([(1, 0), (0, 1)], [Read(anna, ben), Read(ben, anna)]);

        // Wins and defeats are seen from the reader's side, so the two profiles mirror each other.
        static (int, int) Read(TableGame reader, TableGame other)
        {
            reader.Send(new rq_user_info { userSerial = other.Serial });
            rs_user_info info = reader.Last<rs_user_info>();
            return (info.myWinCount, info.myLoseCount);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_racer_who_leaves_before_the_start_pays_nothing_and_is_replaced(bool hasTable)
    {
        (TableGame anna, TableGame ben) = Race(2, isEntered: false);
        // Neither has entered yet, so this is Ben's gold before any fee.
        long coins = GoldOf(ben);
        anna.GetReady();
        // With a table, both are ready and only Ben's start is missing when he disconnects.
        // Without one, he goes before he is ready, and Anna sends her start afterwards.
        if (hasTable)
        {
            ben.GetReady();
            anna.Send(new rq_pvp_start());
        }

        ben.Game.Disconnect();
        Assert.Equal(coins, GoldOf(ben));
        if (!hasTable) anna.Send(new rq_pvp_start());
        // The race begins without waiting for Ben, and a bot makes up the number of two.
        Assert.True(anna.Has<rs_pvp_turn_start>());
        Assert.Equal(2, anna.Last<rs_group_match_user_info>().userSerial.Count);
        Assert.DoesNotContain(ben.Serial, anna.Last<rs_group_match_user_info>().userSerial);
    }

    [Fact]
    public void A_returning_racer_races_on_even_after_the_server_has_died()
    {
        (TableGame anna, TableGame ben) = Race(3);
        Wait(100, anna, ben);
        anna.Game.Disconnect();
        Wait(70, ben);
        anna = SignInAgain(anna);
        // The clock ran on while she was away: 100 + 70 of 300 seconds are gone, so at most
        // 130,000 ms are left.
        Assert.InRange(anna.Last<rs_pvp_rejoin_match>().remainTime, 125_000, 130_000);
        Assert.Equal(3, anna.Last<rs_group_match_user_info>().userSerial.Count);
        Assert.InRange(anna.Last<rs_race_match_info>().score.Max(), 1, 8);

        // The race's clock stands still while no server runs.
        Restart(() => SkipHours(1));
        anna = SignInAgain(anna);
        ben = SignInAgain(ben);
        // The hour without a server has cost nothing. The upper limit is 5 seconds higher than
        // before, as the race may resume from a slightly earlier moment.
        Assert.InRange(ben.Last<rs_pvp_rejoin_match>().remainTime, 125_000, 135_000);
        // One second more than the longest time that may be left.
        Wait(136, anna, ben);
        Assert.True(anna.Has<rs_race_result>() && ben.Has<rs_race_result>());
    }

    [Fact]
    public void A_race_that_had_not_begun_when_the_server_died_never_begins_without_its_racers()
    {
        (TableGame anna, TableGame ben) = Race(2, isEntered: false);
        long gold = GoldOf(anna);
        foreach (TableGame game in new[] { anna, ben }) game.GetReady();
        anna.Send(new rq_pvp_start());
        Restart();
        SignInAgain(ben);
        // The members are evaluated in order, so the gold is read after Anna has signed in again.
        // It is unchanged, as no fee was taken for a race that didn't begin.
        Assert.Equal((0, gold), (SignInAgain(anna).Last<rs_pvp_rejoinable_match>().stageIndex, GoldOf(anna)));
    }

    [Fact]
    public void Racers_hear_later_who_has_won_while_they_were_disconnected()
    {
        (TableGame anna, TableGame ben) = Race(2);
        foreach (TableGame game in new[] { anna, ben }) game.Game.Disconnect();
        // The race ends while neither has a connection, so both can learn of it only when they
        // sign in.
        Server.RunCommand($"wins {anna.Serial}");
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        Assert.Equal((true, false, true), (anna.Has<rs_pvp_won_away>(), ben.Has<rs_pvp_won_away>(), ben.Has<rs_pvp_lost_away>()));
        // The client of a winner who was away asks for a match's rewards once more. Racers get theirs only once, wherever they are.
        long coins = Coins();
        anna.Send(new rq_last_stage_reward_twice());
        Assert.Equal((1, 1), (coins, Coins()));

        long Coins()
        {
            long has = 0;
            Server.Do(context => has = context.PlayerOf(anna.Serial).Purse.PvpCoins);
            return has;
        }
    }

    [Fact]
    public void A_shot_is_taken_back_three_times_for_diamonds()
    {
        (TableGame anna, _) = Race(2);
        Server.Do(context => context.PlayerOf(anna.Serial).Purse.Diamonds = 100);
        // Before the first shot there is nothing to take back, which gives 1.
        Assert.Equal(1, Ask());
        Miss();
        for (int back = 0; back < 3; back++)
        {
            Miss();
            // The first request takes the shot back, and the second finds none left to take back.
            // Both are sent in this order.
            Assert.Equal([0, 1], [Ask(), Ask()]);
        }

        Miss();
        Assert.Equal(1, Ask());
        // Three shots taken back cost 90 diamonds together; the refused requests cost nothing.
        Server.Do(context => Assert.Equal(10, context.PlayerOf(anna.Serial).Purse.Diamonds));

        void Miss() => Play(anna, TableGame.Shot);

        int Ask() => TakeBack(anna);
    }

    [Fact]
    public void A_shot_that_scored_can_t_be_taken_back()
    {
        (TableGame anna, _) = Race(2);
        Server.Do(context => context.PlayerOf(anna.Serial).Purse.Diamonds = 100);
        Play(anna, TableGame.Shot);
        // The first ball lies before a side pocket, the others out of the way.
        Vect[] balls =
            [new(0.25, 0, 0), new(0.35, 0, 1), .. Enumerable.Range(2, 8).Select(static ball => new Vect(-0.3, (0.15 * ball) - 0.8, ball))];
        // Balls 2 to 9 stand in a column at x = -0.3, from y = -0.5 to 0.55, away from the line of
        // the shot. The second list holds three zero vectors for each of the ten balls.
        Layout layout = new(ShotBytes.PackList(balls.ToList()), ShotBytes.PackList(new Vect[balls.Length * 3].ToList()));
        Server.Do(context => context.Get<Match>(context.PlayerOf(anna.Serial).Get<MatchStatus>().Match).Layout = layout);
        int score = anna.Last<rs_pvp_shot_precheck>().score;
        rq_pvp_shot_b shot = TableGame.Shot;
        // This direction leads along x, from the cue ball at 0.25 to ball 1 at 0.35 and the pocket
        // behind it.
        shot.cueDir = ShotBytes.Pack(90.0);
        Play(anna, shot);
        Assert.True(anna.Last<rs_pvp_shot_precheck>().score > score);
        Assert.Equal(1, TakeBack(anna));
        // The refusal must not cost anything.
        Server.Do(context => Assert.Equal(100, context.PlayerOf(anna.Serial).Purse.Diamonds));
    }

    [Fact]
    public void Races_are_open_only_at_their_time()
    {
        // Unlike Race, this test doesn't open the race by command, so the registration is turned
        // away.
        TableGame anna = Come("Anna's computer");
        anna.Send(new rq_pvp_register { battleStage = NineRace });
        Assert.Equal((int)RegisterAnswer.RoomClosed, anna.Last<rs_pvp_register>().result);
    }

    void Play(TableGame game, rq_pvp_shot_b shot)
    {
        // A player may have to wait after a foul.
        Wait(10, game);
        game.Send(shot);
        game.Report(1);
        // Gives the server time to finish the shot, so that what follows sees its outcome.
        Wait(15, game);
    }

    /// <summary>
    /// Returns 0 if the shot was taken back and 1 if the request was refused.
    /// </summary>
    static int TakeBack(TableGame game)
    {
        game.Send(new rq_pvp_second_chance());
        return game.Last<rs_pvp_second_chance>().result;
    }

    /// <summary>Starts a race for two persons, with bots in the other places.</summary>
    (TableGame, TableGame) Race(int racers, bool isEntered = true)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.RunCommand($"race {NineBall} {NineRace} 2");
        // The size has to be set before the two register.
        Server.RunCommand($"size {racers}");
        // Anna registers first; tests with equal scores rely on this order.
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register_b { battleStage = NineBall, eventStage = NineRace });
        // Bots take the places that are still free after a while. Two persons fill a race of two
        // by themselves.
        if (racers > 2) PassSeconds(20);
        // Tests of what happens before the start pass false and send the steps of entering
        // themselves.
        if (isEntered) Enter(anna, ben);
        foreach (TableGame game in new[] { anna, ben }) game.Balls.RemoveWhere(static ball => ball > PoolBalls.Nine);
        return (anna, ben);
    }
}
