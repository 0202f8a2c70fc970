/*
 * Plays whole races and single turns with one or two clients against a server, and checks that
 * both sides hold the same balls, points, clocks and rewards. A test seats its players through
 * EnterRace, or through EnterLobby, OpenAllRooms and Seat.EnterRoom, then plays with Shoot and
 * breaks the line with LoseAndReturn. Static methods given to Ask and Do run against that client's
 * own game, whereas the server's state is reached through Server.Do and TableOf. Describe turns
 * both views of the table into the same form of text, so that they can be compared directly.
 */
using Felthaven.Core.Net.Protocol;
using Felthaven.Game.Table.Cue;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Races;
using Felthaven.Server.Requests;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Races over the server, of one or two players and bots. Each player has a separate game.</summary>
public sealed class RaceTests : TogetherTest
{
    /// <summary>
    /// Each race is named together with the room it belongs to, and the race command and EnterRace
    /// need both numbers in that order.
    /// </summary>
    const int NineBall = 4101, NineRace = 4201, ThreeCushion = 2102, CaromRace = 2201, FourBall = 2101, FourBallRace = 2202;
    /// <summary>
    /// Length is the time on the race clock and Penalty the wait after a foul at pool, both in
    /// seconds. The limits and ranges below are derived from them.
    /// </summary>
    const int Length = 300, Penalty = 10, Referee = 3207;

    [Fact]
    public void Only_players_who_are_signed_in_at_six_read_that_the_races_have_begun()
    {
        const double HoursToSix = 9, Minute = 1 / 60.0;
        // Sleep takes hours, so 9 less 1/60 leaves one minute before the start. The 70 seconds of
        // the wait below reach just beyond it.
        Sleep(HoursToSix - Minute);
        Client anna = EnterLobby("Anna");
        Until("Anna hears it", () => anna.Ask(Seat.Reads, Say.TheRaceEventHasBegun), seconds: 70);
        // Ben signs in only after Anna has read the news, so he comes too late for it. He goes on
        // to the rooms to show that it isn't made up for there either.
        Client ben = EnterLobby("Ben");
        ben.Do(static () => Seat.Hand.Press("Play"));
        Until("Ben chooses a room", () => ben.Ask(Seat.SeesRooms));
        Run(1);
        Assert.False(ben.Ask(Seat.Reads, Say.TheRaceEventHasBegun));
    }

    /// <summary>The server begins the next turn at once, even if the connection is lost meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_waits_after_a_forgiven_foul(bool isCutOff)
    {
        Client anna = EnterRace(NineBall, NineRace, [$"character all {Referee} 10 0", $"team all {Referee}", "guards on"]);
        anna.Do(static () => CueController.Instant!.SetRecommendedCueAngle(90));
        // Her balls rest before the news that the foul is forgiven arrives.
        if (!isCutOff) WireOf(anna).Delay = 5;
        anna.Do(static () => Seat.PullTheBar(100f));
        // Half a second after the pull the shot is on its way but the balls still roll, so the
        // line breaks in the middle of the turn.
        Run(0.5);
        if (isCutOff) LoseAndReturn(anna);
        else Until("the next turn begins", () => anna.Ask(Seat.CanStrike) || anna.Ask(Waits), seconds: 60);
        // The wait above also ends when a penalty shows, so a wrong penalty fails here with a
        // clear reason and not by running out of time.
        Assert.False(anna.Ask(Waits));
    }

    [Theory]
    [InlineData(NineBall, NineRace, false)]
    [InlineData(NineBall, NineRace, true)]
    [InlineData(ThreeCushion, CaromRace, false)]
    [InlineData(ThreeCushion, CaromRace, true)]
    [InlineData(FourBall, FourBallRace, false)]
    public void A_race_goes_from_the_rooms_to_the_result_and_home(int room, int race, bool isKilled)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Client[] all = [anna, ben];
        // A size of three with two clients leaves one seat for a bot, which is why three racers
        // are expected below.
        OpenAllRooms($"race {room} {race} 2", "size 3");
        List<Message> heard = [];
        // Ben's wire is listened to because his line is never cut, so the result can't be missed.
        // It is set before he enters, so that nothing escapes the list.
        WireOf(ben).Listener = heard.Add;
        foreach (Client one in all) one.Do(Seat.EnterRoom, race);
        Until("both have a table", () => all.All(static one => one.Ask(Seat.CanStrike)), seconds: 60);
        Assert.Equal((true, 3), (anna.Ask(static () => MatchHelper.isRaceMatch()), anna.Ask(Racers)));
        // Up to ten seconds may have passed before both tables were ready.
        Assert.InRange(anna.Ask(static () => MatchHelper.RemainMatchTime()), Length - 10, Length);

