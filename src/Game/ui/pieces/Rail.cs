namespace Felthaven.Game.Ui.Pieces;

/// <summary>A track with a fill and, where one is named, a ball that moves along it.</summary>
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

/// <summary>A progress bar with a ball.</summary>
public sealed class ProgressRail(int width, float value = 0f, string ball = "ball_orange", int ballSide = 26)
    : Rail(width, 12, new ProgressBar { Value = value }, ball, ballSide);

/// <summary>A progress bar without a ball.</summary>
public sealed class ThinRail(int width, int height = 8) : Rail(width, height, new ProgressBar(), "", 0);
