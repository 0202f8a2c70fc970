namespace Felthaven.Game.Ui.Pieces;

/// <summary>A cube with one drawn line on it: back, close, settings.</summary>
public sealed class IconButton : Pressable
{
    const int Side = 52;
    const int IconSide = 31;

    static readonly ButtonLook onInk = new(Planes.Icon), onChalk = new(Planes.IconOnChalk);

    readonly ButtonLook look;
    readonly Sprite icon;

    public IconButton(string picture, bool onChalk = false)
    {
        look = onChalk ? IconButton.onChalk : onInk;
        Name = picture;
        Size = (Side, Side);
        Children = [icon = new Sprite(picture, IconSide, IconSide) { Colour = onChalk ? Palette.Ink0 : Palette.Chalk }];
    }

    protected override void OnLayout() => icon.At = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, LooksUsable));

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}
