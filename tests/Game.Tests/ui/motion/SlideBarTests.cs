/*
 * Steps a level bar frame by frame and counts how often it fills up before it tells its end and
 * rests.
 */
namespace Felthaven.Game.Tests.Ui.Motion;

public sealed class SlideBarTests : GameTest
{
    [Theory]
    [InlineData(0, 0.7f)]
    [InlineData(2, 0.3f)]
    public void A_bar_runs_full_once_for_each_level(int levels, float left)
    {
        int full = 0, finished = 0;
        bool wasFull = false;
        SlideBarVP bar = new(200, 10) { MaxValue = 50 };
        Stage.Add(bar);
        bar.InstantChange(25, 40);
        // Rounded first, as the cast would cut a product just below 35 to 34.
        bar.LevelUpAnimForward(levels, (int)MathF.Round(left * 50), () => finished++);
        for (int frame = 0; frame < 100 && finished == 0; frame++)
        {
            if (bar.IsOnLoop) bar.AnimForward(1);
            Run(0.02);
            // A bar that stays full for several frames counts once.
            if (bar.Value == 1f && !wasFull) full++;
            wasFull = bar.Value == 1f;
        }

        Assert.Equal((levels, 1), (full, finished));
        Assert.Equal(left, bar.Value, 0.001f);
    }
}
