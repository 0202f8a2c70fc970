/*
 * Checks that a game whose window was minimised agrees with the server and the other player again
 * once it is back. Most tests follow one path: seat the clients, send one away with Seat.GoAway,
 * let time pass with Run, bring it back with Seat.ComeBack, then compare. Run counts seconds while
 * ComeBack takes the absence in minutes, hence the divisions by 60. What is compared is clocks,
 * texts on the screen or the places of the balls, read from each client with Ask.
 */
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>A minimised game stands still, and the match goes on without it.</summary>
public sealed class MinimisedTests : LiveMatchTest
{
    const int Race = 4201;

    [Theory]
    [InlineData(Moment.Aims, 10, EightBall)]
    [InlineData(Moment.Watches, 10, ThreeCushion)]
    [InlineData(Moment.Shoots, 30, EightBall)]
    [InlineData(Moment.Shoots, 30, ThreeCushion)]
    [InlineData(Moment.WatchesShot, 3, EightBall)]
    [InlineData(Moment.WatchesShot, 25, EightBall)]
    [InlineData(Moment.WatchesShot, 25, ThreeCushion)]
    public void A_player_who_minimised_the_window_returns_to_the_match_as_it_is_by_then(Moment moment, double seconds, int room)
    {
        (Client shooter, Client watcher) = SitDown(room);
        (shooter, watcher) = Shoot(shooter, watcher);
        if (moment == Moment.Shoots) Strike(shooter, watcher);
        // The shooter leaves at Aims and Shoots, the watcher at the other two moments.
        Client away = moment is Moment.Aims or Moment.Shoots ? shooter : watcher;
        away.Do(Seat.GoAway);
        // The watcher has to be gone before the shot is played, or this case would be the same as
        // Watches. The shooter alone goes on.
        if (moment == Moment.WatchesShot)
        {
            Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
            shooter.Do(Seat.PullTheBar);
        }

        Run(seconds);
        away.Do(Seat.ComeBack, seconds / 60);
        Run(0.2);
        // One more whole shot shows that both games still take turns in step after the return.
        AwaitTurn(shooter, watcher);
        Shoot(shooter, watcher);
    }

