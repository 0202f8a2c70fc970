using SkiaSharp;
using Svg.Skia;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// The libraries for vectors and letters take half a second to get going. That happens on another thread while the window
/// opens and the game reads its tables, so that the first picture need not wait for it.
/// </summary>
internal static class WarmUp
{
    const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">
          <defs>
            <radialGradient id="a"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#000" stop-opacity=".5"/></radialGradient>
            <linearGradient id="b"><stop offset="0" stop-color="#fff"/></linearGradient>
            <clipPath id="c"><circle cx="4" cy="4" r="4"/></clipPath>
            <filter id="d"><feGaussianBlur stdDeviation="1"/></filter>
          </defs>
          <g clip-path="url(#c)"><rect width="8" height="8" fill="url(#a)" filter="url(#d)"/><ellipse rx="2" ry="1" fill="url(#b)"/></g>
          <path d="M1 1L7 7A2 2 0 0 1 5 5Z" stroke="#fff" stroke-linecap="round" transform="translate(1 1) rotate(3)"/>
          <text x="4" y="7" font-family="Inter" font-size="4" font-weight="700" text-anchor="middle">1</text>
        </svg>
        """;

    static readonly PlaneStyle plane = new()
    {
        Face = Colour.White,
        Light = 0.1f,
        Shadow = new PlaneShadow(1, 1, 0.5f),
        Edge = new EdgeLine(1, new GradientStop(0, Colour.White), new GradientStop(1, Colour.Black)),
    };

    public static void Begin() => Task.Run(() =>
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(32, 32));
        PlanePainter.Paint(surface.Canvas, plane, 32, 32, 1);
        using SKSvg drawing = new();
        drawing.Settings.TypefaceProviders?.Insert(0, new SpriteTypefaces());
        drawing.FromSvg(Drawing);
        surface.Canvas.DrawPicture(drawing.Picture);
    });
}
