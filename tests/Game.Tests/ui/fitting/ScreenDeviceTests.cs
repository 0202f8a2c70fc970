/*
 * Checks how the screen's size is matched to a known aspect ratio, and how components place and
 * scale their objects by it. The ratio is kept from its first use until a restart, so a test has
 * to resize the screen before anything asks for it.
 */
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Tests.Ui.Fitting;

public sealed class ScreenDeviceTests : GameTest
{
    [Theory]
    [InlineData(1920, 1080, RatioTypes.r16x9)]
    [InlineData(1280, 800, RatioTypes.r16x10)]
    [InlineData(800, 480, RatioTypes.r1024x600)]
    [InlineData(1024, 768, RatioTypes.r4x3)]
    [InlineData(2160, 1080, RatioTypes.r2x1)]
    [InlineData(2340, 1080, RatioTypes.r195x90)]
    [InlineData(900, 900, RatioTypes.unknown)]
    public void Each_screen_size_gets_the_first_aspect_ratio_that_is_close_to_it(int width, int height, RatioTypes shape) =>
        Assert.Equal(shape, GetNearRatio(new Vector2(width, height)));

    [Fact]
    public void The_screens_aspect_ratio_is_determined_only_once_per_start()
    {
        // This first read fixes the ratio, so the resize after it has no effect until Restart.
        Assert.Equal((RatioTypes.r16x9, new Vector2(16, 9)), (RatioType, GetRatioByGCD()));
        Screen.Resize(1024, 768);
        Assert.Equal(RatioTypes.r16x9, RatioType);
        Restart();
        Screen.Resize(1024, 768);
        Assert.Equal(RatioTypes.r4x3, RatioType);
    }

    /// <summary>
    /// At 1024 x 768 the expected scale fits 1.33 / 1.78 = 0.7472, and the viewport's height 1.3333
    /// / 1.78 = 0.749, with half of the rest, 0.1255, below it. On the wider 2:1 screen the scale
    /// stays 1, while the viewport grows past the screen and its bottom becomes negative.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1f, 10f, 0f, 1f, 2f)]
    [InlineData(1024, 768, 0.7472f, 40f, 0.1255f, 0.749f, 3f)]
    [InlineData(2160, 1080, 1f, 5f, -0.0618f, 1.1236f, 2f)]
    public void Objects_take_their_place_and_size_for_the_shape_of_the_screen(
        int width, int height, float auto, float up, float bottom, float high, float ownScale)
    {
        Screen.Resize(width, height);
        SceneObject scaled = Make(new RatioScale());
        // There is no place for 2:1, so there the object keeps the height of 5 that Make gave it.
        SceneObject placed = Make(new RatioPosition { Places = { [RatioTypes.r16x9] = new(0, 10, 0), [RatioTypes.r4x3] = new(0, 40, 0) } });
        Camera camera = new() { With = [new ViewportRectChanger { ratioType = RatioTypes.r16x9 }] };
        Stage.Add(camera);
        SceneObject own = Make(new UIScreenScale { targetScale = new Vector3(2f) });
        Run(0.02);
        Assert.Equal(auto, scaled.Scale.X, 0.001f);
        Assert.Equal(up, placed.Position.Y);
        Assert.Equal(bottom, camera.Viewport.Bottom, 0.001f);
        Assert.Equal(high, camera.Viewport.Height, 0.001f);
        Assert.Equal(ownScale, own.Scale.X);
    }

    /// <summary>
    /// The starting height 5 and scale 3 differ from the values that the components set, so an
    /// object left alone can be told from a changed one.
    /// </summary>
    static SceneObject Make(Component component)
    {
        SceneObject made = new() { Position = new Vector3(0, 5, 0), Scale = new Vector3(3f), Components = [component] };
        return Stage.Add(made);
    }
}
