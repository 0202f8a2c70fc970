namespace Felthaven.Game.Hud.Look;

/// <summary>A notice with a picture of a ball, a reason, and the seconds that an absent player has left to return.</summary>
public sealed class NoticeBanner : TopBanner
{
    const float IconX = -108f;
    const float TextX = 22f;
    const int TextWide = 204;
    const float CountdownX = 106f;
    const int CountdownWide = 50;

    readonly Label reason = new("", TextStyles.Caption.OnChalk())
    {
        Name = "NotifyReason",
        At = new(TextX, -14f),
        Sizing = TextSizing.Shrink,
        Size = (TextWide, 36),
    };

    readonly Sprite icon = new("UI_BALL_00", 31, 31) { Name = "Icon", At = new(IconX, 3f) };

    public NoticeBanner(Action gone)
        : base("PlayNotify", gone)
    {
        Stay = 1.6f;
        Text.Name = "NotifyText";
        Children =
        [
            icon,
            reason,
            Countdown = new Label("", TextStyles.Countdown.OnChalk()) { Name = "PlayNotifyTime", At = new(CountdownX, 3f), On = false },
        ];
    }

    /// <summary>Seconds that an absent player has left to return.</summary>
    public Label Countdown { get; }

    /// <param name="text">The notice itself.</param>
    /// <param name="why">The reason, in smaller letters below; may be empty.</param>
    /// <param name="ball">Sprite of the ball.</param>
    /// <param name="endless">Whether the notice stays until it is taken away.</param>
    /// <param name="counts">Whether the countdown is shown.</param>
    public void Show(string text, string why, string ball, bool endless, bool counts)
    {
        icon.Picture = ball;
        reason.Text = why;
        Countdown.On = counts;
        Text.Size = (counts ? TextWide - CountdownWide : TextWide, why == "" ? 60 : 28);
        Text.At = new Vector2(counts ? TextX - CountdownWide / 2f : TextX, why == "" ? 3f : 22f);
        Show(text, endless);
    }
}
