using System.Runtime.InteropServices;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// Two players at one table, each in a separate copy of the game; all that they learn of each other comes from the server.
/// </summary>
public abstract class LiveMatchTest : TogetherTest
{
    protected const int EightBall = 1101, Cards = 1104, CalledPockets = 1109,
        Series = 1108, Stakes = 5101, NineBall = 4101, FourBall = 2101, ThreeCushion = 2102;

    public enum Moment
    {
        Breaks,
        SeesBreak,
        Aims,
        Watches,
        Shoots,
        WatchesShot,
    }

    /// <summary>Brings two players to a table. The shooter is the one who breaks.</summary>
    protected (Client Shooter, Client Watcher) SitDown(int room = EightBall)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        OpenAllRooms();
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.EnterRoom, room);
        Until("both see the first turn", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming), seconds: 30);
        if (ben.Ask(Seat.HasTurn)) (anna, ben) = (ben, anna);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        // The break is the same in each run, however long the way to the table took.
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Stage.Random = new(4));
        Assert.Equal((true, false), (anna.Ask(Seat.HasTurn), ben.Ask(Seat.HasTurn)));
        return (anna, ben);
    }

    protected void Strike(Client shooter, Client watcher)
    {
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        shooter.Do(Seat.PullTheBar);
        Until("the balls roll", () => watcher.Ask(IsRolling), seconds: 1);
    }

    /// <summary>Plays one shot. The returned shooter has the next turn.</summary>
    protected (Client Shooter, Client Watcher) Shoot(Client shooter, Client watcher)
    {
        if (watcher.Ask(Seat.HasTurn)) (shooter, watcher) = (watcher, shooter);
        Strike(shooter, watcher);
        AwaitTurn(shooter, watcher);
        return watcher.Ask(Seat.HasTurn) ? (watcher, shooter) : (shooter, watcher);
    }

    /// <summary>Waits for the next turn, and checks that both players see the same.</summary>
    protected void AwaitTurn(Client one, Client other)
    {
        Until("both aim", AreAiming, seconds: 60);
        // One of them may not have heard yet that the last turn is over.
        RoundTrip();
        Until("the next turn begins", AreAiming, seconds: 60);
        Soon(() =>
        {
            Assert.Equal(one.Ask(Layout), other.Ask(Layout));
            Assert.Equal(one.Ask(Situation), other.Ask(Situation));
            Assert.Equal(one.Ask(Seconds), other.Ask(Seconds), 0.5f);
        });

        bool AreAiming() => one.Ask(Seat.IsAiming) && other.Ask(Seat.IsAiming);
    }

    /// <summary>
    /// The player whose turn it is, the balls that each player has to pot, and in rooms for stakes the coins on both panels.
    /// </summary>
    static string Situation()
    {
        string turn = $"{MatchHelper.GetCurrTurnSerialID()} {MatchHelper.isBreakCueBall()} {MatchHelper.isFreeCueBall()}";
        Player[] players = [MatchHelper.GetPlayer(0)!, MatchHelper.GetPlayer(1)!];
        return $"{turn} {string.Join("; ", players.OrderBy(static player => player.serialID).Select(Describe))}";

        static string Describe(Player player)
        {
            string balls = $"{string.Join(',', player.HaveBalls)}, {string.Join(',', player.HaveHoleinBalls)}, cards {player.Cards.Bits}",
                coins = $"{player.takeMoney} of {MatchHelper.GetTableMoney()} coins, {Held(player)} held";
            return $"{player.CurrPlayBallType}: {balls}, {player.CushionScore} points, {coins}";
        }
    }

    static long Held(Player player) =>
        Discipline.Current.IsBettingRule(MatchHelper.GetRoomMatchRule()) ? player.havingCoin + player.takeMoney : 0;

    protected static float Seconds() => RunningMatch.Current!.GetCurrTurnPlayer()!.CurrPlayTurnTime;

    protected static bool IsRolling() => MatchHelper.GetMatchState() == MatchState.Shot;

    /// <summary>Number, place and rotation of each ball on the table.</summary>
    protected static byte[] Layout() => MemoryMarshal.AsBytes<Vect>(
    [
        .. GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game)
            .SelectMany(static ball => ball.b.Prepend(ball.r).Prepend(new Vect(ball.nr, 0, 0))),
    ]).ToArray();
}
