using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Plays shots on a table of its own, to see what would come of them. The real one notices nothing.</summary>
public sealed class ShotTrial : TableWorld
{
    /// <summary>A ball that jitters in a jaw for ever mustn't hold up a player.</summary>
    const int MostSteps = 3000;

    readonly BallType[] layout;
    readonly List<int> dropped = [];

    public ShotTrial(PhysicGameType game)
    {
        Enter(game, randomSeed: 0, randomRoll: false);
        layout = [.. balls.ball.Select(static _ => new BallType())];
    }

    /// <summary>The layout from which each shot is played.</summary>
    public void LayOut(BallsType live)
    {
        for (int i = 0; i < layout.Length; i++)
        {
            BallType ball = layout[i];
            ball.Copy(live.ball[i]);
            ball.v = ball.w = ball.w2 = default;
            if (ball.in_game && ball.in_hole == 0) continue;
            ball.in_game = ball.in_table_show = false;
        }

        BringBack();
    }

    /// <summary>As if the player had put his cue ball there.</summary>
    public void PlaceCueBall(Vect place)
    {
        BallType ball = layout[PoolBalls.CueBall];
        ball.r = place;
        ball.in_game = ball.in_table_show = true;
        ball.in_hole = ball.in_hole_store = 0;
        BringBack();
    }

    /// <summary>Plays one shot from the layout. Afterwards this table shows where it has left the balls.</summary>
    /// <param name="shot">How the cue is held.</param>
    /// <param name="speed">Of a stroke of full strength.</param>
    /// <param name="isBreak">Of a frame.</param>
    public PoolReport Play(in PoolShot shot, double speed, bool isBreak)
    {
        BringBack();
        CueAngle(shot.Angle);
        SetCuePower(shot.Power);
        SetSpinStrength(shot.SpinX, shot.SpinY);
        FirstTouch touch = Look(shot.Angle);
        SetWhiteBallFCV(touch.What == TouchKind.Ball ? Vect.vec_unit((balls.ball[touch.Number].r - touch.Place) with { z = 0 }) : default);
        QueueShot8Ball(isBreak, speed);
        int steps = 0;
        do FixedUpdateCustom();
        while (!isShotFinish() && ++steps < MostSteps);
        dropped.Clear();
        for (int i = 0; i < balls.nr; i++)
        {
            if (layout[i].in_game && isBallInHole(i)) dropped.Add(i);
        }

        return PoolReport.Of(this, dropped);
    }

    /// <summary>What the cue ball meets first in this direction.</summary>
    public FirstTouch Look(double angle)
    {
        (double sine, double cosine) = Math.SinCos(angle * Math.PI / 180);
        return FindFirstTouch(PoolBalls.CueBall, new Vect(sine, cosine, 0));
    }

    /// <summary>The layout is on the table again.</summary>
    public void BringBack()
    {
        Physic.remove_all_outlet_info();
        for (int i = 0; i < layout.Length; i++)
        {
            balls.ball[i].Copy(layout[i]);
            balls.ball[i].in_outlet_state = 0;
        }
    }
}
