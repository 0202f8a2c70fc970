using Felthaven.Core.Rules.Stages;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Missions.Stages;

/// <summary>Prepares the table for a wave: its balls, the cue and the spin.</summary>
static class StageTable
{
    /// <summary>Lays out these balls, and takes all others off the table.</summary>
    public static void LayOut(IReadOnlyList<StageBall> places)
    {
        if (GameManager.Instant is not { } table) return;
        for (int i = 0; i < table.GetBallCount(); i++) table.GetBall(i)!.in_game = false;
        foreach (StageBall place in places)
        {
            if (table.GetBall(place.Index) is not { } ball) continue;
            ball.r = ball.r with { x = place.X, y = place.Y };
            ball.v = ball.w = ball.w2 = default;
            ball.in_game = ball.in_table_show = true;
            ball.in_hole = ball.in_hole_store = 0;
        }

        table.UpdateBallVisual();
    }

    /// <summary>Sets the aim and the spin, if the wave shows them to the player.</summary>
    public static void SetCueInput(StageWave wave)
    {
        if (wave.Answer is not { } stroke) return;
        if (wave.showsAngle) CueController.Instant?.SetCueAngle(-stroke.Angle);
        if (!wave.showsSpin) return;
        GameManager.Instant?.SetSpinUIValue(0, 0);
        GameManager.Instant?.SetSpinValue(stroke.SpinX, stroke.SpinY);
    }

    /// <summary>The point at a cushion at which a wave wants the cue to aim.</summary>
    /// <param name="cushion">The whole part is a cushion's number, the decimals are metres from the cushion's middle; 0 for none.</param>
    public static Vect GetAimCushionPos(float cushion)
    {
        if (cushion == 0) return default;
        int number = (int)Math.Abs(cushion);
        double along = cushion - (int)cushion, x = BallPoolDef.TABLE_W / 2, y = BallPoolDef.TABLE_L / 2;
        return number switch
        {
            1 => new Vect(x, along, 0),
            2 => new Vect(along, -y, 0),
            3 => new Vect(-x, along, 0),
            _ => new Vect(along, y, 0),
        };
    }
}
