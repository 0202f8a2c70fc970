namespace Felthaven.Game.Mail;

/// <summary>
/// A mail in the list: its sender, its text and the gift in it. Once the gift has been collected, the card fades and gets a mark.
/// </summary>
sealed class PostCard : Slab
{
    const float SunkAlpha = 0.36f, MarkTime = 0.16f, MarkFalls = 1.6f;

    static readonly Sheet sheet = new(CardPlane.Width, CardPlane.Height);
    static readonly Colour message = 0xE4DFD3;

    readonly Content content = new();
    readonly PlayerLine sender = new(rise: 23.5f) { At = sheet.Place(0, 49.5f) };
    readonly Slab house = new(Planes.White, 70, 70)
    {
        Colour = Palette.Ink2,
        At = sheet.Place(58, 49.5f),
        Children = [new Sprite("cube", 46, 47)],
    };
    readonly Label houseName = new("", TextStyles.Rank) { Key = Say.HouseAsSender, Pivot = Pivot.Left, At = sheet.Place(118, 26) };
    readonly Label text = new("", TextStyles.Detail)
    {
        Colour = message,
        Pivot = Pivot.Left,
        At = sheet.Place(118, 51),
        Sizing = TextSizing.Shrink,
        Size = (410, 22),
    };
    readonly Label time = new("", TextStyles.Label) { Colour = Palette.QuietOnInk, Pivot = Pivot.Left, At = sheet.Place(142, 76) };
    readonly PostGift gift = new() { At = sheet.Place(614, 49.5f) };
    readonly MenuButton collect = new(Say.Collect) { Width = 136, At = sheet.Place(772, 49.5f) };
    readonly SceneObject mark = new("Received");
    readonly ScaleTween drop = new() { Enabled = false };

    PostDatas? shown;
    long shownTime;

    public PostCard() : base(CardPlane.Style, CardPlane.Width, CardPlane.Height)
    {
        content.Children = [sender, house, houseName, text, new Sprite("special_time", 20, 20) { At = sheet.Place(126, 76) }, time, gift];
        collect.Clicked = () => Collected?.Invoke(shown!);
        mark.Position = new(sheet.Place(726, 49.5f), 0f);
        mark.Children =
        [
            new Sprite("stamp", 42, 42) { With = [drop] },
            new Label("", TextStyles.Label)
            {
                Key = Say.MailReceived,
                Pivot = Pivot.Left,
                At = new(30f, 0f),
                Sizing = TextSizing.Shrink,
                Size = (92, 22),
            },
        ];
        Children = [content, collect, mark];
    }

    /// <summary>Called when the player wants to collect the gift.</summary>
    public Action<PostDatas>? Collected { get; init; }

    public void Show(PostDatas mail)
    {
        // The mark is animated only if the gift has just been collected, not on mails that scroll into view.
        bool falls = shown == mail && mail.Received && !mark.On;
        shown = mail;
        bool isPlayer = mail.FromSerial != 0;
        house.On = houseName.On = !isPlayer;
        sender.On = isPlayer;
        if (isPlayer) sender.Show(mail.FromSerial, mail.FromNickname, mail.FromProfileImageUrl, mail.Grade, mail.Lvl);
        text.Text = mail.Text;
        time.Text = RemainingTime.ParseRemainingTime(mail.RemainTime);
        gift.Show(mail);
        content.Alpha = mail.Received ? SunkAlpha : 1f;
        collect.On = !mail.Received;
        mark.On = mail.Received;
        if (falls) TweenUtils.Set(drop, new Vector3(MarkFalls), Vector3.One, MarkTime, Curve.EaseIn);
    }

    protected override void OnFrame()
    {
        if (shown == null || shownTime == ServerTime.CurrentTime) return;
        shownTime = ServerTime.CurrentTime;
        time.Text = RemainingTime.ParseRemainingTime(shown.RemainTime);
    }

    /// <summary>The part of the card that fades once the gift has been collected.</summary>
    sealed class Content : Widget
    {
        protected override void Paint(Canvas canvas) { }
    }
}
