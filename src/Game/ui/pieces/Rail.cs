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

/// <summary>The player pulls its ball. <code>new SliderRail(178) { Changed = view.SetVolume }</code></summary>
public sealed class SliderRail : Rail
{
    public SliderRail(int width, float value = 0f)
        : base(width, 8, new Slider { Value = value }, "UI_BALL_00", 32) =>
        With = [new HitArea { Area = new Rect(-width / 2f, -20f, width, 40f) }];

    public Action<float>? Changed
    {
        set => Bar.WhenChanged = value;
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (Object.Get<HitArea>() is { } area) area.Area = Area.Grown(0f, 16f);
    }
}

/// <summary>A name, a thin bar and the number it stands for.</summary>
public sealed class StatBar : Widget
{
    const int NameRoom = 60;
    const int ValueRoom = 36;

    readonly Label name;
    readonly Label number;
    readonly Rail rail;

    public StatBar(string name, int value, int most = 100, int width = 340)
    {
        Size = (width, 24);
        Most = most;
        Children =
        [
            this.name = new Label(name, Letters.Detail) { Pivot = Pivot.Left },
            rail = new ThinRail(width - NameRoom - ValueRoom) { Pivot = Pivot.Left },
            number = new Label("", Letters.Value) { Pivot = Pivot.Right },
        ];
        Value = value;
    }

    public int Most { get; set; }

    public int Value
    {
        get;
        set
        {
            field = value;
            number.Text = $"{value}";
            rail.Value = value / (float)Math.Max(1, Most);
        }
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        name.At = new Vector2(area.Left, area.Centre.Y);
        rail.At = new Vector2(area.Left + NameRoom, area.Centre.Y);
        number.At = new Vector2(area.Right, area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) { }
}
