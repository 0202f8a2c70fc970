/*
 * Show writes the three lines, switches the card on and restarts both tweens; the card drops into
 * place, stays, fades out, and the end of the fade switches it off through PlayExtraTimeFinish.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>Announces extra time after a tie: how long it lasts, and what decides the match.</summary>
public sealed class ExtraTimeBanner : Slab
{
    const int Wide = 420, High = 116;
    const float Stay = 3f;

    readonly Label title = Line("TimeDesc1", 32f, TextStyles.Name.OnChalk());
    readonly Label time = Line("TimeNote", 4f, TextStyles.Item.OnChalk());
    readonly Label rule = Line("TimeDesc2", -28f, TextStyles.Label.OnChalk());

    public ExtraTimeBanner()
        : base(Planes.ChalkCard, Wide, High)
    {
        Name = "ExtraTime";
        At = new(0f, 132f);
        On = false;
        With =
        [
            new PositionTween
            {
                From = new(0f, 172f, 0f),
                To = new(0f, 132f, 0f),
                Duration = 0.22f,
                Curve = Curve.EaseOut,
                Enabled = false,
            },
            new AlphaTween { From = 1f, To = 0f, Delay = Stay, Duration = 0.14f, WhenFinished = PlayExtraTimeFinish, Enabled = false },
        ];
        Children = [title, time, rule];
    }

    public void Show(string what, string howLong, string decides)
    {
        (title.Text, time.Text, rule.Text) = (what, howLong, decides);
        On = true;
        // Both tweens are built disabled, so the card moves and fades only because of this
        // restart.
        Object.RestartTweens();
    }

    void PlayExtraTimeFinish() => On = false;

    /// <summary>
    /// The width comes to 420 - 32 = 388, which keeps 16 units free at each side of the card;
    /// longer text shrinks.
    /// </summary>
    static Label Line(string name, float y, TextStyle letters) =>
        new("", letters) { Name = name, At = new(0f, y), Sizing = TextSizing.Shrink, Size = (Wide - 32, 30) };
}
