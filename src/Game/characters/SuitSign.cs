namespace Felthaven.Game.Characters;

/// <summary>The sign of a suit on its white disc.</summary>
sealed class SuitSign : Widget
{
    /// <summary>What it lies on shows through a ring of ink.</summary>
    public float Ring { get; init; }

    public CharacterType_Global Suit { get; set; }

    public SuitSign(int side) => Size = (side, side);

    protected override void Paint(Canvas canvas)
    {
        if (Ring > 0f) canvas.Plane(Planes.White, Area.Grown(Ring), Palette.Ink0.Faded(Colour.Alpha));
        canvas.Plane(Planes.White, Area, Palette.BallWhite.Faded(Colour.Alpha));
        canvas.Sprite(Suit.Sign, Area.Grown(-0.2f * Width), Suit.InkOnChalk.Faded(Colour.Alpha));
    }
}
