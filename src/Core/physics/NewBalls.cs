/*
 * Builds the balls of a pool or carom game, alike but for their numbers, with the mass and
 * diameter of that game.
 */
namespace Felthaven.Core.Physics;

/// <summary>Creates balls that are at rest and in play, but not placed yet.</summary>
public static class NewBalls
{
    public static BallType[] Pool(int count) => Create(count, BallPoolDef.BALL_M, BallPoolDef.BALL_D);

    public static BallType[] Carom(int count) => Create(count, BallPoolDef.BALL_CUSHION3_M, BallPoolDef.BALL_CUSHION3_D);

    static BallType[] Create(int count, double m, double d)
    {
        var balls = new BallType[count];
        for (int i = 0; i < count; i++)
        {
            BallType ball = new()
            {
                nr = i,
                m = m,
                d = d,
                I = 0.4 * (m * (d / 2) * (d / 2)),
                in_game = true,
                in_table_show = true,
                in_outlet_state = 1,
                in_outletinfo_id = -1,
                final_wall_id = -1,
            };
            // Unit axes at right angles, right-handed: b[0] × b[1] = b[2].
            ball.b[0] = new(1, 0, 0);
            ball.b[1] = new(0, 0, -1);
            ball.b[2] = new(0, 1, 0);
            balls[i] = ball;
        }
        return balls;
    }
}
