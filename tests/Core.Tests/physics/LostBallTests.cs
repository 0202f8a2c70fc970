using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

public class LostBallTests
{
    [Fact]
    public void A_shot_ends_although_a_ball_has_left_the_table()
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, randomSeed: 1, randomRoll: false);
        BallType lost = table.GetBall(5)!;
        (lost.r, lost.v) = (new Vect(0.7, 0, 0), new Vect(1, 0, 0));
        int steps = 0;
        while (!table.isShotFinish() && steps < 100)
        {
            table.FixedUpdateCustom();
            steps++;
        }

        Assert.InRange(steps, 1, 99);
    }

    /// <summary>The ball meets a side pocket's jaw, a corner's jaw, and a jaw during a break.</summary>
    [Theory]
    [InlineData("8ball 3980 1 231.28 -83 0.52 12 0 0 0.5")]
    [InlineData("8ball 3551 1 342.74 -83 0.76 12 -0.0099 -0.0172 0.5")]
    [InlineData("9ball 72150 0 -1.95 -83 0.56 13 -0.0036 0.0101 0.5")]
    public void A_ball_that_a_jaw_pushes_into_a_cushion_stays_on_the_table(string shot)
    {
        TableWorld table = ShotList.Play(shot, out _);
        Vect[] places = Places(table);
        table.MakeRoom(onlyLost: true);
        Assert.Equal(places, Places(table));
    }

    static Vect[] Places(TableWorld table) => [.. table.GetBallsType().ball.Select(static ball => ball.r)];
}
