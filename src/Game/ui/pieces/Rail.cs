namespace Felthaven.Game.Ui.Pieces;

/// <summary>A track with its fill. What moves along it is a ball.</summary>
public class Rail : Slab
{
    protected Rail(int width, int height, ProgressBar bar, string ball, int ballSide)
        : base(Planes.Rail, width, height)
    {
        Bar = bar;
        With = [bar];
        bar.Fill = new Slab(Planes.RailFill, 0, height) { Name = "Fill" };
        Children = [bar.Fill];
        if (ball.Length == 0) return;
        bar.Thumb = new Sprite(ball, ballSide, ballSide) { Name = "Ball" };
        Children = [bar.Thumb];
    }

    public ProgressBar Bar { get; }

    public float Value
    {
        get => Bar.Value;
        set => Bar.Value = value;
    }

    protected override void OnResized() => Bar?.UpdateNow();
}

/// <summary>Shows how far something has come.</summary>
public sealed class ProgressRail(int width, float value = 0f, string ball = "ball_orange", int ballSide = 26)
    : Rail(width, 12, new ProgressBar { Value = value }, ball, ballSide);

/// <summary>The same where a ball would be too much.</summary>
public sealed class ThinRail(int width, int height = 8) : Rail(width, height, new ProgressBar(), "", 0);
