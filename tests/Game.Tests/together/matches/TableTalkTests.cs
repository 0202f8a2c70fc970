/*
 * Sets up rare shots on a real table with two game clients and a server, plays them, and checks
 * what each player has read. SitDown enters a room, plays the break and returns the client with
 * the turn first. Lay then puts the same balls on both clients and the server, so that all three
 * agree on what lies where. Play aims, strikes and lets TableTalk collect the texts until the next
 * turn or the end of the match. TableTalk calls the shooter Anna and the opponent Ben, whoever
 * really shoots, so the expected texts do the same.
 */
using System.Globalization;
using Felthaven.Core.Rules;
using Felthaven.Game.Table.Cue;
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// What both players read about a shot is true, and players who lose their turn learn why. These shots hardly ever happen by chance;
/// <c>bench/matches</c> shows all others.
/// </summary>
public sealed class TableTalkTests : TogetherTest
{
    const int EightBall = 1101, Cards = 1104, CalledPockets = 1109, NineBall = 4101, FourBall = 2101;
    /// <summary>
    /// NoShot has to lie outside the ball numbers, because 0 is a ball that can be aimed at.
    /// </summary>
    const int Referee = 3207, NoShot = -1;

    /// <param name="balls">"number x y" for each ball on the table, with commas between them.</param>
    /// <param name="aim">The ball that the shooter hits.</param>
    [Theory]
    [InlineData(
        EightBall, "0 0 -0.2, 9 0 0.2, 1 0.3 0.5, 8 0.3 -0.7", 9, "Foul: a solid had to be hit first",
        "Ben: ball in hand: Foul: a solid had to be hit first")]
    [InlineData(
        CalledPockets, "0 0.2 0, 1 0.38 0, 2 0 0.5, 8 0.3 -0.7", 1, "The 1 dropped into the wrong pocket",
        "Ben to shoot: The 1 dropped into the wrong pocket")]
    [InlineData(
        NineBall, "0 0.2 0, 9 0.38 0, 1 -0.3 0.5, 2 0.3 -0.7", 9,
        "\"Wrong ball first!\" + Foul: the 1 had to be hit first",
        "Ben: ball in hand: Foul: the 1 had to be hit first")]
    public void Both_players_read_what_was_wrong_with_a_shot(int room, string balls, int aim, string shooterReads, string opponentReads)
    {
        (Client anna, Client ben) = SitDown(room);
        // In each case the aimed ball lies straight in line with the cue ball and the others lie
        // aside, so it is surely hit first. At 8-ball, for example, the cue ball at 0 -0.2 runs
        // along the y axis into the 9 at 0 0.2.
        Lay(anna, ben, balls);
        TableTalk.Shot shot = Play(anna, ben, aim);
        Assert.Contains(shooterReads, shot.Shooter);
        Assert.Contains(opponentReads, shot.Opponent);
    }

    [Fact]
    public void A_foul_and_the_end_have_their_own_texts_in_a_card_match()
    {
        (Client anna, Client ben) = SitDown(Cards);
        // Both numbers are read before the first Lay. Each is a ball for which one player has a
        // card and the other has none, so hitting "his" is a foul for Anna but allowed for Ben.
        int hers = LowestOf(anna, ben), his = LowestOf(ben, anna);
        Lay(anna, ben, $"0 0 -0.2, {his} 0 0.2, {hers} 0.3 0.5");
        TableTalk.Shot foul = Play(anna, ben, his);
        Assert.Contains("Foul: no card for the ball hit first", foul.Shooter);
        Assert.Contains("Ben: ball in hand: Foul: no card for the ball hit first", foul.Opponent);
        // Lay cuts both hands down to the balls on the table. Only "his" is left of Ben's cards,
        // so potting it plays his last one.
        Lay(ben, anna, $"0 0.2 0, {his} 0.38 0, {hers} 0 0.5");
        TableTalk.Shot last = Play(ben, anna, his);
        Assert.Contains("You win: You played your last card!", last.Shooter);
        // Ben made this shot, but as the shooter he is called Anna in the texts.
        Assert.Contains("You lose: Anna played the last card.", last.Opponent);

        // The difference of the two sets leaves out cards that both players hold. Each client
        // counts itself as player 0.
        static int LowestOf(Client one, Client other) => (new BallSet(one.Ask(CardsInHand)) - new BallSet(other.Ask(CardsInHand))).Lowest;
        static int CardsInHand() => MatchHelper.GetPlayer(0)!.Cards.Bits;
    }

