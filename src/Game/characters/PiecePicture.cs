/*
 * Paints a character's picture as a square grid in which the owned pieces show their part and the
 * missing ones a hollow plane. Set stores the table row and the number of pieces, and Paint works
 * out the grid from them each time. Falling enlarges the newest piece alone, and Newest gives its
 * centre.
 */
namespace Felthaven.Game.Characters;

/// <summary>The pieces that a player has of a character, put together: 4, 9 or 16 parts of its picture, from the upper left on.</summary>
sealed class PiecePicture : Widget
{
    const float Gap = 2f;

    static readonly PlaneStyle hollow = new() { Radius = 2, Face = Palette.Ink0.WithAlpha(0.55f) };

    BS_CHAR_GLOBAL? row;
    int pieces;

    public PiecePicture(int side) => Size = (side, side);

    /// <summary>Scale of the newest piece: above 1 while it falls into its place.</summary>
    public float Falling { get; set; } = 1f;

    public void Set(CharacterData_Global shown) => Set(shown.Table, shown.piecesShown);

    public void Set(BS_CHAR_GLOBAL shown, int count) => (row, pieces) = (shown, count);

    protected override void Paint(Canvas canvas)
    {
        if (row == null) return;
        // The grid is square, so a count of 9 gives 3 across. Rounding keeps a root that is
        // slightly off from losing a row.
        int across = (int)MathF.Round(MathF.Sqrt(row.Peice_Count));
        for (int i = 0; i < across * across; i++)
        {
            Rect piece = PlaceOf(i, across);
            // The newest piece's place stays hollow beneath it until it has landed.
            if (i >= pieces || i == pieces - 1 && Falling > 1f) canvas.Plane(hollow, piece, Colour);
            if (i < pieces) PaintPiece(canvas, piece, i == pieces - 1 ? Falling : 1f);
        }
    }

    /// <summary>Where the newest piece lies.</summary>
    public Vector2 Newest =>
        row == null ? Vector2.Zero : PlaceOf(Math.Max(0, pieces - 1), (int)MathF.Round(MathF.Sqrt(row.Peice_Count))).Centre;

    Rect PlaceOf(int index, int across)
    {
        Rect area = Area;
        (int line, int place) = Math.DivRem(index, across);
        float side = (area.Width - Gap * (across - 1)) / across;
        return new Rect(area.Left + place * (side + Gap), area.Top - line * (side + Gap) - side, side, side);
    }

    void PaintPiece(Canvas canvas, Rect piece, float larger)
    {
        Vector2 middle = piece.Centre;
        // Clip and picture grow by the same factor around the piece's middle, so an enlarged piece
        // still shows its own part of the picture. Needs a row, which Paint has checked.
        canvas.PushClip(Rect.Centred(middle, piece.Width * larger, piece.Height * larger));
        canvas.Sprite(
            row!.CharPeaceSprite_name, Rect.Centred(middle + (Area.Centre - middle) * larger, Width * larger, Height * larger), Colour);
        canvas.PopClip();
    }
}
