/*
 * Shows an arriving chat line for three seconds as a narrow strip. It subscribes when created and
 * hears new lines through Show, which fills the labels, starts the growth and schedules Hide.
 * Writer and text share one line, so the text gets the width that the name leaves over.
 */
namespace Felthaven.Game.Clubs.Chat;

/// <summary>A chat line that has just arrived, on the rail of the table, where it hides no ball. A press opens the chat.</summary>
sealed partial class ChatStrip : Pressable
{
    const int StripWidth = 424, StripHeight = 32;
    const float Grows = 0.14f, Stays = 3f, Side = 16f, Gap = 10f;

    static readonly PlaneStyle plane = new() { Radius = PlaneStyle.Round, Face = Palette.Ink1 };

    readonly Label name = new("", TextStyles.Label with { Colour = Palette.GoodLight, Weight = Weight.Bold })
    {
        Name = "Writer",
        Pivot = Pivot.Left,
    };
    readonly Label text = new("", TextStyles.Detail with { Colour = Palette.Chalk }) { Name = "Line", Pivot = Pivot.Left };
    readonly ScaleTween growth = new() { Enabled = false };

    public ChatStrip()
    {
        Size = (StripWidth, StripHeight);
        With = [growth];
        Clicked = OpenChat;
        Children = [name, text];
    }

    protected override void OnCreated()
    {
        // Listening lasts from creation to destruction, not just while the strip is on: it is
        // hidden between lines and has to hear the next one to reappear.
        Listen();
        Hide();
    }

    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.ClubChatLine))]
    void Show(GuildChatMessageStruct line)
    {
        // In a race between clubs, the line appears below the club's emblem instead.
        if (GlobalChattingController.IsOpen || MatchHelper.isClubRaceMatch()) return;
        name.Text = line.nickName;
        // Needs the name to be set first, as its width counts. Of 424 units, 382 remain after the
        // sides and the gap; a name 100 wide leaves 282.
        text.WriteShort(line.msg, (int)(StripWidth - 2f * Side - Gap - name.Writing.Width));
        On = true;
        // Unfolds from a flat line: the width is full from the start and the height grows from 0.
        TweenUtils.Set(growth, new Vector3(1f, 0f, 1f), Vector3.One, Grows, Curve.EaseOut);
        // Without this, the Hide of an earlier line would cut the new one short.
        CancelCall(Hide);
        CallLater(Hide, Stays);
    }

    protected override void OnLayout()
    {
        name.At = new(Area.Left + Side, Area.Centre.Y);
        text.At = new(name.At.X + name.Writing.Width + Gap, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    void OpenChat()
    {
        Hide();
        ReferenceManager.ShowClubChat();
    }

    void Hide() => On = false;
}
