/*
 * Sets up moments of a match between clients that are joined by a server, and compares what each
 * client shows or what the server holds. SitDown returns the player who breaks first; a test acts
 * on one client through Do and reads the others through Ask. News travels by way of the server, so
 * checks on the other side wait with Until or Soon. Shoot and AwaitTurn also compare both tables
 * after a shot, so a test that ends with a shot checks more than it says. Functions handed to a
 * client are static and take values as arguments, since each client runs its own copy of the game.
 */
using Felthaven.Game.Table.Cue;
using Felthaven.Server.Cues;
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>What one player does, the opponent sees.</summary>
public sealed class LiveMatchTests : LiveMatchTest
{
    [Fact]
    public void Anna_breaks_and_Bens_table_ends_the_same()
    {
        (Client anna, Client ben) = SitDown();
        byte[] racked = ben.Ask(Layout);
        Assert.Equal(anna.Ask(Layout), racked);

        anna.Do(Seat.PullTheBar);
        Until("the balls roll on Ben's table", () => ben.Ask(IsRolling), seconds: 1);
        AwaitTurn(anna, ben);
        // AwaitTurn has found both tables equal, but two untouched racks would be equal too; this
        // shows that the balls moved.
        Assert.NotEqual(racked, ben.Ask(Layout));
    }

    [Fact]
    public void Ben_sees_Annas_ball_in_hand_and_her_aim()
    {
        (Client anna, Client ben) = SitDown();
        // The drag starts on the cue ball and goes 40 to the side, so that the ball's x has to
        // change.
        anna.Do(static () =>
            Seat.Hand.Drag(BPUIHelper.BallToScreenPosition(0), BPUIHelper.BallToScreenPosition(0) + new Vector2(-40f, 90f)));
        Soon(() =>
        {
            // Ben's ball must first have left x = 0, because two balls that never moved would
            // agree as well.
            Assert.NotEqual(0, ben.Ask(CueBallX), 0.01);
            Assert.Equal(anna.Ask(CueBallX), ben.Ask(CueBallX), 0.0001);
        });

        // This drag starts 300 beside the ball, so it turns the cue and leaves the ball alone.
        // Seen from the ball, the finger swings by about 30 degrees (150 up at 260 across), well
        // over the 1 degree asked for below.
        anna.Do(static () => Seat.Hand.Drag(
            BPUIHelper.BallToScreenPosition(0) + new Vector2(300f, 0f), BPUIHelper.BallToScreenPosition(0) + new Vector2(260f, 150f)));
        Soon(() =>
        {
            Assert.NotEqual(0, ben.Ask(CueAngle), 1);
            Assert.Equal(anna.Ask(CueAngle), ben.Ask(CueAngle), 0.1);
        });
    }

    [Fact]
    public void Ben_reads_on_Annas_panel_what_she_says()
    {
        (Client anna, Client ben) = SitDown();
        // In the first seconds no chat message can be sent.
        Run(5);
        anna.Do(static () => Seat.Hand.Press("Chat"));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Say 100002"));
        // Each client shows its own player on panel 0, so Anna's words are on panel 0 for her and
        // on panel 1 for Ben. The next check makes sure that the other panel stays empty on both.
        Until("both read it", () => anna.Ask(IsSaid, 0) && ben.Ask(IsSaid, 1), seconds: 1);
        Assert.Equal((false, false), (anna.Ask(IsSaid, 1), ben.Ask(IsSaid, 0)));

        static bool IsSaid(int panel) => InGameUI.Instant!.GetPlayerUIComponent(panel).Object.Find("ChatMsg")!.Active;
    }

    [Fact]
    public void An_open_list_of_chat_messages_doesnt_block_the_power_bar()
    {
        (Client shooter, Client watcher) = SitDown();
        // Shoot may swap shooter and watcher, so the player with the open list is kept apart, and
        // shots are played until the turn is hers.
        Client next = watcher;
        next.Do(static () => Seat.Hand.Press("Chat"));
        while (shooter != next) (shooter, watcher) = Shoot(shooter, watcher);
        // Strike allows one second for the balls to roll on the watcher's table, so a blocked bar
        // fails here.
        Strike(shooter, watcher);
    }