    [Theory]
    [InlineData(EightBall, true)]
    [InlineData(EightBall, false)]
    [InlineData(Race, true)]
    public void A_player_who_comes_to_the_table_first_reads_that_an_opponent_is_awaited(int room, bool comesBack)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms("opponent computer 2", $"race {NineBall} {Race} 2");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, room);
        Until("Ben sets up his table", () => ben.Ask(Seat.Scene) == "GameScene", seconds: 30);
        // Ben leaves as soon as his scene has changed, before the match can begin, so Anna has to
        // be told what she waits for.
        ben.Do(Seat.GoAway);
        Until("Anna reads it", () => anna.Ask(Seat.Reads, Say.WaitingForYourOpponent));
        if (comesBack)
        {
            ben.Do(Seat.ComeBack, 0.2);
            Until("they play", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming));
        }
        else Until("she reads that he hasn't come", () => anna.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak), seconds: 60);

        // Holds for both cases: the notice must go when play begins as well as when another notice
        // takes its place.
        Assert.False(anna.Ask(Seat.Reads, Say.WaitingForYourOpponent));
    }

    [Fact]
    public void A_player_who_is_late_for_the_first_shot_at_carom_doesnt_read_that_the_opponent_has_left()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms("opponent computer 2");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, ThreeCushion);
        Until("the balls roll", () => ben.Ask(static () => MatchHelper.GetMatchState() == MatchState.BallRandomRoll), seconds: 30);
        ben.Do(Seat.GoAway);
        Until("Anna has waited in vain", () => anna.Ask(Seat.Reads, Say.YourOpponentLeftBeforeTheBreak), seconds: 70);
        ben.Do(Seat.ComeBack, 70 / 60.0);
        Until("he reads it", () => ben.Ask(Seat.Reads, Say.YourLastMatchCouldntBegin), seconds: 2);
    }

    /// <summary>Others race on, so the clocks don't wait for the player. That of the race runs even while balls roll.</summary>
    [Theory]
    [InlineData(false, 50)]
    [InlineData(true, 3)]
    public void A_racer_who_minimised_the_window_returns_to_clocks_that_are_right(bool shoots, double seconds)
    {
        Client anna = EnterRace(NineBall, Race);
        rs_pvp_turn_start? next = null;
        // Keeps the latest turn start, since any other message leaves the old value in place.
        WireOf(anna).Listener = message => next = message as rs_pvp_turn_start ?? next;
        if (shoots) anna.Do(Seat.PullTheBar);
        Run(0.5);
        anna.Do(Seat.GoAway);
        Run(seconds);
        anna.Do(Seat.ComeBack, seconds / 60);
        Run(0.5);
        // Forgets the turns that began before or just after the return, so that the loop below
        // measures up to a new one.
        next = null;
        (float race, float turn) = (anna.Ask(static () => MatchHelper.RemainMatchTime()), anna.Ask(TurnLeft));
        double waited = 0;
        for (; next == null; waited += 0.1) Run(0.1);
        // The server tells milliseconds. If the race clock showed 250 s and the message came 4 s
        // later, remainTime must be about 246000.
        Assert.Equal(next.remainTime / 1000.0, race - waited, 0.6);
        // Without a shot the turn ends by its clock, and the next begins a second after that. A
        // shot ends the turn earlier, so then only the race clock is compared.
        if (!shoots) Assert.Equal(waited, turn + 1, 0.6);

        static float TurnLeft() => MatchHelper.GetPlayer(0) is { } own ? own.PlayTurnTime - own.CurrPlayTurnTime : 0;
    }

    [Fact]
    public void A_game_that_has_stood_still_corrects_its_clocks()
    {
        (Client shooter, Client watcher) = SitDown(ThreeCushion);
        Run(3);
        // Sets both clocks wrong and then runs one frame of five seconds, which the game must take
        // for a standstill. The watcher's clocks stay untouched and serve as the measure.
        shooter.Do(static () =>
        {
            RunningMatch.Current!.SetRemainTime(600);
            RunningMatch.Current.GetCurrTurnPlayer()!.SetPlayRemainTime(29);
            Stage.RunMeasuredFrame(TimeSpan.FromSeconds(5));
        });
        Run(0.5);
        Assert.Equal(watcher.Ask(Seconds), shooter.Ask(Seconds), 0.5f);
        Assert.Equal(
            watcher.Ask(static () => MatchHelper.RemainMatchTime()), shooter.Ask(static () => MatchHelper.RemainMatchTime()), 0.5f);
    }

    [Fact]
    public void A_shot_against_the_computer_counts_even_if_the_window_is_minimised_meanwhile()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        anna.Do(Seat.EnterRoom, EightBall);
        Until("she breaks", () => anna.Ask(Seat.CanStrike) && anna.Ask(Seat.HasTurn), seconds: 60);
        anna.Do(Seat.PullTheBar);
        Run(0.5);
        anna.Do(Seat.GoAway);
        Run(100);
        anna.Do(Seat.ComeBack, 1.7);
        Until("the next turn begins", () => anna.Ask(Seat.IsAiming), seconds: 60);
        int[] places = [];
        Server.Do(context =>
        {
            ServersMatch match = context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match);
            // Thousandths of the x coordinate are enough: 0.3124 becomes 312 on both sides.
            places = [.. ShotBytes.UnpackList<Vect>(match.Layout!.Places)!.Select(static ball => (int)Math.Round(ball.x * 1000))];
        });
        // The texts are compared as a whole, so number, order and places of the balls in play must
        // all agree with the server's layout.
        Assert.Equal(
            anna.Ask(static () =>
                string.Join(' ', GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).Select(static ball =>
                    (int)Math.Round(ball.r.x * 1000)))),
            string.Join(' ', places));
    }
}
