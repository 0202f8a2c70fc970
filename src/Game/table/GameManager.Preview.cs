namespace Felthaven.Game.Table;

/// <summary>What is known of a shot before anybody sees it: while it is being prepared, and when it has just been struck.</summary>
public sealed partial class GameManager
{
    /// <summary>More extra points than these show nothing more.</summary>
    const int MostExtraAim = 4;

    ShotPreview preview = new(PhysicGameType.GAME_8BALL);
    ForeseenShot? foreseen;

    /// <summary>Only the first <see cref="GetSimulActiveCount"/> count.</summary>
    public IReadOnlyList<SimulBallData> GetSimulDataList() => preview.Way;

    public int GetSimulActiveCount() => preview.Count;

    /// <summary>So many of the last points come from extra aim.</summary>
    public int GetSimulExtraActiveCount() => preview.ExtraCount;

    /// <summary>
    /// The trail of a carom player. Ask in every step: only a shot that has changed is looked at anew.
    /// </summary>
    /// <param name="cue_strength">Of the stroke, 0 to 1.</param>
    /// <param name="cue_speed">Of a stroke of full strength.</param>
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

    /// <summary>
    /// Where the cue ball of a pool table goes on from the first cushion or obstacle; zero when it meets none soon. A soft
    /// stroke is made half as strong as can be, else there would be nothing to show.
    /// </summary>
    public Vect Simulaton8BallCushionLine(double queue_speed)
    {
        if (IsCarom) return default;
        queue_strength = Math.Max(queue_strength, 0.5);
        return preview.ForeseeRebound(balls.ball[0], walls, obstacles, PoolStroke(queue_strength, queue_speed), cutshot_value);
    }

    /// <summary>How the stroke ends whose balls are about to roll. The table that shows it is the same one each time.</summary>
    public ForeseenShot Foresee()
    {
        foreseen ??= new ForeseenShot(gameType);
        foreseen.Play(this);
        return foreseen;
    }
}
