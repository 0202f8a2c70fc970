namespace Felthaven.Game.Table.Look;

/// <summary>The ball return at the right: sunk balls come out from under the rail and queue up where the player sees them.</summary>
static class ReturnArt
{
    const double Unit = TableCamera.UnitsPerMetre;
    const double Wall = 3.5;

    /// <summary>Width of the frame around the return, which is made of the rail's material.</summary>
    const double Frame = 6;

    static readonly double ball = BallPoolDef.BALL_R * Unit;
    static readonly double lane = BallPhysic.final_r_y * Unit;
    static readonly double mouth = BallPhysic.TrayEntry.x * Unit;
    static readonly double end = BallPhysic.final_r_x * Unit;

    static readonly double half = ball + Wall;
    static readonly double top = mouth - half;

    public static double Top => top;
    public static double Bottom => end + half;

    /// <summary>The outline of the opening in which the returned balls are seen.</summary>
    public static string Lane => Capsule(0);

    /// <summary>The edge of the opening, brighter at the right, since the light comes from the upper left.</summary>
    public static string Rim => $"""
        <linearGradient id='rim' x1='0' y1='0' x2='1' y2='0'>
          <stop offset='0' stop-color='#05070B'/><stop offset='1' stop-color='#3A4357'/>
        </linearGradient><path d='{Capsule(1)}' fill='none' stroke='url(#rim)' stroke-width='2'/>
        """;

    public static string Floor => $"""
        <linearGradient id='floor' x1='0' y1='0' x2='1' y2='0'>
          <stop offset='0' stop-color='#040509'/><stop offset='.5' stop-color='#0D1017'/><stop offset='1' stop-color='#1B202C'/>
        </linearGradient><path d='{Capsule(1)}' fill='url(#floor)'/>
        """;

    static string Capsule(double grow)
    {
        double radius = half + grow;
        return $"M{lane - radius:0.##} {mouth:0.##}a{radius:0.##} {radius:0.##} 0 0 1 {2 * radius:0.##} 0V{end:0.##}a{radius:0.##} {radius:0.##} 0 0 1 {-2 * radius:0.##} 0Z";
    }

    /// <summary>The part of the rail that frames the return and covers the place where the balls come out.</summary>
    public static string Arm =>
        $"<path d='M{TableShape.Wide - 4} {mouth - ball - 1:0.##}H{lane - half:0.##}V{mouth + ball + 1:0.##}H{TableShape.Wide - 4}Z'/><path d='{Capsule(Frame)}'/>";
}
