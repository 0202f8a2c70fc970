namespace Felthaven.Game.Ui.Popups;

/// <summary>The sign of a place on a disc of ink, because its chalk wouldn't show on a notice.</summary>
sealed class PlaceSign : Slab
{
    public PlaceSign(string picture, int side)
        : base(Planes.White, side, side)
    {
        Colour = Palette.Ink1;
        Children = [new Sprite(picture, side * 5 / 8, side * 5 / 8)];
    }
}
