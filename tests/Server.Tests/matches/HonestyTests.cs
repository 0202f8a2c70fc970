/*
 * Checks that the server goes by its own table when clients report wrong shots, send senseless
 * values or give up matches for profit. Most tests let two players meet, find out from Turn who
 * shoots, send a shot and then one or more reports. A report that fits the server's own result
 * settles the shot at once; after any other the server waits for the second player or for its own
 * balls to come to rest. Some tests therefore run the same physics beside the server, to know the
 * true outcome. Tests that expect nothing to happen count messages at the other player.
 */
using Felthaven.Core.Physics;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;

namespace Felthaven.Server.Tests.Matches;

public class HonestyTests : MatchTest
{
    /// <summary>A room without a fee.</summary>
    const int NearbyRoom = 3101;

    public HonestyTests() => Server.RunCommand("watchshots on");

    /// <summary>
    /// A client claims at once that the 8 has dropped. On an honest table all balls are still there, and would roll for seconds.
    /// </summary>
    [Theory]
    [InlineData("the shooter")]
    [InlineData("the watcher")]
    [InlineData("both")]
    [InlineData("somebody alone with a computer")]
    public void No_lie_about_a_shot_is_believed(string liar)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        if (liar.Contains("alone"))
        {
            // Anna has to break. If the computer had the first turn, the choice of the shooter
            // below would fall on Ben, who has left.
            Server.RunCommand("breaks person");
            ben.Game.Disconnect();
            MeetComputer(anna);
        }
        else
        {
            Meet(anna, ben);
        }

        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        rq_pvp_shot_b shot = TableGame.Shot;
        shot.cueBallPosY = ShotBytes.Pack(BallPoolDef.QUEUE_BALL_INIT_Y);
        shooter.Send(shot);
        // The shooter lies in each case but "the watcher", and the watcher in that case and in
        // "both". Whoever doesn't lie sends no report at all, so the server has nothing else to go
        // by.
        if (liar != "the watcher") shooter.Report(1, (8, 0));
        if (liar is "the watcher" or "both") watcher.Report(0, (0, 0), (8, 0));
        // Still the start of the first turn: the claim alone hasn't ended the shot.
        Assert.Equal(1, shooter.Count<rs_pvp_turn_start>());

