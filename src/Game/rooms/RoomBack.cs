/*
 * Builds one side of the card that RoomCard flips, from a room's hint texts. The constructor lays
 * out title, return button and rules once, and Rules spaces the rules by their measured heights.
 * RoomCard then sets the two callbacks, and builds a new back when a race changes the room.
 */
namespace Felthaven.Game.Rooms;

/// <summary>The back of a room's card: how to win, how to lose, and what a foul costs.</summary>
sealed class RoomBack : Slab
{
    static readonly Sheet sheet = new(RoomCard.Width, RoomCard.Height);
    static readonly TextStyle caption = TextStyles.Name with { Colour = Palette.QuietOnInk, Size = 19 };
    static readonly TextStyle sentence = TextStyles.Item with { Weight = Weight.SemiBold, LineHeight = 1.27f };

    readonly TouchListener touches = new();
    readonly IconButton back;

    public RoomBack(BS_GAMETABLE room)
        : base(
            Planes.Cloth(RoomLooks.ClothOf(room).MixedWith(Palette.Ink0, 0.35f), Corner.Card, card: true), RoomCard.Width, RoomCard.Height)
    {
        With = [new HitArea(), touches, new DragHelper()];
        Children =
        [
            new Label(Texts.Get(room.game_RoomHint1), TextStyles.Title with { Size = 30 })
            {
                // The title shrinks to end at 388 at most, left of the button centred on 434.
                Pivot = Pivot.Left,
                At = sheet.Place(28, 50),
                Sizing = TextSizing.Shrink,
                Size = (360, 40),
            },
            back = new IconButton("icon_refresh") { Name = "Front", At = sheet.Place(434, 48) },
            .. Rules(
                (RoomLooks.BallOf(room), Say.Win, room.game_RoomHint2),
                ("ball_red", Say.Lose, room.game_RoomHint3),
                ("UI_BALL_00", Say.Foul, room.game_RoomHint4)),
        ];
    }

    public Action? Return
    {
        set => back.Clicked = value;
    }

    /// <summary>
    /// RoomCard ignores what its handler returns here, so a press on the back can centre the card
    /// but never enters the room.
    /// </summary>
    public Action? Clicked
    {
        set => touches.WhenClicked = value;
    }

    /// <summary>Places the rules one below the other, however long they are. Rules without a text are left out.</summary>
    static IEnumerable<SceneObject> Rules(params (string Ball, string Title, string Text)[] rules)
    {
        // The labels are created into an array first, since the gap depends on all their heights
        // and the measured labels must be the ones placed.
        const float First = 112f, Foot = 426f, Caption = 20f, WidestGap = 30f;
        (string Ball, string Title, Label Words)[] all =
        [
            .. rules.Where(static rule => Texts.Get(rule.Text).Length > 0)
                .Select(static rule =>
                    (rule.Ball, rule.Title, new Label(Texts.Get(rule.Text), sentence) { Pivot = Pivot.TopLeft, LineWidth = 372 })),
        ];
        // Three texts 80 high take 300 of the 314 available, which leaves gaps of 7; at 40 high,
        // 67 is cut to 30. The divisor stays 1 for a single rule or none.
        float gap = MathF.Min(
            WidestGap, (Foot - First - all.Sum(static rule => Caption + rule.Words.Height)) / Math.Max(1, all.Length - 1));
        float down = First;
        foreach ((string ball, string title, Label words) in all)
        {
            words.At = sheet.Place(84, down + Caption);
            yield return new(title)
            {
                Children =
                [
                    new Sprite(ball, 36, 36) { At = sheet.Place(46, down + 18) },
                    new Label(Texts.Get(title), caption) { Pivot = Pivot.Left, At = sheet.Place(84, down + 6) },
                    words,
                ],
            };
            // With a text 40 high and a gap of 30, the second rule starts at 112 + 20 + 40 + 30 =
            // 202.
            down += Caption + words.Height + gap;
        }
    }
}
