using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>A rounded plane in the sizes in which its corners and edges are needed.</summary>
internal sealed class PaintedPlane(PlaneStyle style) : PaintedPicture
{
    /// <summary>What lies between the rounded ends is the same all along, so a narrow piece serves every width.</summary>
    public bool IsEvenAcross { get; } = style.Pool == null;

    /// <summary>
    /// Between its upper and lower corners the plane looks the same all along, so a low piece serves every greater height. If not, a bar
    /// that fills upwards is painted again and again.
    /// </summary>
    public bool IsEvenDown { get; } = style is { Pool: null, Light: 0, Foot.Height: 0, Edge.Colours: null or { Length: 1 } };

    /// <summary>At this height its ends are half circles.</summary>
    public bool IsRound(int height, float scale) => 2 * style.Radius * scale >= height;

    /// <param name="scale">Pixels of a unit.</param>
    public new PaintedSize At(int width, int height, float scale, Atlas atlas) => base.At(
        IsEvenAcross ? Math.Min(width, NarrowWidth(height, scale)) : width,
        IsEvenDown && !IsRound(height, scale) ? Math.Min(height, LowHeight(scale)) : height, scale, atlas);

    /// <summary>At least one clear pixel, so that the edges of a turned plane are smooth.</summary>
    protected override int MarginOf(int width, float scale) => Math.Max(1, (int)MathF.Ceiling(PlanePainter.Margin(style) * scale));

    protected override void Paint(SKCanvas canvas, int width, int height, float scale) =>
        PlanePainter.Paint(canvas, style, width, height, scale);

    int NarrowWidth(int height, float scale)
    {
        float radius = MathF.Min(style.Radius * scale, height / 2f);
        return (2 * (int)MathF.Ceiling(MathF.Max(radius, Soft * scale) + 2)) + 1;
    }

    int LowHeight(float scale) =>
        (2 * (int)MathF.Ceiling(((MathF.Max(style.Radius, Soft) + style.Depth + style.Shadow.Down) * scale) + 2)) + 1;

    /// <summary>How far inside the plane's edge the shadow is as dark as it gets, in units.</summary>
    float Soft => style.Shadow.Alpha > 0 ? (style.Shadow.Blur * 2.6f) + style.Shadow.Inset : 0;
}
