namespace Felthaven.Game.Shots;

/// <summary>Everything that makes a stroke; the same table plays the same shot from it.</summary>
public sealed class PlayedShot(TableWorld table, double cuePower, float speed, Vect lineParam)
{
    public int CueBallIndex { get; } = table.GetCueBallIndex();
    public Vect CueBallPos { get; } = table.GetCueBallPos();
    public double SpinX { get; } = table.GetCurrentCueSpinX();
    public double SpinY { get; } = table.GetCurrentCueSpinY();

    /// <summary>Where the mark stood on the spin picker.</summary>
    public double SpinUIX { get; } = table.GetCurrentCueSpinUIX();
    public double SpinUIY { get; } = table.GetCurrentCueSpinUIY();
    public double CueAngle { get; } = table.GetCurrentCueAngle();
    public double CuePower { get; } = cuePower;

    /// <summary>Of a stroke with full power.</summary>
    public float Speed { get; } = speed;

    /// <summary>Where the ball that is hit first goes; zero where nothing was aimed at.</summary>
    public Vect LineParam { get; } = lineParam;
    public double CutShotValue { get; } = table.GetCurrentCutShotValue();
    public double MasseAngle { get; } = table.GetCurrentCueMasseAngle();
}
