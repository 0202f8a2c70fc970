namespace Felthaven.Game.Rooms;

/// <summary>How one wins in a room, how one loses, and what a foul costs.</summary>
sealed class RoomBack : Slab
{
    static readonly Sheet sheet = new(RoomCard.Width, RoomCard.Height);
    static readonly TextStyle caption = Letters.Name with { Colour = Palette.QuietOnInk, Size = 19 };
    static readonly TextStyle sentence = Letters.Item with { Weight = Weight.SemiBold, LineHeight = 1.27f };

    readonly IconButton back;

    public RoomBack(BS_GAMETABLE room)
        : base(Planes.Cloth(RoomLooks.ClothOf(room).MixedWith(Palette.Ink0, 0.35f), Corner.Card, card: true), RoomCard.Width, RoomCard.Height)
    {
        With = [new HitArea(), new DragHelper()];
        Children =
        [
            new Label(Texts.Get(room.game_RoomHint1), Letters.Title with { Size = 30 }) { Pivot = Pivot.Left, At = sheet.Place(28, 50) },
            back = new IconButton("icon_refresh") { Name = "Front", At = sheet.Place(434, 48) },
            Rule(RoomLooks.BallOf(room), Say.Win, room.game_RoomHint2, 112),
            Rule("ball_red", Say.Lose, room.game_RoomHint3, 200),
        ];
        if (Texts.Get(room.game_RoomHint4).Length > 0) Children = [Rule("UI_BALL_00", Say.Foul, room.game_RoomHint4, 298)];
    }

    public Action? Return
    {
        set => back.Clicked = value;
    }

    static SceneObject Rule(string ball, string title, string text, float down) => new(title)
    {
        Children =
        [
            new Sprite(ball, 36, 36) { At = sheet.Place(46, down + 18) },
            new Label(Texts.Get(title), caption) { Pivot = Pivot.Left, At = sheet.Place(84, down + 6) },
            new Label(Texts.Get(text), sentence) { Pivot = Pivot.TopLeft, LineWidth = 372, At = sheet.Place(84, down + 20) },
        ],
    };
}
