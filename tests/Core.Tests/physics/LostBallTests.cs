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
}
