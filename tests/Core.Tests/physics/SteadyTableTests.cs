/*
 * Plays whole breaks to check that the physics is repeatable, free of allocations and able to
 * stop. Break queues a shot on a new table, ToRest steps it until the shot is finished, and Bits
 * boils the final state down to a short hash. A change to the physics that alters even one last
 * bit shows up as a different hash.
 */
using System.Security.Cryptography;
using System.Text;
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>Shots end the same on every system, allocate nothing, and come to rest.</summary>
public class SteadyTableTests
{
    static TableWorld Break(int seed)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, seed, false);
        table.SetCuePower(1);
        table.QueueShot8Ball(true, 13);
        return table;
    }

    static void ToRest(TableWorld table)
    {
        while (!table.isShotFinish()) table.FixedUpdateCustom();
    }

    /// <summary>Includes how each ball is turned, since the balls have to look the same, too.</summary>
    static string Bits(TableWorld table)
    {
        StringBuilder bits = new();
        foreach (BallType ball in table.GetBallsType().ball)
        {
            // Adding 0 turns -0 into 0, which would otherwise be written differently though the
            // values are equal. The R format keeps enough digits to tell any two doubles apart,
            // and the invariant culture fixes the decimal point.
            foreach (Vect part in (Vect[])[ball.r, ball.v, ball.w, .. ball.b])
                bits.Append(FormattableString.Invariant($"{part.x + 0:R} {part.y + 0:R} {part.z + 0:R} "));
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.ASCII.GetBytes(bits.ToString())))[..16];
    }

    [Fact]
    public void A_break_ends_in_the_same_bits_on_every_system()
    {
        string[] ends = [.. Enumerable.Range(1, 3).Select(seed =>
        {
            TableWorld table = Break(seed);
            ToRest(table);
            return Bits(table);
        })];
        Assert.Equal(["9F769A5A9E42B079", "E12492CE81668D20", "9D8A27B058F55C1A"], ends);
    }

    [Fact]
    public void A_running_table_allocates_nothing()
    {
        // A complete break beforehand gets one-time costs, such as compiling the methods, out of
        // the way of the measurement.
        ToRest(Break(1));
        Assert.Equal(0, Allocations.Of(BreakBegun, ToRest));

        static TableWorld BreakBegun()
        {
            TableWorld table = Break(2);
            table.FixedUpdateCustom();
            return table;
        }
    }

    [Fact]
    public void A_spinning_ball_counts_as_standing_and_comes_to_rest()
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, 1, false);
        BallType ball = table.GetCueBall();
        ball.w = new(0, 0, 5);
        // Spin about the vertical axis doesn't move the ball, so the shot counts as finished while
        // proceed_dt still returns 1 for something in motion. Only after the spin has run down to
        // exactly zero does it return 0.
        Assert.True(table.isShotFinish());
        Assert.Equal(1, table.Physic.proceed_dt(table.GetBallsType(), table.GetBordesType(), new(), TableWorld.StepTime, 0));
        for (int i = 0; i < 200; i++) table.FixedUpdateCustom();
        Assert.Equal(default, ball.w);
        Assert.Equal(0, table.Physic.proceed_dt(table.GetBallsType(), table.GetBordesType(), new(), TableWorld.StepTime, 0));
    }
}
