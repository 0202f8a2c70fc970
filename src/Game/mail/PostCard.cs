namespace Felthaven.Game.Mail;

/// <summary>A mail in the list: who has written, what, and what is in it. Once that is taken, the mail sinks and is marked.</summary>
sealed class PostCard : Slab
{
    public const int CardWidth = 856, CardHeight = 104;

    const int HighestLevel = 100;
    const float SunkAlpha = 0.36f, MarkTime = 0.16f, MarkFalls = 1.6f;

    static readonly PlaneStyle plane = Planes.Panel with { Radius = 22f, Side = 0x0F121A, Depth = 5f, Shadow = default };
    static readonly Colour message = 0xE4DFD3;

    readonly Content content = new();
    readonly PlayerFace face = new() { At = Place(58, 49.5f) };
    readonly Slab house = new(Planes.White, 70, 70) { Colour = Palette.Ink2, At = Place(58, 49.5f), Children = [new Sprite("cube", 46, 47)] };
    readonly Label name = new("", Letters.Rank) { Pivot = Pivot.Left, At = Place(118, 26), Sizing = TextSizing.Grow };
    readonly Sprite emblem = new("", 31, 31);
    readonly Label title = new("", Letters.Detail) { Pivot = Pivot.Left };
    readonly Label text = new("", Letters.Detail) { Colour = message, Pivot = Pivot.Left, At = Place(118, 51), Sizing = TextSizing.Shrink, Size = (410, 22) };
    readonly Label time = new("", Letters.Label) { Colour = Palette.QuietOnInk, Pivot = Pivot.Left, At = Place(142, 76) };
    readonly PostGift gift = new() { At = Place(614, 49.5f) };
    readonly MenuButton collect = new("12300000") { Width = 136, At = Place(772, 49.5f) };
    readonly SceneObject mark = new("Received");
    readonly ScaleTween drop = new() { Enabled = false };

    PostDatas? shown;

    public PostCard() : base(plane, CardWidth, CardHeight)
    {
        name.Writing.Markup = text.Writing.Markup = false;
        content.Children = [face, house, name, emblem, title, text, new Sprite("special_time", 20, 20) { At = Place(126, 76) }, time, gift];
        collect.Clicked = () => Collected?.Invoke(shown!);
        mark.Position = new(Place(726, 49.5f), 0f);
        mark.Children =
        [
            new Sprite("stamp", 42, 42) { With = [drop] },
            new Label("", Letters.Label) { Key = "70230001", Pivot = Pivot.Left, At = new(30f, 0f), Sizing = TextSizing.Shrink, Size = (92, 22) },
        ];
        Children = [content, collect, mark];
    }

    /// <summary>The player wants what is in it.</summary>
    public Action<PostDatas>? Collected { get; init; }

    public void Show(PostDatas mail)
    {
        // The row that one looks at is marked; one that scrolls in was marked before.
        bool falls = shown == mail && mail.Received && !mark.On;
        shown = mail;
        bool isPlayer = mail.FromSerial != 0;
        house.On = !isPlayer;
        face.On = emblem.On = title.On = isPlayer;
        name.Text = isPlayer ? mail.FromNickname : Texts.Get("70230002");
        if (isPlayer) ShowSender(mail);
        text.Text = mail.Text;
        time.Text = RemainingTime.ParseRemainingTime(mail.RemainTime);
        gift.Show(mail);
        content.Alpha = mail.Received ? SunkAlpha : 1f;
        collect.On = !mail.Received;
        mark.On = mail.Received;
        if (falls) TweenUtils.Set(drop, new Vector3(MarkFalls), Vector3.One, MarkTime, Curve.EaseIn);
    }

    void ShowSender(PostDatas mail)
    {
        int level = Math.Min(mail.Lvl, HighestLevel);
        face.Show(mail.FromSerial, mail.FromProfileImageUrl, mail.Grade, level);
        emblem.Picture = SpriteNames.GradeSprite(mail.Grade);
        emblem.At = name.At + new Vector2(name.Width + 24f, 0f);
        title.Text = Texts.Get(TableUtil.Find<BS_LVLTABLE>(level)?.lvl_Title);
        title.At = emblem.At + new Vector2(25f, 0f);
    }

    static Vector2 Place(float right, float down) => new(right - CardWidth / 2f, CardHeight / 2f - down);

    /// <summary>All that sinks together.</summary>
    sealed class Content : Widget
    {
        protected override void Paint(Canvas canvas) { }
    }
}
