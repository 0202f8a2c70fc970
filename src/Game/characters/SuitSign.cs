namespace Felthaven.Game.Characters;

/// <summary>The sign of a suit on its white disc.</summary>
sealed class SuitSign : Widget
{
    /// <summary>Of its own, so that bars which grow elsewhere don't keep it from being painted.</summary>
    static readonly PlaneStyle disc = new() { Radius = PlaneStyle.Round, Face = Colour.White };

    /// <summary>What it lies on shows through a ring of ink.</summary>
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
