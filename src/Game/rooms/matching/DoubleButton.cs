/*
 * Paints a button's plane with a video sign and "x2" side by side on it; what a press does is not
 * decided here.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>Doubles the rewards of a match in return for watching a video.</summary>
sealed class DoubleButton : Pressable
{
    static readonly ButtonLook look = new(Planes.Icon);

    readonly Sprite mark = new("video_com_recommended", 32, 32);
    readonly Label twice = new("x2", TextStyles.Money) { Colour = Palette.Chalk };

    public DoubleButton()
    {
        Name = "Double";
        Size = (104, 80);
        Children = [mark, twice];
    }

    protected override void OnLayout()
    {
        // FaceRise gets the same state as Paint does, so that the sign and the text move together
        // with the button's face.
        Vector2 middle = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, LooksUsable));
        mark.At = middle - new Vector2(18f, 0f);
        twice.At = middle + new Vector2(22f, 0f);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}
