using System.Runtime.InteropServices;

namespace Felthaven.Game.Tests.Together;

/// <summary>Two players at one table, each in a game of his own; all that one hears of the other comes from the server.</summary>
public sealed class LiveMatchTests : TogetherTest
{
    public enum Moment
    {
        Aims,
        Watches,
        Shoots,
        WatchesShot,
    }

    [Fact]
    public void Anna_breaks_and_Bens_table_ends_the_same()
    {
        (Client anna, Client ben) = SitDown();
        byte[] racked = ben.Ask(Layout);
        Assert.Equal(anna.Ask(Layout), racked);

        anna.Do(Seat.PullTheBar);
        Until("the balls roll on Ben's table", () => ben.Ask(IsRolling), seconds: 1);
        AwaitTurn(anna, ben);
        Assert.NotEqual(racked, ben.Ask(Layout));
    }

    [Theory]
    [InlineData(Moment.Aims)]
    [InlineData(Moment.Watches)]
    [InlineData(Moment.Shoots)]
    [InlineData(Moment.WatchesShot)]
    [InlineData(Moment.Aims, true)]
    [InlineData(Moment.WatchesShot, true)]
    public void Whoever_is_thrown_out_comes_back_to_the_same_table(Moment moment, bool isCarom = false)
    {
        (Client shooter, Client watcher) = SitDown(isCarom);
        shooter.Do(Seat.PullTheBar);
        Until("the balls roll", () => watcher.Ask(IsRolling), seconds: 1);
        AwaitTurn(shooter, watcher);
        if (watcher.Ask(Seat.HasTurn)) (shooter, watcher) = (watcher, shooter);
        if (moment is Moment.Shoots or Moment.WatchesShot)
        {
            Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
            shooter.Do(Seat.PullTheBar);
            Until("the balls roll again", () => watcher.Ask(IsRolling), seconds: 1);
        }

        Client lost = moment is Moment.Aims or Moment.Shoots ? shooter : watcher;
        WireOf(lost).Cut();
        lost.Do(Seat.StartAgain);
        Until("the game is set up", () => lost.Ask(Seat.Scene) == "SplashScene");
        lost.Do(Seat.LoadTables);
        Until("the player is back", () => lost.Ask(Seat.Scene) == "GameScene", seconds: 30);
        AwaitTurn(shooter, watcher);

        if (watcher.Ask(Seat.HasTurn)) (shooter, watcher) = (watcher, shooter);
        Until("the cue is there", () => shooter.Ask(Seat.CanStrike));
        shooter.Do(Seat.PullTheBar);
        Until("the match goes on", () => watcher.Ask(IsRolling), seconds: 1);
        AwaitTurn(shooter, watcher);
    }

    /// <summary>Answers with whoever breaks first.</summary>
    (Client Shooter, Client Watcher) SitDown(bool isCarom = false)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client one in new[] { anna, ben }) one.Do(isCarom ? Seat.OpenCaromRooms : Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms) && ben.Ask(Seat.SeesRooms));
        foreach (Client one in new[] { anna, ben }) one.Do(isCarom ? static () => Seat.Hand.Press("Room 2102") : static () => Seat.Hand.Press("Room 1101"));
        Until("both see the first turn", () => anna.Ask(Seat.IsAiming) && ben.Ask(Seat.IsAiming), seconds: 30);
        if (ben.Ask(Seat.HasTurn)) (anna, ben) = (ben, anna);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        // No break is like another, and one in forty ends the frame.
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Stage.Random = new(4));
        Assert.Equal((true, false), (anna.Ask(Seat.HasTurn), ben.Ask(Seat.HasTurn)));
        return (anna, ben);
    }

    /// <summary>All rests, and both see the same.</summary>
    void AwaitTurn(Client one, Client other)
    {
        Until("the next turn begins", () => one.Ask(Seat.IsAiming) && other.Ask(Seat.IsAiming), seconds: 60);
        Assert.Equal(one.Ask(Layout), other.Ask(Layout));
        Assert.Equal(one.Ask(Shooter), other.Ask(Shooter));
    }

    static long Shooter() => MatchHelper.GetCurrTurnSerialID();

    static bool IsRolling() => MatchHelper.GetMatchState() == MatchState.Shot;

    /// <summary>Number, place and rotation of each ball on the table.</summary>
    static byte[] Layout() => MemoryMarshal.AsBytes<Vect>(
        [.. GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b.Prepend(ball.r).Prepend(new Vect(ball.nr, 0, 0)))]).ToArray();
}
