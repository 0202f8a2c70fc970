namespace Felthaven.Game.Ui.Popups;

/// <summary>An icon on a dark disc, because its light lines wouldn't show on a light notice.</summary>
sealed class PlaceSign : Slab
{
    public PlaceSign(string picture, int side)
        : base(Planes.White, side, side)
    {
        Colour = Palette.Ink1;
        Children = [new Sprite(picture, side * 5 / 8, side * 5 / 8)];
    }
}
