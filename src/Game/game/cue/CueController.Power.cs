namespace Felthaven.Game.Game.Cue;

/// <summary>How far the cue is drawn back.</summary>
public sealed partial class CueController
{
    /// <summary>At full power, in pixels of a screen that is 1280 wide. More, and the cue of a break would leave the screen.</summary>
    const double MAX_CUE_SHOT_LENGTH = 160.0;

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
            double step = deltaCuePower < 0.02 ? deltaCuePower : (float)deltaCuePower / 3f;
            cuePower += step;
            deltaCuePower -= step;
        }
        else if (cuePowerSyncCount > 0)
        {
            cuePowerSyncCount--;
            cuePower += deltaCuePower;
        }

        float pixels = (float)(Screen.Width / (double)Screen.UnitsWide * MAX_CUE_SHOT_LENGTH * cuePower);
        cueShotOffset = -MathF.Abs(BPUIHelper.ScreenToUIPosition(new Vector2(pixels, 0f)).X - BPUIHelper.ScreenToUIPosition(Vector2.Zero).X);
    }
}
