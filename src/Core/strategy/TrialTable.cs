using Felthaven.Core.Physics;

namespace Felthaven.Core.Strategy;

/// <summary>A table on which shots are tried out, while the real one stays as it is.</summary>
public abstract class TrialTable : TableWorld
{
    /// <summary>Ends a shot whose balls never rest: one may jitter in a pocket's jaw for ever.</summary>
    protected const int MostSteps = 3000;

    protected BallType[] Layout { get; }

    public PhysicGameType Game => gameType;

    protected TrialTable(PhysicGameType game)
    {
        Enter(game, randomSeed: 0, randomRoll: false);
        Layout = [.. balls.ball.Select(static _ => new BallType())];
    }

    /// <summary>Copies the balls. Each shot is then played from this layout.</summary>
    public void LayOut(BallsType live)
    {
        for (int i = 0; i < Layout.Length; i++)
        {
            BallType ball = Layout[i];
            ball.Copy(live.ball[i]);
            ball.v = ball.w = ball.w2 = default;
            if (ball.in_game && ball.in_hole == 0) continue;
            ball.in_game = ball.in_table_show = false;
        }

        BringBack();
    }

    /// <summary>What the cue ball meets first in this direction.</summary>
    public FirstTouch Look(double angle)
    {
        (double sine, double cosine) = Math.SinCos(angle * Math.PI / 180);
        return FindFirstTouch(cueBallIndex, new Vect(sine, cosine, 0));
    }

    /// <summary>Puts the balls back where the layout has them.</summary>
    public void BringBack()
    {
        Physic.remove_all_outlet_info();
        for (int i = 0; i < Layout.Length; i++)
        {
            balls.ball[i].Copy(Layout[i]);
            balls.ball[i].in_outlet_state = 0;
        }
    }

    /// <summary>Strikes the cue ball, with all balls back in the layout.</summary>
    /// <param name="shot">Angle, power and spin.</param>
    /// <param name="speed">The cue ball's speed after a stroke of full strength.</param>
    /// <param name="isBreak">Whether it is the first shot of a frame.</param>
    protected void Strike(in PlannedShot shot, double speed, bool isBreak)
    {
        BringBack();
        CueAngle(shot.Angle);
        SetCuePower(shot.Power);
        SetSpinStrength(shot.SpinX, shot.SpinY);
        SetWhiteBallFCV(WayOf(Look(shot.Angle)));
        QueueShot(isBreak, speed);
    }
}
