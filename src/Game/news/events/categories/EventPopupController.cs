/*
 * Shows a column of buttons, one for each kind of event, and beside it the page of the chosen
 * kind. InitData reads the counts from EventPopupModel, places the buttons that have something to
 * show and chooses the first of them; after that, clicks go through Choose, which swaps the pages.
 * Buttons, counts and categories must keep the same order, since one index serves them all. The
 * last button has no page here and leads to the attendance pop-up instead.
 */
namespace Felthaven.Game.News.Events.Categories;

/// <summary>All current events and offers by kind. A kind without any has no button.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/EventPopup")]
sealed partial class EventPopupController : PopupController
{
    /// <summary>Size of the cloth beside the buttons, on which the chosen kind is shown.</summary>
    public const int Wide = 864, High = 508;

    /// <summary>
    /// Indexes into buttons. Attendance has no entry in categories, whose last index is 3, so
    /// Choose must leave before it uses that index.
    /// </summary>
    const int DailyPackage = 3, Attendance = 4;
    const float First = 190f, Apart = 64f, LeastAlpha = 0.3f, Squash = 0.15f;

    static readonly Vector3 away = new(-456f, -420f, 0f), place = new(-456f, -206f, 0f);

    readonly Controller[] categories =
    [
        new EventPageSubmenuController(), new EventPackageSubmenuController(),
        new EventBoostSubmenuController(), new EventDailyPackageSubmenuController(),
    ];

    readonly MenuButton[] buttons;
    readonly Badge dailyAlarm = new("1") { At = new(98f, 20f) };
    readonly Sprite cuby = new("cuby_the_chalk_icon", 120, 120);
    readonly PositionTween slide = new() { Enabled = false };
    readonly AlphaTween fade = new() { Enabled = false };
    readonly ScaleTween squash = new() { Enabled = false };

    int shown = -1;

    public EventPopupController()
    {
        buttons =
        [
            .. new[] { Say.Events, Say.Offers, Say.Bonus, Say.DailyDiamonds, Say.DailyGifts }.Select(
                (text, category) => new MenuButton(text)
                {
                    Name = $"Category {category}", Width = 224, Clicked = () => Choose(category),
                }),
        ];
        buttons[DailyPackage].Children = [dailyAlarm];
        cuby.With = [slide, fade, squash];
        Window =
        [
            new PopUpPlane(1184, 640),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Events, Pivot = Pivot.Left, At = new(-560f, 266f) },
            new TableBed(Palette.EightBall, Wide, High) { At = new(128f, -38f), Across = 0, Down = 0 },
            .. buttons, cuby,
            new SceneObject("Pages") { Position = new Vector3(128f, -38f, 0f), Children = [.. categories] },
            new IconButton("icon_close") { Name = "Close", At = new(588f, 316f), Clicked = HideView },
        ];
    }

    static EventPopupModel Data => EventPopupModel.Instant;

    protected override void InitData()
    {
        // The fixed 1 keeps the attendance button on even when there is nothing else.
        int[] counts = [Data.EventPageCount, Data.EventPackageCount, Data.EventBoostCount, Data.EventDailyPackageCount, 1];
        float height = First;
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].On = counts[i] > 0;
            buttons[i].At = new(-442f, height);
            // Only a visible button uses up a place: with counts 2, 0, 1, 0, 1 the three buttons
            // stand at 190, 126 and 62.
            if (buttons[i].On) height -= Apart;
        }

        dailyAlarm.On = CashPurchasePopupModel.Instant.Pack.ReadyToReceive == 0;
        // Forgets the last choice; otherwise Choose would return early for the same kind and leave
        // its page hidden.
        shown = -1;
        foreach (Controller category in categories) category.HideView();
        // TotalCount leaves attendance out. Without this test, index 4 would be found when all
        // else is empty, and the pop-up would give way to attendance at once.
        if (Data.TotalCount > 0) Choose(Array.FindIndex(counts, static count => count > 0));
    }

    protected override void MoveInAnimation()
    {
        Move(0f, 1f);
        base.MoveInAnimation();
    }

    protected override void MoveOutAnimation()
    {
        Move(1f, 0f);
        base.MoveOutAnimation();
    }

    /// <summary>Squeezes Cuby, the piece of chalk, for a moment after the slide.</summary>
    protected override void AfterMoveIn()
    {
        Vector3 low = new(0.95f, 1.05f, 1f);
        TweenUtils.Set(squash, Vector3.One, low, Squash, Curve.Linear);
        // The way back uses the same tween, so the handler must run only once; a lasting one would
        // start again at its own end.
        squash.Finished.AddOnce(() => TweenUtils.Set(squash, low, Vector3.One, Squash, Curve.Linear));
    }

    [Hears(nameof(ReferenceManager.OpenEventPopup))] void Open() => ShowView();

    void Choose(int category)
    {
        if (category == Attendance)
        {
            HideView();
            ReferenceManager.ShowAttendancePopup();
            return;
        }

        if (category == shown) return;
        if (shown >= 0) categories[shown].HideView();
        shown = category;
        for (int i = 0; i < buttons.Length; i++) buttons[i].Kind = i == shown ? ButtonKind.Primary : ButtonKind.Secondary;
        categories[shown].ShowView();
    }

    /// <summary>
    /// Both values are shares of the way in: 0 is away with an alpha of 0.3, 1 is in place and
    /// opaque.
    /// </summary>
    void Move(float from, float to)
    {
        TweenUtils.Set(
            slide, Vector3.Lerp(away, place, from), Vector3.Lerp(away, place, to), PositionMoveTime,
            to > from ? Curve.EaseIn : Curve.EaseOut);
        TweenUtils.Set(
            fade, float.Lerp(LeastAlpha, 1f, from), float.Lerp(LeastAlpha, 1f, to), 1.5f * PositionMoveTime,
            to > from ? Curve.EaseIn : Curve.EaseOut);
    }
}
