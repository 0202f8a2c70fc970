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

        anna.Do(PullTheBar);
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
        shooter.Do(PullTheBar);
        Until("the balls roll", () => watcher.Ask(IsRolling), seconds: 1);
        AwaitTurn(shooter, watcher);
        if (watcher.Ask(HasTurn)) (shooter, watcher) = (watcher, shooter);
        if (moment is Moment.Shoots or Moment.WatchesShot)
        {
            Until("the cue is there", () => shooter.Ask(CanStrike));
            shooter.Do(PullTheBar);
            Until("the balls roll again", () => watcher.Ask(IsRolling), seconds: 1);
        }

        Client lost = moment is Moment.Aims or Moment.Shoots ? shooter : watcher;
        WireOf(lost).Cut();
        lost.Do(Seat.StartAgain);
        Until("the game is set up", () => lost.Ask(Seat.Scene) == "SplashScene");
        lost.Do(Seat.LoadTables);
        Until("the player is back", () => lost.Ask(Seat.Scene) == "GameScene", seconds: 30);
        AwaitTurn(shooter, watcher);

        if (watcher.Ask(HasTurn)) (shooter, watcher) = (watcher, shooter);
        Until("the cue is there", () => shooter.Ask(CanStrike));
        shooter.Do(PullTheBar);
        Until("the match goes on", () => watcher.Ask(IsRolling), seconds: 1);
        AwaitTurn(shooter, watcher);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(1, true)]
    public void A_whole_frame_ends_for_both_with_the_same_winner(int seed, bool isCarom = false)
    {
        (Client anna, Client ben) = SitDown(isCarom);
        anna.Do(PullTheBar);
        foreach (Client one in new[] { anna, ben }) one.Do(LetComputerPlay, seed);
        Until("somebody has won", () => anna.Ask(Winner) != 0 && ben.Ask(Winner) != 0, seconds: 1800);
        Assert.Equal(anna.Ask(Winner), ben.Ask(Winner));
        Until("both are in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2" && ben.Ask(Seat.Scene) == "LobbyScene2");
    }

    /// <summary>Answers with whoever breaks first.</summary>
    (Client Shooter, Client Watcher) SitDown(bool isCarom = false)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client one in new[] { anna, ben }) one.Do(isCarom ? Seat.OpenCaromRooms : Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms) && ben.Ask(Seat.SeesRooms));
        foreach (Client one in new[] { anna, ben }) one.Do(isCarom ? static () => Seat.Hand.Press("Room 2102") : static () => Seat.Hand.Press("Room 1101"));
        Until("both see the first turn", () => anna.Ask(IsAiming) && ben.Ask(IsAiming), seconds: 30);
        if (ben.Ask(HasTurn)) (anna, ben) = (ben, anna);
        Until("the cue is there", () => anna.Ask(CanStrike));
        // No break is like another, and one in forty ends the frame.
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Stage.Random = new(4));
        Assert.Equal((true, false), (anna.Ask(HasTurn), ben.Ask(HasTurn)));
        return (anna, ben);
    }

    /// <summary>All rests, and both see the same.</summary>
    void AwaitTurn(Client one, Client other)
    {
        Until("the next turn begins", () => one.Ask(IsAiming) && other.Ask(IsAiming), seconds: 60);
        Assert.Equal(one.Ask(Layout), other.Ask(Layout));
        Assert.Equal(one.Ask(Shooter), other.Ask(Shooter));
    }

    static bool CanStrike() => IsAiming() && CuePowerUI.Instant is { State: CuePowerUI.CuePowerState.Idle };

    static bool IsAiming() => Seat.Scene() == "GameScene" && MatchHelper.GetMatchState() == MatchState.ShotWait && NetData.Instant.matchRejoin == null;

    static bool HasTurn() => MatchHelper.isMyTurn();

    static long Shooter() => MatchHelper.GetCurrTurnSerialID();

    static bool IsRolling() => MatchHelper.GetMatchState() == MatchState.Shot;

    static long Winner() => Matching1v1Model.Instant.ResultDue ? GlobalGameData.Instant.winSerialID : 0;

    /// <summary>From the next turn on.</summary>
    static void LetComputerPlay(int seed)
    {
        Stage.Random = new(seed);
        MatchHelper.GetPlayer(0)!.aiPlayer = true;
    }

    static void PullTheBar()
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Named("PowerCueInput")!;
        Seat.Hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, -170f)));
    }

    /// <summary>Number, place and rotation of each ball on the table.</summary>
    static byte[] Layout() => MemoryMarshal.AsBytes<Vect>(
        [.. GameManager.Instant!.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b.Prepend(ball.r).Prepend(new Vect(ball.nr, 0, 0)))]).ToArray();
}
