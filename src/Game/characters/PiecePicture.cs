namespace Felthaven.Game.Characters;

/// <summary>The pieces that a player has of a character, put together: 4, 9 or 16 parts of its picture, from the upper left on.</summary>
sealed class PiecePicture : Widget
{
    const float Gap = 2f;

    static readonly PlaneStyle hollow = new() { Radius = 2, Face = Palette.Ink0.WithAlpha(0.55f) };

    CharacterData_Global? character;

    public PiecePicture(int side) => Size = (side, side);

    public void Set(CharacterData_Global shown) => character = shown;

    protected override void Paint(Canvas canvas)
    {
        if (character == null) return;
        Rect area = Area;
        int across = (int)MathF.Round(MathF.Sqrt(character.pieceMaxCount));
        float side = (area.Width - Gap * (across - 1)) / across;
        for (int i = 0; i < across * across; i++)
        {
            (int line, int place) = Math.DivRem(i, across);
            Rect piece = new(area.Left + place * (side + Gap), area.Top - line * (side + Gap) - side, side, side);
            if (i >= character.piecesShown)
            {
                canvas.Plane(hollow, piece, Colour);
                continue;
            }

            canvas.PushClip(piece);
            canvas.Sprite(character.Table.CharPeaceSprite_name, area, Colour);
            canvas.PopClip();
        }
    }
}