    [Theory]
    [InlineData(EightBall, "0 0 -0.2, 9 0 0.2, 1 0.3 0.5, 8 0.3 -0.7", 9)]
    [InlineData(FourBall, "0 0 -0.2, 1 0 0.2, 2 0.3 0.5, 3 0.3 -0.7", 1)]
    public void The_opponent_reads_that_a_character_saves_the_shooter_from_a_foul(int room, string balls, int aim)
    {
        (Client anna, Client ben) = SitDown(room, $"character all {Referee} 10 0", $"team all {Referee}", "guards on");
        // Both clients need the guard on the same person: the shooter is player 0 in her own game
        // and player 1 in the opponent's.
        anna.Do(static () => MatchHelper.GetPlayer(0)!.SetFoulGuard("Referee", "", 100));
        ben.Do(static () => MatchHelper.GetPlayer(1)!.SetFoulGuard("Referee", "", 100));
        Lay(anna, ben, balls);
        TableTalk.Shot shot = Play(anna, ben, aim);
        Assert.DoesNotContain("hit the other cue ball. Foul!", shot.Shooter);
        Assert.Contains("Referee saves Anna from a foul!", shot.Opponent);
    }

    [Theory]
    [InlineData(EightBall)]
    [InlineData(FourBall)]
    public void Both_players_read_that_the_shooters_time_is_up(int room)
    {
        (Client anna, Client ben) = SitDown(room);
        // Without a ball to aim at, Play only waits. The next turn then starts without a shot,
        // which TableTalk records as time that ran out.
        TableTalk.Shot shot = Play(anna, ben);
        Assert.Contains("Time is up.", shot.Shooter);
        Assert.Contains("Time is up.", shot.Opponent);
    }

