using Felthaven.Core.Physics;
using Felthaven.Game.Match;

namespace Felthaven.Game.Game;

public sealed partial class GameManager
{
    /// <summary>
    /// How the cue ball and another one leave their contact, with the cue as it is held now. The other ball's direction is
    /// kept for the next shot, which sends it exactly there.
    /// </summary>
    public Vect SimulSecondBallVelocity(
        Vect firstBallPos, int secondBallIndex, ref Vect firstBallDir, ref Vect secondBallDir, double cuePower, double queueBallSpeed)
    {
        Vect stroke = PoolStroke(cuePower, queueBallSpeed).v;
        BallType other = balls.ball[secondBallIndex];
        secondBallDir = Vect.vec_unit(Physic.simul_ball_ball_velocity(balls.ball[0].m, firstBallPos, stroke, other, ref firstBallDir, ref secondBallDir));
        if (!MatchHelper.isVideoReplay()) whiteBallFCV = secondBallDir;
        return secondBallDir;
    }
}
