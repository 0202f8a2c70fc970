namespace Felthaven.Game.Rooms.Matching;

/// <summary>A ring in the opponent's place while there is no opponent.</summary>
sealed class GhostBall : Widget
{
    static readonly PlaneStyle ring = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Chalk.WithAlpha(0.16f),
        Edge = new EdgeLine(4, new GradientStop(0, Palette.Chalk)),
    };

    public GhostBall() => Size = (244, 244);

    protected override void Paint(Canvas canvas) => canvas.Plane(ring, Area, Colour);
}
