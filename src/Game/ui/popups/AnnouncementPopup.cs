namespace Felthaven.Game.Ui.Popups;

/// <summary>
/// A text that runs across the screen from right to left. At the top of a menu it only shows on a card between title and money, or, if a
/// race notice stands there, on a card over the tip below the rooms.
/// </summary>
public sealed class AnnouncementPopup : Component
{
    /// <summary>Units a second.</summary>
    const float Speed = 178f;
    const int Height = 56;
    const int Sides = 28;
    const int IconRoom = 40;

    /// <summary>Centre and width of the card, between title and money or over the tip below the rooms.</summary>
    static readonly (Vector2 At, int Wide) besideTitle = (new(-52f, PopupManager.BesideTitle), 340), overTip = (new(-312f, -289f), 560);

    /// <summary>Seconds between two checks of where the money beside the title begins.</summary>
    const double BetweenLooks = 0.25;

    static readonly PlaneStyle bare = new();
    static readonly Vector3 startPos = new(669f, 0f, 0f);

    readonly Slab card = new(Planes.Notice, 0, Height) { Name = "Card", On = false };
    readonly Panel seen = new() { Depth = 1, Softness = new(20f, 0f) };
    readonly PlaceSign? race;
    readonly PlaceSign? clubBattle;

    (Vector2 At, int Wide) place;
    float moneyBegins = PopupManager.Edge;
    double nextLook;

    AnnouncementPopup(bool ofEvents)
    {
        With = [new Panel(), PositionAnimation = new PositionTween { Enabled = false, WhenFinished = Object.Destroy }];
        BG = new Slab(Planes.Notice, 0, Height) { Name = "BG", Pivot = Pivot.Left };
        Children = [card, new SceneObject("Line") { Components = [seen], Children = [BG] }];
        BG.Children = [AnnouncementLabel = new Label("", TextStyles.Item.OnChalk()) { Pivot = Pivot.Left }];
        if (ofEvents) BG.Children = [race = Icon("Race", "place_ranking"), clubBattle = Icon("ClubBattle", "place_club")];
        AnnouncementLabel.At = new Vector2(Sides + (ofEvents ? IconRoom : 0), Look.Depth.L / 2f);
    }

    public PositionTween PositionAnimation { get; }

    public Label AnnouncementLabel { get; }

    /// <summary>The plane behind the text, as long as the text.</summary>
    public Slab BG { get; }

    [Template("GUI/UI_Global/AnnouncementPopup")]
    public static SceneObject Build() => new AnnouncementPopup(ofEvents: false);

    [Template("GUI/UI_Global/AnnouncementRacePopup")]
    public static SceneObject BuildForEvents() => new AnnouncementPopup(ofEvents: true);

    public void SetText(string text)
    {
        AnnouncementLabel.Text = text;
        BG.Width = (int)AnnouncementLabel.At.X + AnnouncementLabel.Width + Sides;
    }

    /// <summary>The height on the screen at which the text runs.</summary>
    public float Row
    {
        set
        {
            card.On = value == PopupManager.BesideTitle;
            (Vector2 at, card.Width) = place = RaceNotice.IsShown ? overTip : BesideMoney();
            BG.At = new Vector2(0f, card.On ? at.Y : value);
            BG.Style = card.On ? bare : Planes.Notice;
            seen.Clip = card.On ? Rect.Centred(at, place.Wide - Sides, Height) : null;
            StayOnScreen();
        }
    }

    /// <summary>Shows the sign of a race, or else that of a club battle.</summary>
    public void SetAsRace(bool isRace)
    {
        if (race != null) race.On = isRace;
        if (clubBattle != null) clubBattle.On = !isRace;
    }

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Notification);
        // A long text has to run further, until its end has left the screen, too.
        Vector3 endPos = -startPos - new Vector3(BG.Width, 0f, 0f);
        TweenUtils.Set(PositionAnimation, startPos, endPos, (startPos.X - endPos.X) / Speed, Curve.Linear);
    }

    /// <summary>Checked in every frame, because the player may open another menu meanwhile.</summary>
    protected override void OnLateFrame() => Row = PopupManager.Instant.TakeRow(this);

    /// <summary>Centre and width of the card between title and money. In a menu with many currencies it is narrower.</summary>
    (Vector2 At, int Wide) BesideMoney()
    {
        if (card.On && Clock.Game >= nextLook) (moneyBegins, nextLook) = (PopupManager.FindMoney(), Clock.Game + BetweenLooks);
        int tooWide = Math.Max(0, (int)MathF.Ceiling(besideTitle.At.X + besideTitle.Wide / 2f + PopupManager.FromMoney - moneyBegins));
        return (besideTitle.At - new Vector2(tooWide / 2f, 0f), besideTitle.Wide - tooWide);
    }

    /// <summary>Keeps the card in place while the text runs through it, and shows it only as long as there is text on it.</summary>
    void StayOnScreen()
    {
        if (!card.On) return;
        float x = Object.Position.X;
        card.At = place.At - new Vector2(x, 0f);
        card.Alpha = Math.Clamp(MathF.Min(place.At.X + place.Wide / 2f - x, x + BG.Width - place.At.X + place.Wide / 2f) / Sides, 0f, 1f);
        seen.ClipOffset = new Vector2(-x, 0f);
    }

    static PlaceSign Icon(string name, string picture) => new(picture, 42) { Name = name, At = new(Sides + 5, Look.Depth.L / 2f) };
}
