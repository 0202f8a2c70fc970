namespace Felthaven.Game.Table.Cue;

/// <summary>How far the cue is drawn back.</summary>
public sealed partial class CueController
{
    /// <summary>
    /// How far the cue is drawn back at full power, in pixels of a screen that is 1280 wide. With more, the cue of a break would leave the
    /// screen.
    /// </summary>
    const double MAX_CUE_SHOT_LENGTH = 160.0;

    /// <summary>
    /// Each step draws the cue back by a third of what is left, or by all of it if that is less than <see cref="LeastPull"/>.
    /// </summary>
    const float OwnPull = 3f;
    const double LeastPull = 0.02;

    /// <summary>The number of steps in which the cue follows a change of the opponent's power.</summary>
    const int StepsOfOpponent = 10;

    double cuePower;
    double deltaCuePower;
    int cuePowerSyncCount;

    /// <summary>How far the cue is drawn back, in units of the interface's scene; never above 0.</summary>
    float cueShotOffset;

    /// <summary>Draws the cue back to the power that the player's power bar shows, from 0 to 1.</summary>
    public void CuePower(double power)
    {
        deltaCuePower = power - cuePower;
        view.HandMark.On = false;
    }

    /// <summary>Draws the cue back to the opponent's power, in several steps.</summary>
    public void NetSyncCuePower(double power)
    {
        cuePowerSyncCount = StepsOfOpponent;
        deltaCuePower = (power - cuePower) / StepsOfOpponent;
    }

    void CuePowerUpdate(bool isMine)
    {
        if (isMine)
        {
            // When the player lets go, the cue has to return at once.
            double step = deltaCuePower < LeastPull ? deltaCuePower : (float)deltaCuePower / OwnPull;
            cuePower += step;
            deltaCuePower -= step;
        }
        else if (cuePowerSyncCount > 0)
        {
            cuePowerSyncCount--;
            cuePower += deltaCuePower;
        }

        cueShotOffset = PullBack(cuePower);
    }

    static float PullBack(double power)
    {
        float pixels = (float)(Screen.Width / (double)Screen.UnitsWide * MAX_CUE_SHOT_LENGTH * power);
        return -MathF.Abs(BPUIHelper.ScreenToUIPosition(new Vector2(pixels, 0f)).X - BPUIHelper.ScreenToUIPosition(Vector2.Zero).X);
    }
}