    (Client Shooter, Client Watcher) SitDown(int room, params string[] commands)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms(commands);
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, room);
        Until("both see the first turn", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming), seconds: 60);
        // The server decides who breaks, so the names are swapped to let "anna" be the one with
        // the turn.
        if (ben.Ask(Seat.HasTurn)) (anna, ben) = (ben, anna);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        anna.Do(Seat.PullTheBar);
        // Both clients were aiming just before the break. Without this pause the wait below could
        // find them still aiming and end at once.
        Run(1);
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming), seconds: 60);
        Run(5);
        return anna.Ask(Seat.HasTurn) ? (anna, ben) : (ben, anna);
    }

    /// <summary>Places the same balls on both players' tables and the server's. At 8-ball the shooter plays the solids.</summary>
    void Lay(Client shooter, Client watcher, string balls)
    {
        long account = shooter.Ask(Seat.Account);
        foreach (Client one in new[] { shooter, watcher }) one.Do(Put, balls);
        (byte[] places, byte[] turns) = (shooter.Ask(Places), shooter.Ask(Turns));
        // Bits of the balls still in play, without the cue ball, whose number is 0. They are taken
        // from the shooter's table after Put has changed it.
        int left = shooter.Ask(static () =>
            BallSet.Of(GameManager.Instant!.GetBallsType().ball
                .Where(static ball => ball.in_game && ball.nr > 0).Select(static ball => ball.nr)).Bits);
        Server.Do(context =>
        {
            ServersMatch match = context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match);
            match.Layout = new([.. places], [.. turns]);
            match.CueBall = null;
            // Carom rooms have no pool judge; there the layout is all that has to change.
            if (PoolJudge.For(match.Rule) is { } judge)
            {
                // The rules must fit the new layout, or the server would judge the shot by the
                // balls that lay there before. Clearing BallInHand matters for the second shot of
                // the card match, which follows a foul.
                match.Pool = match.Pool with
                {
                    Table = new(left),
                    BallInHand = false,
                    Group = judge is EightBallJudge ? PlayBallType.SolidBall : match.Pool.Group,
                    Cards = match.Pool.Cards & new BallSet(left),
                    OpponentsCards = match.Pool.OpponentsCards & new BallSet(left),
                };
            }
        });
    }

    static void Put(string balls)
    {
        // "1 0.3 0.5" becomes key 1 with the place (0.3, 0.5, 0). A number given twice throws.
        Dictionary<int, Vect> places = balls.Split(", ")
            .Select(static one => one.Split(' ').Select(static number => double.Parse(number, CultureInfo.InvariantCulture)).ToArray())
            .ToDictionary(static one => (int)one[0], static one => new Vect(one[1], one[2], 0));
        GameManager table = GameManager.Instant!;
        PoolMatch? pool = RunningMatch.Current as PoolMatch;
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            bool stays = places.ContainsKey(i);
            // Only balls whose state changes move between the two lists, so none is entered twice.
            // At carom there are no such lists, and a ball missing from the text stays where it
            // is.
            if (pool != null && stays != pool.TableBalls.Contains(i))
            {
                if (stays) table.InitBallCenter(ball);
                ball.in_game = stays;
                (stays ? pool.TableBalls : pool.HoleInBalls).Add(i);
                (stays ? pool.HoleInBalls : pool.TableBalls).Remove(i);
            }

            if (stays) ball.r = places[i];
        }

        // Gives the client the same group that Lay gives the server.
        if (pool is { Judge: EightBallJudge }) pool.DecideBallGroup(MatchHelper.GetCurrTurnSerialID(), PlayBallType.SolidBall);
    }

    /// <summary>
    /// The z of each place carries the ball's number instead of a height.
    /// </summary>
    static byte[] Places() =>
    [
        .. ShotBytes.PackList(
            GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game)
                .Select(static ball => ball.r with { z = ball.nr }).ToList()),
    ];
    /// <summary>
    /// Uses the same filter as Places, so that both lists name the balls in the same order.
    /// </summary>
    static byte[] Turns() =>
    [
        .. ShotBytes.PackList(
            GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b).ToList()),
    ];

    TableTalk.Shot Play(Client shooter, Client watcher, int aim = NoShot)
    {
        // Each shot needs a new list: the turn start that ended the last shot would end the wait
        // below at once.
        List<Message> heard = [];
        WireOf(shooter).Listener = heard.Add;
        foreach (Client one in new[] { shooter, watcher }) one.Do(Reader.Begin);
        // The message that began this turn came before the listener was set, so the turn is given
        // here. Without it, TableTalk wouldn't notice that the time ran out.
        TableTalk talk = new(Server, [shooter, watcher], heard) { Turn = shooter.Ask(Seat.Account) };
        shooter.Do(static () =>
        {
            // Where a pocket must be called, it is pocket 0. The case with the wrong pocket relies
            // on the 1 dropping into another one.
            if (RunningMatch.Current is PoolMatch pool && pool.Judge.MustCall(pool.Turn)) pool.UXCallPocketSelect(0);
        });
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        if (aim != NoShot)
        {
            shooter.Do(Aim, aim);
            shooter.Do(Seat.PullTheBar, 60f);
        }

        Until("it is over", () =>
        {
            talk.Follow();
            // A shot that ends the match brings a result instead of another turn.
            return heard.Any(static one => one is rs_pvp_turn_start or rs_pvp_result);
        }, seconds: 60);
        // Follows for 8 more seconds (400 times 0.02), since texts can appear after the message
        // that ended the wait.
        for (int frames = 0; frames < 400; frames++)
        {
            Run(0.02);
            talk.Follow();
        }

        talk.Close();
        // List closes the record again, which adds nothing because Close has just emptied it. The
        // last entry is therefore still this shot.
        talk.List();
        return talk.Shots[^1];
    }

    /// <summary>Aims at a ball. At carom that number may be the shooter's own cue ball: then the other cue ball is meant.</summary>
    static void Aim(int ball)
    {
        if (ball == GameManager.Instant!.GetCueBallIndex()) ball = 0;
        Vect from = GameManager.Instant.GetCueBallPos();
        // The angle lies at the cue ball, between the y direction and the line to the centre of
        // the target, which makes it a full hit.
        CueController.Instant!.SetCueAngle(Vect.ComputeAngleBAC(from, from + Vect.one_y, GameManager.Instant.GetBall(ball)!.r));
    }
}
