namespace Felthaven.Game.Table.Cue;

/// <summary>How far the cue is drawn back.</summary>
public sealed partial class CueController
{
    /// <summary>At full power, in pixels of a screen that is 1280 wide. More, and the cue of a break would leave the screen.</summary>
    const double MAX_CUE_SHOT_LENGTH = 160.0;

    /// <summary>Each step draws the cue back by a third of what is left, and by all of it when it is this small.</summary>
    const float OwnPull = 3f;
    const double LeastPull = 0.02;

    /// <summary>The opponent's power comes in jumps; the cue takes so many steps for each.</summary>
    const int StepsOfOpponent = 10;

    double cuePower;
    double deltaCuePower;
    int cuePowerSyncCount;

    /// <summary>In units of the interface's scene, never above 0.</summary>
    float cueShotOffset;

    /// <summary>The player's power bar stands at so much, from 0 to 1.</summary>
    public void CuePower(double power)
    {
        deltaCuePower = power - cuePower;
        view.HandMark.On = false;
    }

    /// <summary>The opponent's does.</summary>
    public void NetSyncCuePower(double power)
    {
        cuePowerSyncCount = StepsOfOpponent;
        deltaCuePower = (power - cuePower) / StepsOfOpponent;
    }

    void CuePowerUpdate(bool isMine)
    {
        if (isMine)
        {
            // Letting go has to show at once.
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
