/*
 * Draws an icon on a button face, in one of two looks that all buttons share. Pressable supplies
 * how far the button is sunk, and OnLayout moves the icon with the face that Paint draws.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>A square button with an icon, such as back, close or settings.</summary>
public sealed class IconButton : Pressable
{
    const int Side = 52;
    const float IconShare = 0.6f;

    static readonly ButtonLook onInk = new(Planes.Icon), onChalk = new(Planes.IconOnChalk);

    readonly ButtonLook look;
    readonly Sprite icon;
    readonly Colour line;

    public IconButton(string picture, bool onChalk = false, int side = Side)
    {
        look = onChalk ? IconButton.onChalk : onInk;
        Name = picture;
        Size = (side, side);
        // At the usual side of 52 the icon gets 31, rounded from 31.2.
        int iconSide = (int)MathF.Round(side * IconShare);
        Children = [icon = new Sprite(picture, iconSide, iconSide) { Colour = line = onChalk ? Palette.Ink0 : Palette.Chalk }];
    }

    protected override void OnLayout()
    {
        icon.At = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, LooksUsable));
        // Setting the colour replaces its alpha too, so the icon's present alpha is put back.
        icon.Colour = (LooksUsable ? line : Palette.DisabledText).Faded(icon.Alpha);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}
