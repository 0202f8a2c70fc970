namespace Felthaven.Game.Rooms.Matching;

/// <summary>A line between the two players, with a gap for the ball in the middle.</summary>
sealed class PlayLine : Widget
{
    const float Outer = 179f, Thick = 3f;
    const float AtBall = 101f, AtSights = 129f;

    static readonly PlaneStyle line = new() { Radius = PlaneStyle.Round, Face = Palette.Chalk.WithAlpha(0.6f) };

    /// <summary>
    /// Whether both players are there. The line then reaches closer to the ball in the middle, around which no lights run any more.
    /// </summary>
    public bool HasBoth { get; set; }

    protected override void Paint(Canvas canvas)
    {
        float inner = HasBoth ? AtBall : AtSights, length = Outer - inner, middle = inner + length / 2f;
        canvas.Plane(line, Rect.Centred(new Vector2(-middle, 0f), length, Thick), Colour);
        canvas.Plane(line, Rect.Centred(new Vector2(middle, 0f), length, Thick), Colour);
    }
}