    [Fact]
    public void A_cue_that_Anna_takes_in_mid_match_lies_on_both_tables()
    {
        const int Better = 1406;
        (Client anna, Client ben) = SitDown();
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {Better} 3");
        Until("Anna has it", () => anna.Ask(static () => CueModel.MyCueData.Values.Any(static cue => cue.Index == Better)));
        // Owning the cue isn't enough to put it on the table; without this check the later wait
        // could succeed before she has chosen it.
        Assert.NotEqual(Better, anna.Ask(CueOnTable));

        anna.Do(static () => Seat.Hand.Press("Button_Pause"));
        Run(0.5);
        anna.Do(Seat.Press, Say.ChangeCue);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press($"Use {Better}"));
        Until("both see it", () => anna.Ask(CueOnTable) == Better && ben.Ask(CueOnTable) == Better, seconds: 1);
        // Ben must see the new cue as his opponent's, not have it in his own hand.
        Assert.NotEqual(Better, ben.Ask(static () => CueModel.MyCue.ThisCueData?.Index ?? 0));
        // Anna's own cue is Ben's opponent cue, so these two lists have to match number for
        // number.
        Assert.Equal(
            anna.Ask(static () => string.Join(' ', CueModel.MyCue.CurrStats)),
            ben.Ask(static () => string.Join(' ', CueModel.OpponentCue.CurrStats)));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        Shoot(anna, ben);
    }

    [Fact]
    public void The_cue_in_hand_limits_the_spin_and_both_tables_show_the_same_spin()
    {
        const int Better = 1406, Plain = 1101;
        (Client anna, Client ben) = SitDown();
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {Better} 3");
        Until("Anna has it", () => anna.Ask(static () => CueModel.MyCueData.Values.Any(static cue => cue.Index == Better)));
        Take(Better);
        anna.Do(static () => Seat.Hand.Press("BallSpinButton"));
        Run(0.5);
        anna.Do(static () => Seat.Hand.PressAt(Hand.OnScreen(Stage.Find("Spin ball")!, new Vector2(150f, 0f))));
        Run(0.5);
        // Anna's better cue can hit farther from the ball's middle than Ben's own.
        (float chosen, double spin) = SeenByBoth();
        Take(Plain);
        (float reached, double less) = SeenByBoth();
        // The lower bounds matter as much as the upper ones: the plain cue must shorten the mark,
        // not reset it to the middle. With a chosen mark of 100, anything from 1 to 99 passes.
        Assert.InRange(reached, 1, chosen - 1);
        Assert.InRange(less, 0.001, spin - 0.001);
        // Going back to the better cue doesn't bring back the wider mark; what the plain cue cut
        // off stays cut off.
        Take(Better);
        Assert.Equal(reached, SeenByBoth().Mark, 0.1f);

        void Take(int index)
        {
            // The request names the owned cue by its serial, not by its index. First throws if
            // Anna doesn't have the cue yet, so the wait for it has to come before.
            anna.Do(
                static index => NetworkSession.Instant.On_rq_cue_change(CueModel.MyCueData.Values.First(cue => cue.Index == index).Serial),
                index);
            Until("both see the cue", () => anna.Ask(CueOnTable) == index && ben.Ask(CueOnTable) == index);
        }

        (float Mark, double Spin) SeenByBoth()
        {
            // Once both clients agree, Anna's values stand for both.
            Soon(() =>
            {
                Assert.Equal(anna.Ask(Mark), ben.Ask(Mark), 0.1f);
                Assert.Equal(anna.Ask(Spin), ben.Ask(Spin));
            });
            return (anna.Ask(Mark), anna.Ask(Spin));
        }

        static float Mark() => BallSpinButtonUI.Instant!.Object.Find("Mark")!.Position.X;
        static double Spin() => GameManager.Instant!.GetCurrentCueSpinX();
    }

    /// <summary>The cheapest Rare cue is what players save for on their first evening.</summary>
    [Theory]
    [InlineData(EightBall)]
    [InlineData(NineBall)]
    [InlineData(ThreeCushion)]
    [InlineData(FourBall)]
    public void The_first_rare_cue_makes_the_aim_line_at_least_a_quarter_longer(int room)
    {
        const int Plain = 1101, Rare = 1301;
        (Client anna, _) = SitDown(room);
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {Rare}");
        Run(0.5);
        float plain = LineWith(Plain);
        // If the plain line is 100 long, the rare one must be between 125 and 200.
        Assert.InRange(LineWith(Rare), 1.25f * plain, 2f * plain);

        float LineWith(int cue)
        {
            anna.Do(Take, cue);
            Run(0.5);
            // The balls are laid out on Anna's client alone; that does no harm, as no shot follows
            // and the tables aren't compared.
            anna.Do(AimAtABall);
            Run(0.1);
            return anna.Ask(Line);
        }

        static void AimAtABall()
        {
            GameManager table = GameManager.Instant!;
            BallType[] balls = table.GetBallsType().ball;
            // All balls go into a column at the side, 0.08 apart with the 8 at y = 0, to clear the
            // line of aim. The cue ball and the target are then put back on it, so their lines
            // must come after this one.
            foreach (BallType ball in balls) ball.r = new(-0.35, 0.08 * (ball.nr - 8), 0);
            table.GetCueBall().r = new(0, -0.5, 0);
            // At carom a full hit would leave the cue ball no way to go.
            if (table.IsCarom) balls[^1].r = new(BallPoolDef.BALL_R, 0, 0);
            else balls[1].r = default;
            CueController.Instant!.SetCueAngle(0);
        }

        static float Line()
        {
            // This part of the width is there with each cue and would blur the ratio: visible
            // lengths of 100 and 125 are widths of 119 and 144, only 1.21 times as much.
            const int HiddenByBall = 19;
            string name = GameManager.Instant!.IsCarom ? "Way of the cue ball" : "Way of the object ball";
            return Stage.FindAll<Widget>().Single(widget => widget.Name == name && widget.On).Width - HiddenByBall;
        }
    }

    [Fact]
    public void A_borrowed_cue_goes_back_in_mid_match_and_the_best_own_one_takes_its_place()
    {
        const int Borrowed = 1501, Own = 1101;
        (Client anna, Client ben) = SitDown();
        long account = anna.Ask(Seat.Account);
        // The cue runs out four seconds after the server's present time. Nobody asks for a change
        // of cue in this test: adding it puts it on the table, and its end brings back the other.
        Server.Do(context => context.PlayerOf(account).Cues.Add(Borrowed, 4, context.Seconds + 4));
        Until("both see it", () => anna.Ask(CueOnTable) == Borrowed && ben.Ask(CueOnTable) == Borrowed, seconds: 2);
        Until("both see her own", () => anna.Ask(CueOnTable) == Own && ben.Ask(CueOnTable) == Own, seconds: 5);
        // The list of cues gets a wait of its own, as it may change later than the table.
        Until("it is gone", () => !anna.Ask(static () => CueModel.MyCueData.Values.Any(static cue => cue.Index == Borrowed)), seconds: 1);
        Shoot(anna, ben);
    }

    [Fact]
    public void Aims_that_a_character_gives_are_added_up_and_kept_for_later_matches()
    {
        (Client anna, _) = SitDown();
        int once = GetHelp();
        // The second reading must be the sum of both gifts: 3, then 6. This holds only if nothing
        // was stored before, as a stored 5 would give 8 and then 11. Asking for more than 0 rules
        // out 0 and 0.
        Assert.Equal((true, 2 * once), (once > 0, GetHelp()));

        int GetHelp()
        {
            anna.Do(static () =>
            {
                BS_CHAR_GLOBAL helper = TableUtil.All<BS_CHAR_GLOBAL>()
                    .First(static one => CharSkill_Global.Active(one.index, 1)?.Index == (int)CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT);
                // The answer is handed straight to the client's handler, so the server has no part
                // in it.
                NetworkSession.Instant.NetworkEvent.Call_rs_pvp_active_skill(
                    new rs_pvp_active_skill
                    {
                        userSerial = Seat.Account(),
                        actCharIndex = [helper.index],
                        actCharGrade = [1],
                        actCharLevel = [1],
                    });
            });
            Run(0.5);
            return anna.Ask(static () => PrefsX.GetInt(RunningMatch.ExtraAimKey));
        }
    }

    [Fact]
    public void Ten_shots_of_all_kinds_roll_alike_on_both_tables()
    {
        (Client shooter, Client watcher) = SitDown();
        (shooter, watcher) = Shoot(shooter, watcher);
        // With these random numbers nobody pots the 8.
        foreach (Client one in new[] { shooter, watcher }) one.Do(static () => Stage.Random = new(5));
        for (int shot = 1; shot <= 10; shot++)
        {
            Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
            // After each Shoot the shooter is the one with the next turn, so the spin and cut are
            // always set on the client that strikes.
            shooter.Do(PrepareShot, shot);
            (shooter, watcher) = Shoot(shooter, watcher);
        }
    }

    [Theory]
    [InlineData(EightBall)]
    [InlineData(ThreeCushion)]
    public void A_shooter_whose_balls_rolled_differently_takes_over_the_servers_table(int room)
    {
        (Client anna, Client ben) = SitDown(room);
        Strike(anna, ben);
        // Slowing the cue ball on Anna's client only, while it rolls, makes her balls stop
        // elsewhere than Ben's. AwaitTurn can then succeed only if the tables have been brought
        // together again.
        anna.Do(static () => GameManager.Instant!.GetCueBall().v *= 0.5);
        AwaitTurn(anna, ben);
        // The difference was made on purpose, so what her client logged about it mustn't count
        // against the test.
        anna.Do(Seat.ForgetErrors);
    }

    [Fact]
    public void A_computer_player_shoots_from_where_it_puts_the_cue_ball_even_if_the_server_answers_late()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("breaks rival");
        anna.Do(Seat.EnterRoom, EightBall);
        Miss();
        Until(
            "the computer has the ball in hand",
            () => anna.Ask(Seat.IsAiming) && anna.Ask(static () => MatchHelper.isFreeCueBall() && !MatchHelper.isMyTurn()),
            seconds: 30);
        // The computer plays on Anna's client, so it can place the ball and shoot while nothing
        // comes through from the server. RoundTrip after the release lets the server catch up
        // before its match is read.
        WireOf(anna).IsHeld = true;
        Until("the computer shoots", () => anna.Ask(IsRolling), seconds: 30);
        WireOf(anna).IsHeld = false;
        RoundTrip();
        (long account, byte[] put, byte[] shot) = (anna.Ask(Seat.Account), [], []);
        Server.Do(context =>
        {
            ServersMatch match = context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match);
            (put, shot) =
                ([.. match.CueBall!.ballPosX, .. match.CueBall.ballPosY], [.. match.Shot!.cueBallPosX, .. match.Shot.cueBallPosY]);
        });
        // Both places are compared as packed bytes, x and then y, so even a tiny difference fails.
        Assert.Equal(put, shot);

        // If her table differed from the server's, it would log that after her next shot.
        Miss();
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming), seconds: 30);

        void Miss()
        {
            // The rival breaks and may stay at the table for several shots, hence the long wait.
            Until("Anna may shoot", () => anna.Ask(Seat.CanStrike) && anna.Ask(Seat.HasTurn), seconds: 180);
            anna.Do(Seat.Miss);
        }
    }

    [Fact]
    public void A_9_potted_with_a_foul_is_spotted_again_beside_a_ball_on_its_spot()
    {
        (Client shooter, Client watcher) = SitDown(NineBall);
        (shooter, watcher) = Shoot(shooter, watcher);
        // The same layout has to go to both clients and then to the server, or the shot would
        // start from different tables.
        foreach (Client one in new[] { shooter, watcher }) one.Do(LayNineBeforePocket);
        (long account, byte[] places, byte[] turns) = (shooter.Ask(Seat.Account), shooter.Ask(Places), shooter.Ask(Turns));
        Server.Do(context =>
            context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match).Layout = new([.. places], [.. turns]));
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        // At -90 the cue ball runs along x from 0.25 straight into the 9 at 0.35. The lowest ball,
        // which has to be hit first, lies elsewhere, and that makes the foul.
        shooter.Do(static () => CueController.Instant!.SetCueAngle(-90));
        Shoot(shooter, watcher);
        // The lowest ball lies at (0, 0.54), on the spot, so the 9 comes to rest at the same y but
        // 0.058 to the side.
        Assert.Equal((0.058, 0.54), (watcher.Ask(NineX), watcher.Ask(NineY)));

        static void LayNineBeforePocket()
        {
            BallType[] balls = GameManager.Instant!.GetBallsType().ball;
            int lowest = MatchHelper.GetMode9BallTargetBallId();
            foreach (BallType ball in balls) ball.r = ball.nr == lowest ? new(0, 0.54, 0) : new(-0.3, 0.08 * (ball.nr - 9), 0);
            (balls[0].r, balls[9].r) = (new(0.25, 0, 0), new(0.35, 0, 0));
        }

        // The z of each place carries the ball's number. Turns uses the same filter and order, so
        // that its entries belong to the same balls.
        static byte[] Places() =>
        [
            .. ShotBytes.PackList(
                GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game)
                    .Select(static ball => ball.r with { z = ball.nr }).ToList()),
        ];
        static byte[] Turns() =>
        [
            .. ShotBytes.PackList(
                GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b).ToList()),
        ];
        static double NineX() => Math.Round(GameManager.Instant!.GetBall(9)!.r.x, 3);
        static double NineY() => Math.Round(GameManager.Instant!.GetBall(9)!.r.y, 2);
    }

    [Theory]
    [InlineData(Say.Options)]
    [InlineData("")]
    public void Menus_that_were_left_open_close_when_the_winner_is_shown(string option)
    {
        (Client anna, Client ben) = SitDown();
        // With an option the pause menu is opened and the option pressed in it; without one,
        // pressing Person2 is what opens a menu.
        anna.Do(static option => Seat.Hand.Press(option == "" ? "Person2" : "Button_Pause"), option);
        Run(0.5);
        if (option != "") anna.Do(Seat.Press, option);
        Run(0.5);
        // The menu must be seen open first, or its being closed at the end would prove nothing.
        Assert.True(anna.Ask(static () => InGameUI.Instant!.HasOpenMenu));
        ben.Do(static () => PauseUI.Instant!.OnQuitPopupOk());
        Until(
            "Anna reads that she has won",
            () => anna.Ask(static () => InGameUI.Instant!.Object.Find("ResultNotify") is { Active: true }),
            seconds: 5);
        Run(0.5);
        Assert.False(anna.Ask(static () => InGameUI.Instant!.HasOpenMenu));
    }

    static void Take(int cue) => NetworkSession.Instant.On_rq_cue_change(CueModel.MyCueData.Values.First(own => own.Index == cue).Serial);

    /// <summary>Gives each shot a different spin and cut, and some a steeper cue.</summary>
    static void PrepareShot(int number)
    {
        GameManager table = GameManager.Instant!;
        // The remainders by 5 and 7 give a pair of spins that doesn't recur within 35 shots. Shot
        // 9 gets 0.06 and -0.03, with a cut of 0.85.
        table.SetSpinValue(0.03 * (number % 5 - 2), 0.03 * (number % 7 - 3));
        table.SetCutShotValue(0.1 * number - 0.05);
        // Shots 3, 6 and 9 get angles of -33, -21 and -9.
        if (number % 3 == 0) table.CueMasseAngle(-45 + (4 * number));
    }

    /// <summary>The number of the cue that the screen shows; 0 if it isn't the current shooter's.</summary>
    static int CueOnTable()
    {
        CueInfo shooters = MatchHelper.isMyTurn() ? CueModel.MyCue : CueModel.OpponentCue;
        Texture? seen = Stage.FindAll<Picture>()
            .Single(static picture => picture is { Name: "Picture", Object.Parent.Name: "Cue" }).Texture;
        // The picture has to match before the index counts, so a wait on this number ends only
        // when both the cue's data and its picture have arrived.
        return seen == shooters.Image ? shooters.ThisCueData?.Index ?? 0 : 0;
    }

    static double CueAngle() => CueController.Instant!.GetCurrentCueAngle();

    static double CueBallX() => GameManager.Instant!.GetCueBallPos().x;
}
