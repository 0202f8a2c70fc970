namespace Felthaven.Game.Ui.Pieces;

/// <summary>What a picture lies on grows dark beside it, in the picture's own outline. It stands in the same place, below it.</summary>
sealed class SpriteShadow(Sprite picture) : Widget
{
    static readonly Colour faint = Palette.Ink0.WithAlpha(0.07f);

    /// <summary>Many faint copies around one place make soft edges.</summary>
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
