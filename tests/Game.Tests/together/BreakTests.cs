/*
 * Plays one break with two separate copies of the game and checks that both tables end alike. The
 * players enter a room through the lobby, wait for the first turn, and only the one whose turn it
 * is pulls the power bar. The static functions at the end run inside the copy they are given to,
 * so each reads that player's own table.
 */
using System.Runtime.InteropServices;

namespace Felthaven.Game.Tests.Together;

/// <summary>Two players at one table, each in a game of his own; all that one hears of the other comes from the server.</summary>
public sealed class BreakTests : TogetherTest
{
    [Fact]
    public void Anna_breaks_and_Bens_table_ends_the_same()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client one in new[] { anna, ben }) one.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms) && ben.Ask(Seat.SeesRooms));
        foreach (Client one in new[] { anna, ben }) one.Do(static () => Seat.Hand.Press("Room 1101"));
        Until("both see the first turn", () => anna.Ask(IsAiming) && ben.Ask(IsAiming), seconds: 30);
        // Chance says who breaks; she is called Anna.
        if (ben.Ask(HasTurn)) (anna, ben) = (ben, anna);
        // Aiming can begin before the power bar is ready, and a pull at that moment could be lost.
        Until("Anna can break", () => anna.Ask(CanStrike));
        Assert.Equal((true, false), (anna.Ask(HasTurn), ben.Ask(HasTurn)));
        byte[] racked = ben.Ask(Layout);
        Assert.Equal(anna.Ask(Layout), racked);

        // Only the breaker's game gets this input, so movement on the other table has to come
        // through the server.
        anna.Do(PullTheBar);
        Until("the balls roll on Ben's table", () => ben.Ask(IsRolling), seconds: 1);
        Until("the next turn begins", () => anna.Ask(IsAiming) && ben.Ask(IsAiming), seconds: 60);
        // Shows that the balls moved at all, as two untouched racks would also be equal.
        Assert.NotEqual(racked, ben.Ask(Layout));
        Assert.Equal(anna.Ask(Layout), ben.Ask(Layout));
        Assert.Equal(anna.Ask(Shooter), ben.Ask(Shooter));
    }

    static bool CanStrike() => IsAiming() && CuePowerUI.Instant is { State: CuePowerUI.CuePowerState.Idle };

    static bool IsAiming() => Seat.Scene() == "GameScene" && MatchHelper.GetMatchState() == MatchState.ShotWait;

    static bool HasTurn() => MatchHelper.isMyTurn();

    static long Shooter() => MatchHelper.GetCurrTurnSerialID();

    static bool IsRolling() => MatchHelper.GetMatchState() == MatchState.Shot;

    static void PullTheBar()
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Named("PowerCueInput")!;
        // Pulls down across the bar, from 150 above its origin to 170 below.
        Seat.Hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, -170f)));
    }

    /// <summary>
    /// Bytes can pass between the copies, whereas each copy has a Vect type of its own. Comparing
    /// them demands that positions agree to the last bit.
    /// </summary>
    static byte[] Layout() => MemoryMarshal.AsBytes<Vect>([.. GameManager.Instant!.GetBallsType().ball.Select(static ball => ball.r)]).ToArray();
}