        // The place of the bar while she can shoot, for comparison with its place during the
        // penalty.
        float bar = anna.Ask(BarPlace);
        // Aims along the head string, where no ball lies at pool. Ben's balls must not move.
        anna.Do(static () => CueController.Instant!.SetRecommendedCueAngle(90));
        anna.Do(Seat.PullTheBar);
        // Aiming alone could still be the state before the break, so the wait also demands that
        // the break is over.
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming) && !anna.Ask(static () => MatchHelper.isBreakCueBall()), seconds: 30);
        // Only at pool is the foul paid for with a wait. At carom it costs a point, which other
        // tests cover.
        if (race == NineRace)
        {
            // Nine of the ten seconds pass, and the penalty must still show with the bar moved to
            // the left. After two more, at eleven, it must be gone and the bar back where it was.
            Run(Penalty - 1);
            Assert.True(anna.Ask(Waits) && anna.Ask(BarPlace) < bar);
            Run(2);
            Assert.False(anna.Ask(Waits));
            Assert.Equal(bar, anna.Ask(BarPlace));
        }

        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        // Anna's foul and penalty must not have touched Ben's table.
        Assert.True(ben.Ask(Seat.CanStrike));
        // The computer takes over only after a first pull by each player. From here on both games
        // play by themselves.
        foreach (Client one in all)
        {
            one.Do(Seat.PullTheBar);
            one.Do(LetComputerPlay);
        }

        Run(60);
        if (isKilled)
        {
            // The scores arrive when her table is ready.
            WireOf(anna).Listener = message => WireOf(anna).Delay = message is rs_race_match_info ? 0.5 : 0;
            // Anna's game starts afresh in the middle of the race. Ben, who never left, then gives
            // the standings that hers must match.
            LoseAndReturn(anna);
            Run(1);
            Assert.Equal(ben.Ask(Standings), anna.Ask(Standings));
            // The handover to the computer has to be repeated for the restarted game.
            anna.Do(Seat.PullTheBar);
            anna.Do(LetComputerPlay);
        }

        // The server judges a shot at once, so its table is ahead of hers while the balls roll.
        // They can be compared only when hers rest.
        Until("Anna's balls rest", () => anna.Ask(Seat.IsAiming), seconds: 30);
        Assert.Equal(ObjectBalls(anna), anna.Ask(ObjectBalls));
        Until(
            "the last seconds are counted, or somebody has won",
            () => anna.Ask(CountsDown) || heard.OfType<rs_race_result>().Any(),
            seconds: Length);
        // The countdown opens with 30 to 31 seconds left. A race that was won before the end of
        // its time never reaches it, so the check is skipped then.
        if (!heard.OfType<rs_race_result>().Any()) Assert.InRange(anna.Ask(static () => MatchHelper.RemainMatchTime()), 30, 31);
        // The 31 seconds that may be left and one to spare. If the race has been won already, this
        // ends at once.
        Until("it is over", () => heard.OfType<rs_race_result>().Any(), seconds: 32);
        Run(2);
        Assert.All(all, static one => Assert.True(one.Ask(SeesResult)));
        Assert.Equal(anna.Ask(Standings), ben.Ask(Standings));
        // The blank after the number matters: without it a winner numbered 12 would also match a
        // leader numbered 123. Single demands as well that the result was sent once.
        Assert.StartsWith($"{heard.OfType<rs_race_result>().Single().winnerSerial} ", anna.Ask(Standings));
        Run(3);
        // With the five seconds that have passed, the way home may take about eleven seconds from
        // the result.
        Until("both are in the lobby", () => all.All(static one => one.Ask(Seat.Scene) == "LobbyScene2"), seconds: 6);
    }

    [Fact]
    public void Racers_without_a_point_read_how_many_coins_they_get()
    {
        const long Fee = 500;
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Client[] all = [anna, ben];
        OpenAllRooms($"race {NineBall} {NineRace} 2", "size 2");
        foreach (Client one in all) one.Do(Seat.EnterRoom, NineRace);
        Until("both have a table", () => all.All(static one => one.Ask(Seat.CanStrike)), seconds: 60);
        // Read at the table, when the fee has already been paid. What comes in later is therefore
        // the fee and the gift together.
        long[] coins = [.. all.Select(static one => one.Ask(Coins))];
        // Nobody shoots, so the race runs for its full length and both end with no points.
        Until("it is over", () => all.All(static one => one.Ask(static () => Seat.ReadsWords(Say.Score(0)))), seconds: Length + 5);
        // With 1000 coins at the table and 1700 afterwards, the screen must show 500 for the fee
        // and 200 for the gift, as two separate amounts.
        foreach ((Client one, long before) in all.Zip(coins))
            Assert.True(
                one.Ask(ReadsAmount, Fee) && one.Ask(ReadsAmount, one.Ask(Coins) - before - Fee),
                "The fee that comes back or the gift can't be read.");

        static long Coins() => NetData.Instant.AccountProfile.money.Coin;

        static bool ReadsAmount(long amount) => Seat.ReadsWords(AmountText.ConvertNumberText(amount, isConvert: false));
    }

    [Fact]
    public void The_winner_of_a_race_reads_all_rewards_even_if_the_game_was_started_again()
    {
        const int League = 105, GiftsADay = 5;
        Client anna = EnterRace(NineBall, NineRace);
        long account = anna.Ask(Seat.Account), coins = 0, won = 0;
        Server.RunCommand($"league {account} {League}");
        Server.Do(context =>
        {
            // Uses up the gifts of the day before the win, so that the screen has to say so. The
            // purse is read after that in the same call, and only the win can change the
            // difference.
            RaceGifts gifts = context.PlayerOf(account).Get<RaceGifts>();
            for (int i = 0; i < GiftsADay; i++) gifts.Take(1);
            coins = context.PlayerOf(account).Purse.Gold;
        });
        LoseAndReturn(anna);
        // The race is won only after the restart, so the new game must know all it needs for the
        // rewards from the server.
        Server.RunCommand($"wins {account}");
        Until("she sees the result", () => anna.Ask(SeesResult));
        Run(1);
        Server.Do(context => won = context.PlayerOf(account).Purse.Gold - coins);
        Assert.True(anna.Ask(Seat.Reads, Say.UsedUpToday));
        // What the purse gained beyond the prize that the game knows must be the league's bonus. A
        // gain of 1300 with a prize of 1200 leaves 100, and that number has to be on the screen.
        long bonus = won - anna.Ask(static () => NetData.Instant.MatchPrize);
        Assert.True(anna.Ask(Seat.ReadsWords, AmountText.Times((int)bonus)), $"The league's bonus of {bonus} coins can't be read.");
        Assert.True(anna.Ask(Seat.Reads, Say.Experience));
    }

    [Fact]
    public void A_racer_who_returns_during_the_wait_after_a_foul_can_shoot()
    {
        Client anna = EnterRace(NineBall, NineRace);
        // The soft way to a foul at pool: the break along the head string meets no ball.
        anna.Do(static () => CueController.Instant!.SetRecommendedCueAngle(90));
        anna.Do(Seat.PullTheBar);
        Until("she has to wait", () => anna.Ask(Waits), seconds: 30);
        LoseAndReturn(anna);
        // Pulls directly and not through Shoot, which would wait until no penalty shows and so
        // hide one that was left over. The balls have to roll within a second.
        anna.Do(Seat.PullTheBar);
        Until("the balls roll", () => !anna.Ask(Seat.IsAiming), seconds: 1);
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming), seconds: 25);
    }

    [Theory]
    [InlineData(NineBall, NineRace, false)]
    [InlineData(NineBall, NineRace, true)]
    [InlineData(ThreeCushion, CaromRace, false)]
    [InlineData(ThreeCushion, CaromRace, true)]
    public void A_miss_that_is_taken_back_leaves_the_same_balls_here_and_at_the_server(int room, int race, bool losesTurn)
    {
        const string Yes = Say.TakeBack;
        Client anna = EnterRace(room, race, "money all diamond 100");
        // A fixed seed makes the random part of the shots the same in each run.
        anna.Do(static () => Stage.Random = new(4));
        // The first shot opens the table, so that the shot taken back later starts from places
        // that only the server and this game know.
        Shoot(anna, Seat.PullTheBar);
        MissAndTakeBack();
        // After a restart the game still counts the shot that she took back.
        LoseAndReturn(anna);
        // One of three uses is spent. The number has to come from the server, since the game that
        // counted it is gone.
        Assert.Equal("1/3", anna.Ask(Uses));
        MissAndTakeBack();
        Shoot(anna, Seat.PullTheBar);
        // A normal shot after the second one taken back shows that game and server still calculate
        // from the same places.
        Assert.Equal(ObjectBalls(anna), anna.Ask(ObjectBalls));

        // Plays a weak shot and takes it back, then checks that everything is as before. It needs
        // a table at rest and leaves it so, and each call spends one of the uses.
        void MissAndTakeBack()
        {
            (string before, double place) = (anna.Ask(ObjectBalls), anna.Ask(CueBall));
            // Too soft for any point.
            Shoot(anna, static () => Seat.PullTheBar(100f));
            // If the cue ball hadn't moved, the comparison after taking back would prove nothing.
            Assert.NotEqual(place, anna.Ask(CueBall));
            // She thinks it over for longer than a turn lasts.
            if (losesTurn) Run(35);

            anna.Do(static () => Seat.Hand.Press("Shot back button"));
            Run(0.5);
            anna.Do(Seat.Press, Yes);
            Run(1);
            // The cue ball is compared on its own, and only within the game, because Describe
            // leaves it out of both lists.
            Assert.Equal((before, place), (anna.Ask(ObjectBalls), anna.Ask(CueBall)));
            Assert.Equal(before, ObjectBalls(anna));
            // The miss would have brought a penalty at pool, and that must go with the shot.
            Assert.False(anna.Ask(Waits));
        }

        static string Uses() => Stage.Find("Uses")!.Get<Badge>()!.Text;
    }

    [Fact]
    public void A_racer_who_takes_a_shot_back_has_to_wait_for_the_answer_even_if_it_is_late()
    {
        Client anna = EnterRace(ThreeCushion, CaromRace, "money all diamond 100");
        Shoot(anna, Seat.PullTheBar);
        Shoot(anna, static () => Seat.PullTheBar(100f));
        // Set only now, so that the two shots before are played at normal speed and just the
        // answer to the request is late.
        WireOf(anna).Delay = 7;
        anna.Do(static () => Seat.Hand.Press("Shot back button"));
        Run(0.5);
        anna.Do(Seat.Press, Say.TakeBack);
        // Six seconds after the confirmation the answer, delayed by seven, is still on its way. A
        // pull now must do nothing, so she is still aiming. Two more seconds let the answer
        // arrive.
        Run(6);
        anna.Do(Seat.PullTheBar);
        Assert.True(anna.Ask(Seat.IsAiming));
        Run(2);
        // Had the pull been accepted, the game's balls would have moved away from those that the
        // server put back.
        Assert.Equal(ObjectBalls(anna), anna.Ask(ObjectBalls));
    }

    [Fact]
    public void At_carom_a_turn_without_a_shot_costs_a_point()
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms($"race {ThreeCushion} {CaromRace} 2");
        List<Message> heard = [];
        WireOf(anna).Listener = heard.Add;
        anna.Do(Seat.EnterRoom, CaromRace);
        Until("the table is there", () => anna.Ask(Seat.CanStrike), seconds: 60);
        long account = anna.Ask(Seat.Account);
        // Gives her three points on the server, and the line after it does the same in the game.
        // Otherwise there would be nothing to lose, or the two sides would disagree about the
        // score.
        Server.Do(context =>
        {
            ServersMatch table = TableOf(context, account);
            (table.Carom, table.Seats[0].Score) = (table.Carom with { Score = 3 }, 3);
        });
        anna.Do(static () => MatchHelper.GetPlayer(0)!.SetCushionScore(3));
        // The first message is the start of the opening turn, so the second one marks the end of
        // the turn that she let pass.
        Until("the next turn begins", () => heard.OfType<rs_pvp_turn_start>().Count() == 2, seconds: 35);
        // One point off the three. The last message about her own account counts, as bots get
        // scores too.
        Assert.Equal(2, heard.OfType<rs_pvp_match_score>().Last(told => told.userSerial == account).score);
        Assert.Equal(
            "Foul -1: No shot was played in time.", anna.Ask(static () => $"{MatchHelper.GetShotResult()}: {MatchHelper.GetShotStory()}"));
        Shoot(anna, Seat.PullTheBar);
        Assert.Equal(ObjectBalls(anna), anna.Ask(ObjectBalls));
    }

    /// <summary>
    /// The game has to ask whether a foul is forgiven before it sends the shot, since the server judges the shot at once.
    /// </summary>
    [Theory]
    [InlineData("on", 3)]
    [InlineData("off", 2)]
    public void A_character_saves_a_carom_racers_point(string guards, int score)
    {
        // The two cases differ only in the guards switch: with it the foul is forgiven and three
        // points remain, without it two.
        Client anna = EnterRace(ThreeCushion, CaromRace, [$"character all {Referee} 10 0", $"team all {Referee}", $"guards {guards}", "money all diamond 100"]);
        // The third number of each place is the number of the ball. The score is set on both
        // sides, so a lost point can show.
        Lay(anna, [new(0.3, -0.5, 0), new(0.3, 0.5, 1), new(0, 0.7, 2)], score: 3);
        // A soft shot along the short side hits no ball, which is a foul and costs a point.
        anna.Do(static () => CueController.Instant!.SetCueAngle(90));
        Shoot(anna, static () => Seat.PullTheBar(100f));
        Assert.Equal(score, anna.Ask(Points));
        // The diamonds for a shot that is taken back buy the point, too.
        anna.Do(static () => Seat.Hand.Press("Shot back button"));
        Run(0.5);
        anna.Do(Seat.Press, Say.TakeBack);
        // In both cases the score must be three: the saved point isn't given twice, and the lost
        // one returns.
        Run(1);
        Assert.Equal(3, anna.Ask(Points));

        static int Points() => MatchHelper.GetPlayer(0)!.CushionScore;
    }

    [Fact]
    public void A_ball_that_breaks_through_a_cushion_is_put_back_in_the_same_place_by_game_and_server()
    {
        Client anna = EnterRace(NineBall, NineRace);
        // The break is played first so that the balls laid out next aren't treated as a rack.
        Shoot(anna, Seat.PullTheBar);
        // The cue ball begins behind the long cushion, where nothing stops it. Ball 5 lies on its way back.
        Lay(anna,
        [
            new(0.5, 0.3, 0),
            .. Enumerable.Range(1, 9).Select(static ball => new Vect(ball == 5 ? 0.4 : -0.3, ball == 5 ? 0.3 : 0.08 * (ball - 5), ball)),
        ]);
        anna.Do(static () => CueController.Instant!.SetCueAngle(-90));
        Shoot(anna, Seat.PullTheBar);
        Vect place = default;
        long account = anna.Ask(Seat.Account);
        // The list begins with ball 0, the cue ball.
        Server.Do(context => place = ShotBytes.UnpackList<Vect>(TableOf(context, account).Layout!.Places)![0]);
        // Both coordinates must be equal to the last digit, since game and server calculate the
        // shot separately.
        Assert.Equal((place.x, place.y), (anna.Ask(CueBall), anna.Ask(static () => GameManager.Instant!.GetCueBallPos().y)));
        // The distance from the middle has to be less than the 0.5 where the ball was laid, so it
        // is back inside the cushion.
        Assert.InRange(Math.Abs(place.x), 0.3, 0.41);
    }

    /// <summary>
    /// Finds the match through the player's MatchStatus, so the player must be in one. It needs the
    /// context of a request and is therefore called inside Server.Do.
    /// </summary>
    static ServersMatch TableOf(RequestContext context, long account) =>
        context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match);

    /// <summary>Places all balls, in the player's game and on the server.</summary>
    void Lay(Client player, Vect[] balls, int score = 0)
    {
        // New places during a shot or a penalty would be overwritten by what is still going on, so
        // the table must be free first.
        Until("the cue is there", () => player.Ask(Seat.CanStrike) && !player.Ask(Waits));
        byte[] places = [.. ShotBytes.PackList(balls.ToList())];
        // The game is changed first and hands back the second half of the layout, so the server
        // can store exactly what the game has.
        byte[] turns = player.Ask(Put, places);
        long account = player.Ask(Seat.Account);
        // A static lambda can't capture the score, so it is passed along as an argument.
        player.Do(static points => MatchHelper.GetPlayer(0)!.SetCushionScore(points), score);
        Server.Do(context =>
        {
            // Layout and points change together in one call, and no old cue ball place is left to
            // override the new layout.
            ServersMatch table = TableOf(context, account);
            (table.Layout, table.CueBall, table.Carom, table.Seats[0].Score) =
                (new([.. places], [.. turns]), null, table.Carom with { Score = score }, score);
        });

        // Takes z as the number of the ball and not as a height: (0.3, 0.5, 1) puts ball 1 at x
        // 0.3, y 0.5 and height 0. Balls that aren't named keep their places.
        static byte[] Put(byte[] places)
        {
            foreach (Vect ball in ShotBytes.UnpackList<Vect>([.. places])!)
                GameManager.Instant!.GetBall((int)ball.z)!.r = ball with { z = 0 };
            return [.. ShotBytes.PackList(GameManager.Instant!.GetBallsType().ball.SelectMany(static ball => ball.b).ToList())];
        }
    }

    /// <summary>Kills the game and starts it again.</summary>
    void LoseAndReturn(Client lost)
    {
        // The line is cut before the restart, so the server sees a lost player and not a farewell.
        // The tables may be loaded only once the splash scene is there. The race must still be
        // running, or the wait for the game scene runs out.
        WireOf(lost).Cut();
        lost.Do(Seat.StartAgain);
        Until("the game is set up", () => lost.Ask(Seat.Scene) == "SplashScene");
        lost.Do(Seat.LoadTables);
        Until("the player is back", () => lost.Ask(Seat.Scene) == "GameScene" && lost.Ask(Seat.CanStrike), seconds: 30);
    }

    void Shoot(Client player, Action pull)
    {
        // A shot counts as done only when the balls have been seen to roll and to rest again.
        // Without the step in the middle, the last wait would end at once, as the player is still
        // aiming right after the pull.
        Until("the cue is there", () => player.Ask(Seat.CanStrike) && !player.Ask(Waits));
        Run(1);
        player.Do(pull);
        Until("the balls roll", () => !player.Ask(Seat.IsAiming), seconds: 1);
        Until("they rest", () => player.Ask(Seat.IsAiming), seconds: 40);
    }

    /// <summary>The object balls on the server's own table.</summary>
    string ObjectBalls(Client client)
    {
        // The overload without a parameter gives the same text for the game's own table, and tests
        // compare the two.
        long account = client.Ask(Seat.Account);
        string balls = "";
        Server.Do(context => balls = Describe(ShotBytes.UnpackList<Vect>(TableOf(context, account).Layout!.Places)!));
        return balls;
    }

    /// <summary>
    /// In the game a ball keeps its number apart from its place. It is put into z here, because the
    /// server's list has it there.
    /// </summary>
    static string ObjectBalls() => Describe(
        GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).Select(static ball => ball.r with { z = ball.nr }));

    /// <summary>
    /// Leaves out ball 0 and sorts by number, so the order in which either side stores its balls
    /// makes no difference.
    /// </summary>
    static string Describe(IEnumerable<Vect> balls) =>
        string.Join('\n', balls.Where(static ball => ball.z > 0).OrderBy(static ball => ball.z));

    /// <summary>
    /// Only the x coordinate, which is enough to see whether the ball has moved or returned.
    /// </summary>
    static double CueBall() => GameManager.Instant!.GetCueBallPos().x;

    static int Racers() => RunningMatch.Current!.RacePlayers.Count;

    /// <summary>All racers with their points, the leader first.</summary>
    static string Standings() =>
        string.Join(", ", RunningMatch.Current!.RacePlayers.Select(static racer => $"{racer.serialID} {racer.CushionScore}").Reverse());

    /// <summary>
    /// True while the penalty notice is shown. It needs the table's display to exist, so it can be
    /// asked only at the table.
    /// </summary>
    static bool Waits() => NotifyDisplayUI.Instant!.Object.Find("Penalty")!.Active;

    /// <summary>
    /// In the first case the race starts and ends while Ben is away. In the second Anna's report
    /// never arrives, so it doesn't begin at all.
    /// </summary>
    [Theory, InlineData(true, Say.YourLastRaceEndedWhile), InlineData(false, Say.YourLastMatchCouldntBegin)]
    public void A_racer_who_loses_the_connection_before_hearing_of_the_start_reads_what_became_of_the_race(bool begins, string reads)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms($"race {NineBall} {NineRace} 2");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, NineRace);
        Until("Anna is ready", () => WireOf(anna).Asked.Contains("rq_pvp_ready"), seconds: 30);
        RoundTrip();
        // The race begins when both have reported that their tables are there.
        WireOf(anna).IsHeld = !begins;
        Until("Ben has a table", () => ben.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // Ben's game hears nothing from here on, so it can't learn that the race has begun. The
        // silence ends after the cut, or the restarted game would get no answer.
        WireOf(ben).IsMute = true;
        if (begins) Until("Anna may shoot", () => anna.Ask(Seat.CanStrike), seconds: 30);
        else RoundTrip();
        WireOf(ben).Cut();
        WireOf(ben).IsMute = false;
        // Ends the running race with Anna as its winner, so that Ben finds it over when he comes
        // back.
        if (begins) Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        ben.Do(Seat.StartAgain);
        ReachLobby(ben);
        Assert.True(ben.Ask(Seat.Reads, reads));
    }

    [Fact]
    public void A_racer_who_returns_just_as_the_race_ends_sees_the_result()
    {
        Client anna = EnterRace(NineBall, NineRace);
        long account = anna.Ask(Seat.Account);
        Wire wire = WireOf(anna);
        // The steps of LoseAndReturn are written out here, because that method waits for the
        // table, and the race has to end before it is there.
        wire.Cut();
        anna.Do(Seat.StartAgain);
        Until("the game is set up", () => anna.Ask(Seat.Scene) == "SplashScene");
        anna.Do(Seat.LoadTables);
        bool isDescribed = false;
        // Once true it stays true, whatever messages follow.
        wire.Listener = message => isDescribed |= message is rs_pvp_rejoin_match;
        Until("the server describes the race", () => isDescribed);
        // With a minimised window, the game handles all messages at once when the player comes back, before the table is there.
        anna.Do(Seat.GoAway);
        // The result arrives while her window is minimised, so it waits behind the description of
        // the race and both are handled in one go.
        Server.RunCommand($"wins {account}");
        Run(1);
        anna.Do(Seat.ComeBack, 0.0);
        Until("she sees the result", () => anna.Ask(SeesResult));
    }

    [Fact]
    public void A_winner_of_a_race_whose_connection_breaks_before_the_result_can_be_read_is_told_after_the_login()
    {
        Client anna = EnterRace(NineBall, NineRace);
        bool isOver = false;
        WireOf(anna).Listener = message => isOver |= message is rs_race_result;
        Server.RunCommand($"wins {anna.Ask(Seat.Account)}");
        Until("the race is over", () => isOver);
        // Long enough for the result to reach the game, too short to read it.
        Run(0.5);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.YouWonYourLastMatchWhile), 20);
    }

    [Fact]
    public void A_racer_stays_in_the_race_when_another_one_leaves_before_the_start()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms($"race {NineBall} {NineRace} 2");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, NineRace);
        Until("Anna is ready", () => WireOf(anna).Asked.Contains("rq_pvp_ready"), seconds: 30);
        // Refusal is set before the cut. The other way round Ben could connect again in between
        // and take part after all.
        WireOf(ben).IsRefused = true;
        WireOf(ben).Cut();
        Until("Anna may shoot", () => anna.Ask(Seat.CanStrike), seconds: 30);
        // Anna asked for a place just once, so she wasn't sent back to look for another race.
        Assert.Single(WireOf(anna).Asked, static name => name == "rq_pvp_register_b");
    }

    /// <summary>Where the power bar is. It leaves the screen while the player can't shoot.</summary>
    static float BarPlace() => CuePowerUI.Instant!.At.X;

    /// <summary>
    /// Gives false where there is no race display, so it can be asked before and after the race.
    /// </summary>
    static bool CountsDown() => InGameRaceUI.Instant?.Object.Find("FinalTime")!.Active == true;

    /// <summary>
    /// Gives false while there is no result screen, so Until can poll it from any scene.
    /// </summary>
    static bool SeesResult() => InGameResultUI.Instant?.Object.Find("Place3") is { Active: true };

    static void LetComputerPlay()
    {
        // The fixed seed makes the computer's choices repeatable. Player 0 is the client's own
        // player, so each game plays for its owner.
        Stage.Random = new(4);
        MatchHelper.GetPlayer(0)!.aiPlayer = true;
    }
}