        // Long enough for the balls to stop on the server's table. Its own result then has the 8
        // in place and begins the second turn.
        Wait(25, shooter);
        Assert.False(shooter.Has<rs_pvp_result>());
        Assert.Equal(2, shooter.Count<rs_pvp_turn_start>());
        Assert.Equal(shooter.Serial, shooter.Last<rs_pvp_shot_result_b>().userSerial);
        Assert.True(Has8(shooter.Last<rs_pvp_shot_result_b>()));
    }

    [Fact]
    public void The_server_judges_a_shot_during_which_it_has_failed()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        (anna.Turn.userSerial == anna.Serial ? anna : ben).Send(TableGame.Shot);
        // The shot is under way, so the server has to take it up again from what it stored.
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        // Both players tell the same lie. Even reports that agree don't replace the server's own
        // result.
        foreach (TableGame game in new[] { anna, ben }) game.Report(1, (8, 0));
        Assert.False(anna.Has<rs_pvp_result>());
        Assert.True(Has8(anna.Last<rs_pvp_shot_result_b>()));
    }

    /// <summary>
    /// A table is a row of balls with three doubles each: x, y and the ball's number. The number
    /// starts at byte 16 of each 24.
    /// </summary>
    static bool Has8(rs_pvp_shot_result_b shot) =>
        shot.tableInfo.Chunk(3 * sizeof(double)).Any(static ball => BitConverter.ToDouble(ball, 2 * sizeof(double)) == 8);

    /// <summary>
    /// One person has two accounts, and gives up match after match with one of them. At most five a day may bring a profit.
    /// </summary>
    [Theory]
    [InlineData(BackPorch, 0)]
    [InlineData(NearbyRoom, 0)]
    [InlineData(BackPorch, 60)]
    public void Nobody_gets_rich_by_matches_that_opponents_give_up(int room, double seconds)
    {
        const int Matches = 14, ADay = 5;
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        long coins = GoldOf(anna), both = coins + GoldOf(ben);
        // Only BackPorch takes a fee, 100 from each player. The prize is what a win pays if the
        // match lasted long enough.
        int wins = 0, paid = 0, fee = room == BackPorch ? 100 : 0, prize = 500;
        for (; wins < Matches; wins++)
        {
            // What was heard in earlier matches has to go, or the checks for the result and the
            // reward below would find old messages.
            anna.Heard.Clear();
            ben.Heard.Clear();
            Meet(anna, ben, room);
            TableGame shooter = anna.Turn.userSerial == anna.Serial ? anna : ben;
            rq_pvp_shot_b soft = TableGame.Shot;
            // A shot this weak keeps the match going without deciding it.
            soft.cuePower = ShotBytes.Pack(0.01);
            shooter.Send(soft);
            // With 60 seconds the players take turns with six more shots. With 0 Ben gives up
            // right after the first one.
            for (double waited = 0; waited < seconds; waited += 10)
            {
                Wait(10, anna, ben);
                if (anna.Turn.userSerial == anna.Serial) anna.Send(soft);
                else ben.Send(soft);
            }

            ben.Send(new rq_pvp_leave());
            Assert.Equal(anna.Serial, anna.Last<rs_pvp_result>().winnerSerial);
            if (anna.Has<rs_reward_item_list>()) paid++;
        }

        Assert.Equal(seconds > 0 ? ADay : 0, paid);
        // At BackPorch without waiting, Anna gains 5 * 100 = 500, Ben's fee from five matches, and
        // the other nine leave her gold as it was. With 60 seconds each of the five brings the
        // prize less her own fee, 400, so 500 + 5 * 300 = 2000.
        Assert.Equal(coins + (ADay * fee) + (paid * (prize - (2 * fee))), GoldOf(anna));
        // Ben pays 14 * 100 = 1400. Together they lose 900 without waiting (500 - 1400) and gain
        // 600 with it (2000 - 1400).
        Assert.Equal(both - ((Matches - ADay) * fee) + (paid * (prize - (2 * fee))), GoldOf(anna) + GoldOf(ben));
        Server.Do(context => Assert.Equal(paid, context.PlayerOf(anna.Serial).Purse.PvpCoins));

        // A match that is won at the table always counts.
        Meet(anna, ben, room);
        Server.RunCommand($"wins {anna.Serial}");
        Server.Do(context => Assert.Equal(paid + 1, context.PlayerOf(anna.Serial).Purse.PvpCoins));

        SkipHours(24);
        // The limit is for a day and not for good, so a match given up now counts again.
        Server.Do(context => Assert.True(context.PlayerOf(anna.Serial).Get<Forfeits>().Count()));
    }

    /// <summary>A player's own client plays for the computer. A client that never does so gains nothing by it.</summary>
    [Fact]
    public void Nobody_wins_because_the_computer_isnt_allowed_to_shoot()
    {
        TableGame anna = Come("Anna's computer");
        MeetComputer(anna);
        rq_pvp_shot_b soft = TableGame.Shot;
        soft.cuePower = ShotBytes.Pack(0.01);
        for (int minute = 0; minute < 10; minute++)
        {
            // In the computer's turn nothing is sent, and the whole minute passes without a shot.
            // Ten such minutes must not end the match.
            if (anna.Turn.userSerial == anna.Serial) anna.Send(soft);
            Wait(60, anna);
            Assert.False(anna.Has<rs_pvp_result>());
        }
    }

    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(0, -1, false)]
    [InlineData(0.02, 1, true)]
    public void A_client_cant_choose_the_direction_in_which_a_hit_ball_rolls(double x, double y, bool isHonest)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        TableGame shooter = anna.Turn.userSerial == anna.Serial ? anna : ben;
        rq_pvp_shot_b shot = TableGame.Shot;
        (shot.cueBallPosX, shot.cueBallPosY) =
            (ShotBytes.Pack(BallPoolDef.QUEUE_BALL_INIT_X), ShotBytes.Pack(BallPoolDef.QUEUE_BALL_INIT_Y));
        // With this direction a ball that is hit straight on rolls towards positive y. The claims
        // (1, 0) and (0, -1) are far from that and are replaced. (0.02, 1) is close enough and
        // goes to the watcher unchanged.
        shot.cueDir = ShotBytes.Pack(0.0);
        shot.lineParam = ShotBytes.Pack(new Vect(x, y, 0));
        shooter.Send(shot);
        List<byte> way = shooter.Last<rs_pvp_shot_b>().lineParam;
        if (isHonest) Assert.Equal(shot.lineParam, way);
        else Assert.True(ShotBytes.Unpack<Vect>(way).y > 0.99);
    }

    [Fact]
    public void A_cue_ball_that_is_back_on_the_table_is_reported_with_its_rotation()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        TableGame shooter = anna.Turn.userSerial == anna.Serial ? anna : ben;
        // Changes the stored match directly, as only two balls are needed: the cue ball and the 8.
        Server.Do(context =>
        {
            Match match = context.Get<Match>(context.PlayerOf(anna.Serial).Get<MatchStatus>().Match);
            // Positions hold the ball's number in z. Each ball has three vectors of rotation, and
            // those of the cue ball are all zero here, as for a ball that is off the table.
            match.Layout = new(
                ShotBytes.PackList(new List<Vect> { default, new(0, 0.5, 8) }),
                ShotBytes.PackList(new List<Vect> { default, default, default, Vect.one_x, Vect.one_y, Vect.one_z }));
            // The cue ball is in hand, so the shot puts it back on the table.
            match.Pool = match.Pool with { IsBreak = false, BallInHand = true };
        });
        rq_pvp_shot_b shot = TableGame.Shot;
        shot.cuePower = ShotBytes.Pack(0.05);
        shooter.Send(shot);
        Wait(60, anna, ben);
        // The first vector belongs to the cue ball. If it were still zero, clients would get a
        // ball without a rotation.
        Assert.NotEqual(default, ShotBytes.UnpackList<Vect>(ben.Last<rs_pvp_shot_result_b>().ballDirInfo)![0]);
    }

    [Fact]
    public void A_shooters_report_that_differs_from_the_servers_own_table_is_not_believed()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        // Each client gets a table of its own, set up from the value that the server sent to it.
        // Both must come to the same layout after each shot.
        RealTable[] tables = [new(anna, anna.Last<rs_pvp_match_info_b>().initValue), new(ben, ben.Last<rs_pvp_match_info_b>().initValue)];
        int shots = 0;
        while (!anna.Has<rs_pvp_result>() && shots < 60)
        {
            foreach (RealTable table in tables) table.BeginTurn();
            RealTable shooter = tables.Single(table => table.Game.Serial == anna.Turn.userSerial),
                watcher = tables.Single(table => table != shooter);
            rq_pvp_shot_b shot = TableGame.Shot;
            // A new direction for each shot. The count goes up here, so below it is 1 for the
            // first shot, and its remainder by 4 chooses what is wrong with it.
            shot.cueDir = ShotBytes.Pack(shots++ * 77.0);
            (shot.cueBallPosX, shot.cueBallPosY) = (ShotBytes.Pack(shooter.CueBall.x), ShotBytes.Pack(shooter.CueBall.y));
            // Moves the cue ball without having it in hand.
            if (shooter.Game.Turn.ballInHand == 0 && shots % 4 == 0) shot.cueBallPosX = ShotBytes.Pack(0.2);
            shooter.Game.Send(shot);
            // Without the ball in hand, the watcher must be told where the cue ball lies on the
            // table and not where the shooter claims to have put it.
            if (shooter.Game.Turn.ballInHand == 0)
                Assert.Equal(watcher.CueBall.x, ShotBytes.Unpack<double>(watcher.Game.Last<rs_pvp_shot_b>().cueBallPosX));
            rq_pvp_shot_result_b seen = watcher.Play(), told = shooter.Play();
            Assert.Equal(seen.tableInfo, told.tableInfo);
            bool lies = shots % 4 > 0;
            // Claims that the 8 was hit first and has dropped. Ball n has bit n - 1, so the 8 has
            // bit 7.
            if (shots % 4 == 1) (told.contectBall, told.ballInfo) = (1 << 7, [1 << 16 | 1 << 7]);
            // Lies about whether ball 10 has touched a cushion.
            if (shots % 4 == 3) told.cushionBall ^= 1 << 9;
            // Replaces the first double of the table, the x of the cue ball, and leaves the rest
            // as it was.
            if (shots % 4 == 2) told.tableInfo = [.. ShotBytes.Pack(0.3), .. told.tableInfo.Skip(sizeof(double))];
            // A correct precheck comes first, and must not make the false report after it count.
            if (shots % 4 == 2) shooter.Game.Send(Precheck(seen));
            shooter.Game.Send(told);
            // After an honest report the result is there at once. After a lie it is one short
            // until the watcher has reported too.
            Assert.Equal(lies ? shots - 1 : shots, ben.Count<rs_pvp_shot_result_b>());
            watcher.Game.Send(seen);
            Wait(20, anna, ben);
            Assert.Equal(seen.ballInfo, ben.Last<rs_pvp_shot_result_b>().ballInfo);
            Assert.Equal(seen.tableInfo, ben.Last<rs_pvp_shot_result_b>().tableInfo);
        }
    }

    [Fact]
    public void Nobody_gets_points_at_carom_for_a_shot_that_scored_nothing()
    {
        const int ClockmakersRoom = 2102;
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben, ClockmakersRoom);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        // Repeats on a table of the test's own what the server does: the same start value, the
        // same random roll, and then the same shot.
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_3CUSHION, anna.Last<rs_pvp_match_info_b>().initValue, randomRoll: true);
        table.BeginRandomRoll(anna.Last<rs_pvp_match_info_b>().initValue);
        while (!table.isShotFinish()) table.FixedUpdateCustom();

        rq_pvp_shot_b shot = TableGame.Shot;
        // Too soft to reach three cushions.
        shot.cuePower = ShotBytes.Pack(0.1);
        shooter.Send(shot);
        // Shows that both tables agree before the shot. Otherwise the watcher's report below would
        // be as wrong as the shooter's.
        Assert.Equal(table.GetCueBallPos().x, ShotBytes.Unpack<double>(watcher.Last<rs_pvp_shot_b>().cueBallPosX));
        table.CueAngle(ShotBytes.Unpack<double>(shot.cueDir));
        table.SetCuePower(0.1);
        table.QueueShot(false, ShotBytes.Unpack<double>(shot.shotParam));
        // Takes at least one step before asking whether the shot is over, because the balls are at
        // rest when it is queued.
        do table.FixedUpdateCustom();
        while (!table.isShotFinish());
        BallType[] balls = table.GetBallsType().ball;
        // The true report. The ball hit first is a bit again, ball 1 giving 1 and ball 2 giving 2,
        // and no ball gives 0.
        rq_pvp_shot_result_b seen = new()
        {
            contectBall = table.Physic.first_collision_ball_id() is > 0 and var first ? 1 << (first - 1) : 0,
            tableInfo = ShotBytes.PackList(balls.Select(ball => ball.r with { z = ball.nr }).ToList()),
            ballDirInfo = ShotBytes.PackList(balls.SelectMany(ball => ball.b).ToList()),
        };
        // Claims points in both ways: in a message of its own and in the cushions of the report.
        // The watcher must hear of neither.
        shooter.Send(new rq_pvp_match_score { result = 14 });
        shooter.Send(new rq_pvp_shot_result_b
        {
            contectBall = seen.contectBall,
            cushionBall = 14,
            tableInfo = seen.tableInfo,
            ballDirInfo = seen.ballDirInfo,
        });
        Assert.False(watcher.Has<rs_pvp_match_score>());
        // The watcher's report has no cushions, and with it the shot scores 0 and the turn passes
        // to the watcher.
        watcher.Send(seen);
        Wait(20, anna, ben);
        Assert.Equal((0, 0), (watcher.Last<rs_pvp_match_score>().score, watcher.Last<rs_pvp_shot_result_b>().cushionBall));
        Assert.Equal(watcher.Serial, watcher.Turn.userSerial);
    }

    /// <summary>
    /// A precheck has the same contents as a report, so it can be made from one.
    /// </summary>
    static rq_pvp_shot_precheck Precheck(rq_pvp_shot_result_b report) => new()
    {
        contectBall = report.contectBall,
        cushionBall = report.cushionBall,
        ballInfo = report.ballInfo,
        tableInfo = report.tableInfo,
        ballDirInfo = report.ballDirInfo,
    };

    [Fact]
    public void Senseless_match_requests_reach_nobody()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        // There is no match yet, and neither request may do anything to the one that begins
        // afterwards.
        anna.Send(TableGame.Shot);
        anna.Send(new rq_pvp_start());
        Meet(anna, ben);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        // One value has the right length but is no number. The other is too short for a double,
        // which takes eight bytes.
        List<byte> none = ShotBytes.Pack(double.NaN), half = [1, 2, 3];
        // Each request but the first few kinds of shot stands for itself; Shoot spoils one field
        // of a usual shot, so that a refusal is due to that field.
        Request[] wrongs =
        [
            Shoot(shot => shot.shotParam = ShotBytes.Pack(1e9)),
            Shoot(shot => shot.cuePower = ShotBytes.Pack(-1.0)),
            Shoot(shot => shot.cueDir = none),
            Shoot(shot => shot.lineParam = half),
            Shoot(shot => shot.hitPointX = ShotBytes.Pack(5.0)),
            Shoot(shot => shot.additionalParam2 = ShotBytes.Pack(83.0)),
            Shoot(shot => shot.cueBallPosX = ShotBytes.Pack(3.0)),
            new rq_pvp_cue_move_b { cueDir = half },
            new rq_pvp_cue_move_b { cueDir = ShotBytes.Pack(1e300) },
            new rq_pvp_cue_spin_b { hitPointX = none, hitPointY = none, cuePosX = none, cuePosY = none },
            new rq_pvp_ball_inhand_b { ballPosX = none, ballPosY = none },
            // From behind the rack the 8 would be easy to pot.
            new rq_pvp_ball_inhand_b { ballPosX = ShotBytes.Pack(0.0), ballPosY = ShotBytes.Pack(0.75) },
            new rq_pvp_call_pocket { callInfo = 3 },
            new rq_pvp_send_message { messagePackSerial = 1, messageIndex = 100000 },
            new rq_pvp_shot_result_b(),
            new rq_pvp_shot_precheck { ballInfo = [1 << 16 | 1 << 7], contectBall = 1 },
            new rq_pvp_match_score { result = 14 },
        ];
        Check(shooter, wrongs);
        // The values are fine here, but it isn't the watcher's turn.
        Check(watcher,
        [
            TableGame.Shot,
            new rq_pvp_cue_move_b { cueDir = ShotBytes.Pack(1.0) },
            new rq_pvp_shot_move_b { shotMove = ShotBytes.Pack(1.0) },
        ]);

        // A count that is too high is passed on as 99 and not dropped.
        shooter.Send(new rq_pvp_aim_count { aimCount = int.MaxValue });
        Assert.Equal(99, watcher.Last<rs_pvp_aim_count>().aimCount);

        // From here on a shot is under way, so a second shot and reports with impossible tables
        // can be tried: ball numbers 16 and 0.5, places off the table or not a number, and the
        // same ball twice.
        shooter.Send(TableGame.Shot);
        Vect ball = new(0, 0, 1);
        Check(shooter,
        [
            TableGame.Shot,
            Lie(ball with { z = 16 }),
            Lie(ball with { z = 0.5 }),
            Lie(ball with { x = double.NaN }),
            Lie(ball with { y = 99 }),
            Lie(ball, ball),
        ]);
        watcher.Report(1);
        shooter.Report(1);
        Wait(20, anna, ben);
        // The match has survived all that: the shot is settled and the second turn has begun.
        Assert.Equal(2, anna.Count<rs_pvp_turn_start>());

        // Sends the requests one by one, so that a failure points to a single one. The count is
        // taken after Listen, or messages still on their way would seem to be caused by the first
        // request.
        void Check(TableGame sender, Request[] requests)
        {
            watcher.Listen();
            int heard = watcher.Heard.Count;
            foreach (Request request in requests)
            {
                sender.Send(request);
                watcher.Listen();
                Assert.Equal(heard, watcher.Heard.Count);
            }
        }

        static rq_pvp_shot_b Shoot(Action<rq_pvp_shot_b> spoil)
        {
            rq_pvp_shot_b shot = TableGame.Shot;
            spoil(shot);
            return shot;
        }

        // Gives three vectors of rotation for each ball, as a report needs, so that only the
        // positions are wrong.
        static rq_pvp_shot_result_b Lie(params List<Vect> balls) =>
            new()
            {
                tableInfo = ShotBytes.PackList(balls),
                ballDirInfo = ShotBytes.PackList(Enumerable.Repeat(default(Vect), balls.Count * 3).ToList()),
            };
    }
}
