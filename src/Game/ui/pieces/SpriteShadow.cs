namespace Felthaven.Game.Ui.Pieces;

/// <summary>A soft shadow in the outline of a picture. Add it right before the picture, so that it lies below.</summary>
sealed class SpriteShadow(Sprite picture) : Widget
{
    static readonly Colour faint = Palette.Ink0.WithAlpha(0.07f);

    /// <summary>Offsets at which the picture is drawn in a faint dark colour: many copies make soft edges.</summary>
    static readonly Vector2[] places =
    [
        .. from copy in Enumerable.Range(0, 12)
           let turn = copy * MathF.Tau / 12f
           select new Vector2(8f, -10f) + (copy % 2 == 0 ? 4f : 8f) * new Vector2(MathF.Cos(turn), MathF.Sin(turn)),
    ];

    protected override void Paint(Canvas canvas)
    {
        foreach (Vector2 place in places) canvas.Sprite(picture.Picture, picture.Area.Moved(place.X, place.Y), faint.Faded(Colour.Alpha));
    }
}
