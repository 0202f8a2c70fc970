namespace Felthaven.Game.Characters;

/// <summary>The sign of a suit on its white disc.</summary>
sealed class SuitSign : Widget
{
    /// <summary>
    /// Used by no other plane. A new size of a style is painted only once in a few frames, so a growing bar in the same style would keep
    /// the disc blurred.
    /// </summary>
    static readonly PlaneStyle disc = new() { Radius = PlaneStyle.Round, Face = Colour.White };

    /// <summary>Width of a dark ring around the disc; 0 for none.</summary>
    public float Ring { get; init; }

    public CharacterType_Global Suit { get; set; }

    public SuitSign(int side) => Size = (side, side);

    protected override void Paint(Canvas canvas)
    {
        if (Ring > 0f) canvas.Plane(disc, Area.Grown(Ring), Palette.Ink0.Faded(Colour.Alpha));
        canvas.Plane(disc, Area, Palette.BallWhite.Faded(Colour.Alpha));
        canvas.Sprite(Suit.Sign, Area.Grown(-0.2f * Width), Suit.InkOnChalk.Faded(Colour.Alpha));
    }
}
