/*
 * Draws a pressable card for one room, which it looks up by its number. Its owner calls Fill to
 * load the room's look, and sets Chosen, which Paint reads to mark the card.
 */
namespace Felthaven.Game.Rooms.Nearby;

/// <summary>A room for a match against somebody nearby.</summary>
sealed class AreaCard : Pressable
{
    static readonly PlaneStyle mark = new() { Radius = Corner.Card + 6f, Face = Palette.Chalk };

    readonly int number;
    readonly Sprite sign = new() { Size = (150, 150), At = new Vector2(0f, 36f) };
    readonly Label name = new("", TextStyles.Item) { At = new Vector2(0f, -82f) };
    PlaneStyle cloth = Planes.Panel;

    /// <param name="number">Number of the room.</param>
    public AreaCard(int number)
    {
        this.number = number;
        Name = $"Area {number}";
        Size = (280, 260);
        Children = [sign, name];
    }

    public bool Chosen { get; set; }

    public BS_GAMETABLE? Room { get; private set; }

    /// <summary>
    /// If no room has this number, Room becomes null and the card keeps its former cloth, picture
    /// and name, so callers must check Room.
    /// </summary>
    public void Fill()
    {
        Room = TableUtil.Find<BS_GAMETABLE>(number);
        if (Room is not { } room) return;
        cloth = Planes.Cloth(RoomLooks.ClothOf(room), Corner.Card, card: true);
        sign.Picture = room.game_RoomIcon;
        name.Text = Texts.Get(room.game_RoomName);
    }

    protected override void Paint(Canvas canvas)
    {
        // Painted before the cloth, which then covers all but the rim.
        if (Chosen) canvas.Plane(mark, Area.Grown(5f), Colour);
        canvas.Plane(cloth, Area, Colour);
    }
}
