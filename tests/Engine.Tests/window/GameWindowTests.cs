/*
 * Checks that the picture keeps 16:9 and is centred in whole pixels: a window of 1000 x 900 gives
 * a height of 562 and bars of (900 - 562) / 2 = 169.
 */
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Window;

namespace Felthaven.Engine.Tests.Window;

public sealed class GameWindowTests
{
    [Theory]
    [InlineData(1280, 720, 0, 0, 1280, 720)]
    [InlineData(1000, 900, 0, 169, 1000, 562)]
    [InlineData(2560, 720, 640, 0, 1280, 720)]
    [InlineData(300, 2000, 0, 915, 300, 169)]
    public void The_picture_stays_whole_in_a_window_of_any_shape(int wide, int high, int x, int y, int width, int height)
    {
        Assert.Equal(new Rect(x, y, width, height), GameWindow.LargestPicture(wide, high));
    }
}
