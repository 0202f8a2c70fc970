namespace Felthaven.Game.App.Start;

/// <summary>What stands on the screen while the game gets ready: its name, and Ball One lying beside it.</summary>
static class OpeningPicture
{
    const int BallSize = 56;

    /// <param name="more">What else stands there.</param>
    public static InterfaceRoot Build(params ReadOnlySpan<SceneObject> more)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Opening");
        Label name = new("Felthaven", 60, Weight.Bold) { Colour = Palette.Chalk, At = new(BallSize / 2 + 8, 0) };
        root.Children =
        [
            new Panel
            {
                Children =
                [
                    new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh),
                    name,
                    new Sprite("UI_BALL_01", BallSize, BallSize) { At = new(name.At.X - name.Width / 2 - 16 - BallSize / 2, -3) },
                    .. more,
                ],
            },
        ];
        return root;
    }
}
