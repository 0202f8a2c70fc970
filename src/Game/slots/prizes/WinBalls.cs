namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// The balls of a win roll up, the middle one first. Then lines spread beside them, and a ring around the middle one grows and fades.
/// </summary>
sealed class WinBalls : Component
{
    const float High = 204f, Apart = 186f, BetweenBalls = 0.08f;
    const float LineStart = 276f, LineTime = 0.25f, EchoTime = 0.5f;
    const int LineLength = 248;

    static readonly PlaneStyle ring = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(5f, new GradientStop(0f, Palette.Chalk)) };

    readonly RollingBall middle;
    readonly RollingBall[] outer;
    readonly SceneObject lines;
    readonly ScaleTween spreading = new() { From = new(0f, 1f, 1f), Duration = LineTime, Curve = Curve.EaseOut, Enabled = false };
    readonly Slab echo = new(ring, 200, 200) { At = new(0f, High), On = false };
    readonly ScaleTween growing = new() { Duration = EchoTime, Curve = Curve.EaseOut, Enabled = false };
    readonly AlphaTween vanishing = new() { From = 0.9f, To = 0f, Duration = EchoTime, Curve = Curve.EaseIn, Enabled = false };

    /// <param name="plane">The plane that the balls roll over.</param>
    public WinBalls(Widget plane)
    {
        middle = new RollingBall(new(0f, High), 100f, plane);
        outer = [new RollingBall(new(-Apart, High), 74f, plane), new RollingBall(new(Apart, High), 74f, plane)];
        echo.With = [growing, vanishing];
        Children =
        [
            lines = new SceneObject("Lines") { Components = [spreading], Children = [Line(-1f), Line(1f)] },
            echo, .. outer, middle,
        ];
    }

    /// <param name="win">The win whose balls roll.</param>
    /// <param name="isAlone">Whether only the middle ball rolls.</param>
    /// <param name="then">Called when the middle ball has reached its place.</param>
    public void Roll(WinLook win, bool isAlone, Action then)
    {
        lines.On = echo.On = false;
        growing.To = new(1.2f + 0.15f * win.Racks);
        middle.Skin = win.Ball;
        middle.Roll(0f, () =>
        {
            Shine(withLines: !isAlone);
            then();
        });
        foreach (RollingBall ball in outer)
        {
            ball.On = !isAlone;
            ball.Skin = win.Ball;
            ball.Roll(BetweenBalls);
        }
    }

    void Shine(bool withLines)
    {
        lines.On = withLines;
        echo.On = true;
        foreach (Tween tween in new Tween[] { spreading, growing, vanishing })
        {
            tween.Reset();
            tween.PlayForward();
        }
    }

    static Slab Line(float side) => new(Planes.White, LineLength, 4)
    {
        At = new(side * (LineStart + LineLength / 2f), High),
        Colour = Palette.Chalk.WithAlpha(0.8f),
        Children = [new Sprite("sight", 20, 20) { At = new(side * LineLength / 2f, 0f), Colour = Palette.Chalk }],
    };
}
