/*
 * Shows either Cuby with a message or a downloaded picture, on one slab with a title and a button.
 * Speak and ShowPage both start with Open, which sizes the slab, switches the box on and replays
 * the pop; then they place their own parts. The button only calls the handler given to Answered,
 * and closing the box is left to the code that uses it.
 */
namespace Felthaven.Game.Tutorial;

/// <summary>A box in which Cuby says something and waits until the player presses the button. It can show a picture instead.</summary>
sealed class CubyBox : Component
{
    const int Wide = 560, High = 268, Cuby = 200, PictureWide = 844, PictureHigh = 400;
    const float PopTime = 0.22f;

    readonly Slab plane = new(Planes.PopUp, Wide, High);
    readonly Label title = new("", TextStyles.Label.OnChalk()) { Name = "TitleLabel", Colour = Palette.QuietOnChalk };
    readonly Label message = new("", TextStyles.Question.OnChalk()) { Name = "MessageLabel", Align = Align.Centre };
    readonly Sprite diamond = new("diamond", 56, 56) { Name = "MoneyDia", On = false };
    readonly Picture page = new() { Name = "MessageTex", Size = (PictureWide, PictureHigh), On = false };
    readonly Sprite cuby = new("cuby_the_chalk_icon", Cuby, Cuby);
    readonly MenuButton accept = new("", ButtonKind.Primary, ButtonSize.Large) { Name = "AcceptButton" };
    readonly SceneObject tweener;

    public CubyBox()
    {
        On = false;
        tweener = new SceneObject("Tweener")
        {
            Components =
            [
                new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = PopTime, Curve = Curve.EaseOut, Enabled = false },
            ],
            Children = [plane, cuby, title, message, diamond, page, accept],
        };
        Children = [tweener];
    }

    public Action? Answered
    {
        // Assigned, not added: a new handler replaces the last.
        set => accept.Clicked = value;
    }

    public void Speak(string name, string text, string answer, bool withDiamond)
    {
        Open(name, answer, Wide, High);
        (cuby.On, message.On, diamond.On, page.On) = (true, true, withDiamond, false);
        // Leaves 340 units, which around Middle reach from -86 to 254: clear of Cuby, who ends at
        // -118, and of the slab's edge at 280.
        message.LineWidth = Wide - 220;
        message.Text = text;
        const float Middle = 84f;
        cuby.At = new Vector2(-Wide / 2f + 62f, 22f);
        title.At = new Vector2(Middle, High / 2f - 40f);
        message.At = new Vector2(Middle, 23f);
        // Sits on the upper right corner and juts out 20 units both ways.
        diamond.At = new Vector2(Wide / 2f - 8f, High / 2f - 8f);
        accept.At = new Vector2(Middle, -High / 2f + 64f);
    }

    /// <param name="name">Title above the picture.</param>
    /// <param name="answer">Text of the button.</param>
    /// <param name="link">Link to the picture.</param>
    public void ShowPage(string name, string answer, string link)
    {
        const int Around = 28, Above = 42, Below = 104;
        int high = PictureHigh + Above + Below;
        Open(name, answer, PictureWide + 2 * Around, high);
        (cuby.On, message.On, diamond.On, page.On) = (false, false, false, true);
        title.At = new Vector2(0f, high / 2f - 22f);
        // On a slab 546 high the picture spans -169 to 231, which leaves 42 above it for the title
        // and 104 below for the button.
        page.At = new Vector2(0f, (Below - Above) / 2f);
        accept.At = new Vector2(0f, -high / 2f + 56f);
        // The box is already open by now, so the button doesn't wait for the picture.
        NetData.Instant.DownloadPicture(link, page, picture => page.Texture = picture);
    }

    protected override void OnEnabled() => BackButtonManager.Instant.LooseMessages.Add((this, accept));

    protected override void OnDisabled()
    {
        // Must be the same pair that OnEnabled added, or the entry stays in the list.
        if (BackButtonManager.Verify) BackButtonManager.Instant.LooseMessages.Remove((this, accept));
    }

    void Open(string name, string answer, int wide, int high)
    {
        plane.Size = (wide, high);
        title.Text = name;
        accept.Text = answer;
        On = true;
        // The tween is built disabled, so each opening has to start it.
        tweener.RestartTweens();
    }
}
