namespace Felthaven.Game.Shots.Records;

/// <summary>All that a stroke consists of. On the same table it plays the same shot again.</summary>
public sealed class PlayedShot
{
    // Far above what any cue gives: faster balls would roll for hours, or for ever.
    const double MostSpeed = 100;
    const double MostSpin = 1;

    public int CueBallIndex { get; private set; }
    public Vect CueBallPos { get; private set; }
    public double SpinX { get; set; }
    public double SpinY { get; set; }

    /// <summary>Where the mark stood on the spin picker.</summary>
    public double SpinUIX { get; private set; }
    public double SpinUIY { get; private set; }
    public double CueAngle { get; set; }
    public double CuePower { get; set; }

    /// <summary>The speed that a stroke with full power would have.</summary>
    public double Speed { get; set; }

    /// <summary>The direction in which the aim line sent the first ball to be hit; zero if it met none that the player may hit.</summary>
    public Vect LineParam { get; set; }
    public double CutShotValue { get; set; }
    public double MasseAngle { get; set; }

    /// <summary>Whether a player can have made this stroke.</summary>
    public bool IsPlayable =>
        // One NaN or infinity among the numbers is enough to make their sum NaN or infinite.
        double.IsFinite(CueAngle + CutShotValue + MasseAngle + LineParam.x + LineParam.y + LineParam.z)
        && Math.Abs(CuePower * Speed) <= MostSpeed && Math.Abs(SpinX) <= MostSpin && Math.Abs(SpinY) <= MostSpin;

    /// <param name="table">The table, with the cue still held as it was for the stroke.</param>
    /// <param name="cuePower">From 0 to 1.</param>
    /// <param name="speed">The speed that a stroke with full power would have.</param>
    /// <param name="lineParam">The direction in which the aim line sent the first ball to be hit.</param>
    public static PlayedShot On(TableWorld table, double cuePower, double speed, Vect lineParam) => new()
    {
        CueBallIndex = table.GetCueBallIndex(),
        CueBallPos = table.GetCueBallPos(),
        SpinX = table.GetCurrentCueSpinX(),
        SpinY = table.GetCurrentCueSpinY(),
        SpinUIX = table.GetCurrentCueSpinUIX(),
        SpinUIY = table.GetCurrentCueSpinUIY(),
        CueAngle = table.GetCurrentCueAngle(),
        CuePower = cuePower,
        Speed = speed,
        LineParam = lineParam,
        CutShotValue = table.GetCurrentCutShotValue(),
        MasseAngle = table.GetCurrentCueMasseAngle(),
    };

    /// <summary>Gives the table the aim, spin and power of this stroke, so that only the strike is left to do.</summary>
    public void HoldCue(TableWorld table)
    {
        table.CueAngle(CueAngle);
        table.SetSpinStrength(SpinX, SpinY);
        table.SetCuePower(CuePower);
        table.SetWhiteBallFCV(LineParam);
        table.SetCutShotValue(CutShotValue);
        table.CueMasseAngle(MasseAngle);
    }

    internal void PassFields(RecordField field)
    {
        CueBallIndex = field.Pass("cue_ball_index", CueBallIndex);
        CueBallPos = new(field.Pass("cur_ball_pos_x", CueBallPos.x), field.Pass("cur_ball_pos_y", CueBallPos.y), 0);
        SpinX = field.Pass("spin_x", SpinX);
        SpinY = field.Pass("spin_y", SpinY);
        CueAngle = field.Pass("cue_angle", CueAngle);
        CuePower = field.Pass("cue_power", CuePower);
        Speed = field.Pass("shot_param", Speed);
        LineParam = field.Pass("line_param", LineParam);
        CutShotValue = field.Pass("cut_shot_value", CutShotValue);
        MasseAngle = field.Pass("masse_angle", MasseAngle);
        SpinUIX = field.Pass("spin_ui_x", SpinUIX);
        SpinUIY = field.Pass("spin_ui_y", SpinUIY);
    }

    internal void PassExactly(Func<double, double> number)
    {
        SpinX = number(SpinX);
        SpinY = number(SpinY);
        CueAngle = number(CueAngle);
        CuePower = number(CuePower);
        Speed = number(Speed);
        LineParam = new(number(LineParam.x), number(LineParam.y), number(LineParam.z));
        CutShotValue = number(CutShotValue);
        MasseAngle = number(MasseAngle);
    }
}
