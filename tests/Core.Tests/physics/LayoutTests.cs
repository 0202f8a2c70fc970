/*
 * Pins down what a table computes from a seed: random numbers, racks, lag rolls, cushion geometry
 * and the result of a stroke. Several tests get a fresh TableWorld from Table, which enters a game
 * with a fixed default seed, and compare its balls with recorded numbers. Enter has to come before
 * racks, rolls and shots are looked at, since it sets the game and the seed. Many values are
 * compared without tolerance, because two clients that differ in the last bit may drift apart
 * during a shot.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>Both players set up the same table from one seed.</summary>
public class LayoutTests
{
    static TableWorld Table(PhysicGameType game, int seed = 12345, bool randomRoll = false)
    {
        TableWorld table = new();
        table.Enter(game, seed, randomRoll);
        return table;
    }

    /// <summary>
    /// Skips index 0, the cue ball. Rounding y to six places makes the balls of one row tie in
    /// spite of tiny differences, so that x then orders them within the row.
    /// </summary>
    static IEnumerable<int> FromTheFront(TableWorld table) => table.GetBallsType().ball.Skip(1)
        .OrderBy(ball => Math.Round(ball.r.y, 6)).ThenBy(ball => ball.r.x).Select(ball => ball.nr);

    [Fact]
    public void Random_numbers_are_the_same_for_every_client()
    {
        static int[] Draws(int seed)
        {
            SimpleRandom random = new();
            random.seed(seed);
            return [.. Enumerable.Range(0, 5).Select(_ => (int)random.rand())];
        }
        // Seed 1 gives the familiar sequence of the Microsoft C runtime's rand: 1 * 214013 +
        // 2531011 = 2745024, shifted right by 16 bits, is 41. Seed -1 leads to 2316998 in the same
        // way, hence 35, so negative seeds have to work too.
        Assert.Equal([41, 18467, 6334, 26500, 19169], Draws(1));
        Assert.Equal([35, 29739, 3374, 11141, 31308], Draws(-1));
    }

    [Fact]
    public void Racks_follow_the_seed()
    {
        // Read in rows of 1, 2, 3, 4 and 5 balls, the 8 lies in the middle of the third row. In
        // the 9-ball diamond of 1, 2, 3, 2 and 1, the 1 is in front and the 9 in the middle with
        // both seeds.
        Assert.Equal([10, 6, 13, 9, 8, 11, 3, 5, 15, 12, 4, 2, 7, 1, 14], FromTheFront(Table(PhysicGameType.GAME_8BALL)));
        Assert.Equal([1, 3, 7, 2, 9, 4, 5, 6, 8], FromTheFront(Table(PhysicGameType.GAME_9BALL, 100)));
        Assert.Equal([1, 5, 2, 3, 9, 6, 8, 7, 4], FromTheFront(Table(PhysicGameType.GAME_9BALL)));
    }

    [Theory]
    // The break at 8-ball is straight, and about as fast as with a beginner's cue.
    [InlineData(PhysicGameType.GAME_8BALL, 8, 0, 9.4)]
    [InlineData(PhysicGameType.GAME_9BALL, 9, 0.7, 11)]
    public void A_break_that_has_won_a_frame_seldom_wins_another(PhysicGameType game, int winner, double angle, double speed)
    {
        const int Frames = 100;
        int won = 0;
        for (int seed = 0; seed < Frames; seed++)
        {
            TableWorld table = Table(game, seed);
            table.RackByHand(seed);
            BallType[] balls = table.GetBallsType().ball;
            // A distance equal to the diameter fails as well, so a rack by hand must leave a gap
            // between balls instead of letting them touch.
            Assert.All(balls, ball => Assert.DoesNotContain(balls, other => other != ball && Vect.Distance(ball.r, other.r) <= ball.d));
            if (Wins(table)) won++;
        }

        // 100 / 20 allows at most 5 wins in 100 frames.
        Assert.InRange(won, 0, Frames / 20);
        // This is the control: the same stroke on a rack that RackByHand hasn't touched must win.
        // Without it, a stroke that never pots the winning ball would pass the check above.
        Assert.True(Wins(Table(game)), "It has never won: on perfect racks it always does.");

        bool Wins(TableWorld table)
        {
            table.CueAngle(angle);
            table.SetCuePower(1);
            table.QueueShot(breakShot: true, speed);
            List<int> dropped = [];
            table.PlayOut(dropped);
            return dropped.Contains(winner);
        }
    }

    [Fact]
    public void The_lag_rolls_the_same_for_both_players()
    {
        TableWorld three = Table(PhysicGameType.GAME_3CUSHION, randomRoll: true), four = Table(PhysicGameType.GAME_4BALL, randomRoll: true);
        three.Begin3CushionRandomRoll(12345);
        four.BeginBall4RandomRoll(12345);
        // Ball 0 gets nearly the same speed in both games, but x differs from the ninth decimal
        // on, so each game needs its own recorded value.
        Assert.Equal(new Vect(1.9083089391426569, 4.4533563446098228, 0), three.GetBall(0)!.v);
        Assert.Equal(new Vect(0.75281883657292903, 4.7355347671577626, 0), three.GetBall(2)!.v);
        Assert.Equal(new Vect(1.9083089350016589, 4.4533565538930366, 0), four.GetBall(0)!.v);
    }

    [Fact]
    public void Cushions_and_pockets_are_in_the_same_places_on_every_client()
    {
        BordersType pool = PoolWalls.All;
        Assert.Equal((32, 6), (pool.nr, pool.holenr));
        Assert.Equal(0.43800001044292003, pool.border[0].r1.x);
        Assert.Equal(0.81449149057423786, pool.border[0].r1.y);
        Assert.Equal(0.37449148003632293, pool.border[4].r2.x);
        Assert.Equal(0.060238949859733881, pool.border[14].r1.y);
        Assert.Equal(new Vect(-0.46769849595148116, 0.9098198264837265, 0), pool.hole[3].pos);
        Assert.Equal(new Vect(0.41800001088995486, 0.8580000214278698, 0), pool.hole[2].aim);
        Assert.All(pool.border, element => Assert.Equal(1, Vect.vec_abs(element.n), 1e-7));
        Assert.Equal([1, 1, 2, 2, 3, 4], CaromWalls.All.border.Select(element => element.nr));
    }

    /// <summary>
    /// The used table has a cut set and a shot queued. Roll then enters it again with the seed of a
    /// new table, and ball 0 may only stop at the same point if Enter drops the old cut.
    /// </summary>
    [Fact]
    public void A_new_table_forgets_the_cut_of_the_last_shot()
    {
        static Vect Roll(TableWorld table)
        {
            table.Enter(PhysicGameType.GAME_3CUSHION, 7, true);
            table.Begin3CushionRandomRoll(7);
            while (!table.isShotFinish()) table.FixedUpdateCustom();
            return table.GetBall(0)!.r;
        }
        TableWorld used = new();
        used.Enter(PhysicGameType.GAME_3CUSHION, 1, false);
        used.SetCutShotValue(1);
        used.QueueShot3Cushion(1);
        Assert.Equal(Roll(new()), Roll(used));
    }

    [Fact]
    public void The_stroke_gives_speed_and_spin()
    {
        TableWorld table = Table(PhysicGameType.GAME_8BALL);
        table.SetSpinStrength(0.01, 0.02);
        table.SetWhiteBallFCV(Vect.one_y);
        table.QueueShot8Ball(false, 10);
        BallType ball = table.GetCueBall();
        Assert.True(Vect.vec_nearly_equal(new(0, 4.96273078277, 0), ball.v, 1e-10), $"{ball.v}");
        Assert.True(Vect.vec_nearly_equal(new(61.2346928486, 3.73131468050, 30.3891295173), ball.w, 1e-9), $"{ball.w}");
        Assert.True(Vect.vec_nearly_equal(new(61.2346928486, 0, 0), ball.w2, 1e-9), $"{ball.w2}");
        // The shot uses up the direction set before it, so the next one starts from the default.
        Assert.Equal(default, table.GetCurrentWhiteBallFCV());
    }

    [Fact]
    public void Only_carom_players_choose_their_cue_ball()
    {
        TableWorld carom = Table(PhysicGameType.GAME_4BALL), pool = Table(PhysicGameType.GAME_9BALL);
        carom.SetCueBallIndex(1);
        pool.SetCueBallIndex(1);
        Assert.Equal((1, 0), (carom.GetCueBallIndex(), pool.GetCueBallIndex()));
        carom.SetCueBallIndex(2);
        // An index that isn't accepted falls back to 0 and doesn't keep the earlier 1.
        Assert.Equal(0, carom.GetCueBallIndex());
    }

    [Fact]
    public void The_aim_at_an_unknown_pocket_is_that_of_the_last_known_one()
    {
        TableWorld table = Table(PhysicGameType.GAME_8BALL);
        Vect third = table.TransHolePosFromAI(3);
        Assert.Equal(new Vect(-0.405045, 0.84679, 0), third);
        Assert.Equal(third, table.TransHolePosFromAI(7));
    }
}
