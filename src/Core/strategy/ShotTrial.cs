using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Tries out pool shots on a table that nobody sees.</summary>
public sealed class ShotTrial(PhysicGameType game) : TrialTable(game)
{
    readonly List<int> dropped = [];

    /// <summary>Changes the layout, as if the player had placed the cue ball by hand.</summary>
    public void PlaceCueBall(Vect place)
    {
        BallType ball = Layout[PoolBalls.CueBall];
        ball.r = place;
        ball.in_game = ball.in_table_show = true;
        ball.in_hole = ball.in_hole_store = 0;
        BringBack();
    }

    /// <summary>Plays one shot from the layout. Afterwards the balls of this table lie where the shot has left them.</summary>
    /// <inheritdoc cref="TrialTable.Strike"/>
    public PoolReport Play(in PlannedShot shot, double speed, bool isBreak)
    {
        Strike(shot, speed, isBreak);
        int steps = 0;
        do FixedUpdateCustom();
        while (!isShotFinish() && ++steps < MostSteps);
        dropped.Clear();
        for (int i = 0; i < balls.nr; i++)
        {
            if (Layout[i].in_game && isBallInHole(i)) dropped.Add(i);
        }

        return PoolReport.Of(this, dropped);
    }
}
