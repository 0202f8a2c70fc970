namespace Felthaven.Game.Hud.Look;

/// <summary>
/// A banner that drops in between the player panels, shows one message, and leaves again. It takes no touches and never covers the table,
/// where the player aims.
/// </summary>
public class TopBanner : Slab
{
    public const int Wide = 276;
    public const int High = 84;

    /// <summary>Height at which the banner stops, in units above the middle of the screen.</summary>
    public const float Rest = 308f;

    const float Away = 420f;
    const float InTime = 0.22f;
    const float Endless = 100_000f;

    readonly PositionTween comesIn = new()
    {
        From = new(0f, Away, 0f),
        To = new(0f, Rest, 0f),
        Duration = InTime,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    readonly PositionTween goesOut = new()
    {
        From = new(0f, Rest, 0f),
        To = new(0f, Away, 0f),
        Duration = 0.14f,
        Curve = Curve.EaseIn,
        Enabled = false,
    };

    public TopBanner(string name, Action gone)
        : base(Planes.ChalkCard, Wide, High)
    {
        Name = name;
        On = false;
        goesOut.WhenFinished = gone;
        With = [comesIn, goesOut];
        Children = [Text = new Label("", TextStyles.Item.OnChalk())
        {
            Name = "Text",
            At = new(0f, 3f),
            Sizing = TextSizing.Shrink,
            Size = (Wide - 24, 60),
        }];
    }

    /// <summary>Seconds for which the banner can be read.</summary>
    public float Stay { get; init; } = 2.2f;

    protected Label Text { get; }

    public void Show(string text) => Show(text, endless: false);

    /// <param name="text">Wraps and shrinks to fit.</param>
    /// <param name="endless">Whether the banner stays until it is taken away.</param>
    protected void Show(string text, bool endless)
    {
        On = true;
        Text.Text = text;
        goesOut.Delay = endless ? Endless : InTime + Stay;
        Object.RestartTweens();
        Object.Position = comesIn.From;
    }
}
