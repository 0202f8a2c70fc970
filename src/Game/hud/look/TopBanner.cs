namespace Felthaven.Game.Hud.Look;

/// <summary>Drops in front of the prize, between the players, and goes by itself. Nothing on the table is covered.</summary>
public class TopBanner : Slab
{
    const float Rest = 308f;
    const float Away = 420f;
    const float Stay = 2.4f;

    readonly PositionTween comesIn = new()
    {
        From = new(0f, Away, 0f),
        To = new(0f, Rest, 0f),
        Duration = 0.22f,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    readonly PositionTween goesOut = new()
    {
        From = new(0f, Rest, 0f),
        To = new(0f, Away, 0f),
        Delay = Stay,
        Duration = 0.14f,
        Curve = Curve.EaseIn,
        Enabled = false,
    };

    public TopBanner(string name, Action gone)
        : base(Planes.ChalkCard, 276, 84)
    {
        Name = name;
        On = false;
        goesOut.WhenFinished = gone;
        With = [comesIn, goesOut];
        Children = [Text = new Label("", Letters.Name.OnChalk())
        {
            Name = "Text",
            At = new(0f, 3f),
            Sizing = TextSizing.Shrink,
            Size = (252, 60),
        }];
    }

    protected Label Text { get; }

    public void Show(string text)
    {
        On = true;
        Text.Text = text;
        Object.RestartTweens();
        Object.Position = comesIn.From;
    }
}
