/*
 * Pops up a newly arrived chat line for five seconds. Show fills in the writer and the text,
 * starts the growth and schedules Hide; a press hides the balloon early and opens the chat.
 * Between lines the object is switched off, and Show has to be called from outside to bring it
 * back.
 */
namespace Felthaven.Game.Clubs.Chat;

/// <summary>A chat line that has just arrived, as a speech bubble on the home screen. A press opens the chat.</summary>
sealed class ChatBalloon : Pressable
{
    const int BalloonWidth = 216, BalloonHeight = 109, TextWidth = 180, MostLines = 2;
    const float Grows = 0.14f, Stays = 5f;

    static readonly PlaneStyle plane = Planes.Chalk with { Radius = 18f };
    static readonly Colour blue = 0x12307F;

    readonly Label name = new("", TextStyles.Number with { Colour = blue, EvenDigits = false })
    {
        Name = "Writer",
        Pivot = Pivot.Left,
        At = new(-90f, 28f),
        Sizing = TextSizing.Shrink,
        Size = (TextWidth, 24),
    };
    readonly Label text = new("", new TextStyle(17, Weight.Medium, Palette.Ink0, LineHeight: 1.41f))
    {
        Name = "Line",
        Pivot = Pivot.TopLeft,
        At = new(-90f, 12f),
    };
    readonly ScaleTween growth = new() { Enabled = false };

    public ChatBalloon()
    {
        Size = (BalloonWidth, BalloonHeight);
        On = false;
        With = [growth];
        Clicked = OpenChat;
        Children = [name, text];
    }

    /// <summary>Does nothing while the chat is open, which shows the line already.</summary>
    public void Show(GuildChatMessageStruct line)
    {
        if (GlobalChattingController.IsOpen) return;
        name.Text = line.nickName;
        text.WriteShort(line.msg, TextWidth, MostLines);
        On = true;
        TweenUtils.Set(growth, Vector3.Zero, Vector3.One, Grows, Curve.EaseOut);
        // Drops the call left by an earlier line. Otherwise a line that comes 4 seconds after
        // another would vanish after 1 second instead of 5.
        CancelCall(Hide);
        CallLater(Hide, Stays);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(plane, area, Colour);
        // The tip is 11 high and starts 10 below the balloon, so it overlaps the lower edge by 1
        // and leaves no gap.
        canvas.Sprite("tip", new Rect(area.Left + 26f, area.Bottom - 10f, 20f, 11f), Palette.ChalkSide.Faded(Colour.Alpha));
    }

    void OpenChat()
    {
        Hide();
        ReferenceManager.ShowClubChat();
    }

    void Hide() => On = false;
}
