namespace Felthaven.Game.Table;

/// <summary>Predicts a shot, while the player aims and when the cue has just struck.</summary>
public sealed partial class GameManager
{
    /// <summary>Extra aim adds no more points than this to the predicted way.</summary>
    const int MostExtraAim = 4;

    ShotPreview preview = new(PhysicGameType.GAME_8BALL);
    ForeseenShot? foreseen;

    /// <summary>Points of the cue ball's predicted way; only the first <see cref="GetSimulActiveCount"/> are valid.</summary>
    public IReadOnlyList<SimulBallData> GetSimulDataList() => preview.Way;

    public int GetSimulActiveCount() => preview.Count;

    /// <summary>How many of the valid points, at the end of the way, come from extra aim.</summary>
    public int GetSimulExtraActiveCount() => preview.ExtraCount;

    /// <summary>Predicts the cue ball's way at carom. May be called in every step: only a changed shot is computed again.</summary>
    /// <param name="cue_strength">The stroke's strength, 0 to 1.</param>
    /// <param name="cue_speed">The cue ball's speed after a stroke of full strength.</param>
    /// <param name="extra_aim_count">Points that a character adds.</param>
    public void SimulationBalls(double cue_strength, double cue_speed, int statAim, int charStatAim, bool kissShow, int extra_aim_count)
    {
        if (!IsCarom) return;
        PAM parameters = PAM.Instant;
        int points = Math.Min(parameters.C3_MaxAim, parameters.GetAbilityCushion3Aim(statAim, charStatAim));
        ShotPreview.Question question = new(
            cueBallIndex, CaromStroke(cue_strength, cue_speed), cutshot_value, points, Math.Min(extra_aim_count, MostExtraAim), kissShow);
        preview.Foresee(balls, walls, obstacles, question, parameters.C3_MaxDistAimCircle);
    }

    /// <summary>
    /// Computes the directions in which the cue ball and the ball that it hits leave their contact, and returns the hit ball's. At pool the
    /// next shot sends that ball exactly this way.
    /// </summary>
    public Vect SimulSecondBallVelocity(
        Vect firstBallPos, int secondBallIndex, ref Vect firstBallDir, ref Vect secondBallDir, double cuePower, double queueBallSpeed)
    {
        Vect stroke = PoolStroke(cuePower, queueBallSpeed).v;
        BallType other = balls.ball[secondBallIndex];
        secondBallDir = Vect.vec_unit(
            Physic.simul_ball_ball_velocity(balls.ball[0].m, firstBallPos, stroke, other, ref firstBallDir, ref secondBallDir));
        if (!MatchHelper.isVideoReplay()) whiteBallFCV = secondBallDir;
        return secondBallDir;
    }

    /// <summary>
    /// The direction of a pool table's cue ball after its first cushion or obstacle; zero if it meets none soon. Raises a softer stroke to
    /// half strength, so that the ball gets that far.
    /// </summary>
    public Vect Simulaton8BallCushionLine(double queue_speed)
    {
        if (IsCarom) return default;
        queue_strength = Math.Max(queue_strength, 0.5);
        return preview.ForeseeRebound(balls.ball[0], walls, obstacles, PoolStroke(queue_strength, queue_speed), cutshot_value);
    }

    /// <summary>
    /// Computes how the stroke that has just been made will end, before the balls roll. The next call reuses the returned table.
    /// </summary>
    public ForeseenShot Foresee()
    {
        foreseen ??= new ForeseenShot(gameType);
        foreseen.Play(this);
        return foreseen;
    }
}
