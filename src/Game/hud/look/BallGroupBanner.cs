using Felthaven.Game.Ui.Look;

namespace Felthaven.Game.Hud.Look;

/// <summary>Tells the shooter which balls are his, and shows them. It covers the prize for a moment, never the table.</summary>
public sealed class BallGroupBanner : Slab
{
    const int Balls = 7;
    const float Step = 31f;
    const float Rest = 308f;
    const float Away = 420f;
    const float Stay = 2.4f;

    readonly Sprite[] balls = new Sprite[Balls];
    readonly PositionTween comesIn = new() { From = new(0f, Away, 0f), To = new(0f, Rest, 0f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false };
    readonly PositionTween goesOut = new()
    {
        From = new(0f, Rest, 0f),
        To = new(0f, Away, 0f),
        Delay = Stay,
        Duration = 0.14f,
        Curve = Curve.EaseIn,
        Enabled = false,
    };

    public BallGroupBanner(Action finished)
        : base(Planes.ChalkCard, 276, 84)
    {
        Name = "BallGroupText";
        On = false;
        goesOut.WhenFinished = finished;
        With = [comesIn, goesOut];
        Children = [Text = new Label("", Letters.Name.OnChalk()) { Name = "Text", At = new(0f, 23f), Sizing = TextSizing.Shrink, Size = (252, 24) }];
        for (int i = 0; i < Balls; i++) Children = [balls[i] = new Sprite("", 27, 27) { At = new((i - 3) * Step, -10f) }];
    }

    public Label Text { get; }

    public void Show(string text, int firstBall)
    {
        On = true;
        Text.Text = text;
        for (int i = 0; i < Balls; i++) balls[i].Picture = $"UI_BALL_{firstBall + i:00}";
        Object.RestartTweens();
        Object.Position = comesIn.From;
    }
}
