/*
 * Paints one rounded plane from back to front: shadow, side, face or pool of light, upper light,
 * foot shade, edge line. Paint works out the face and radius in pixels and hands them to the
 * private steps; no state is kept between calls. The plane's upper left corner is the canvas'
 * origin and y points down, so a shadow can reach negative places, for which the caller moves the
 * canvas by the margin. PaintedPlane stretches what looks even, so a layer that varies in a new
 * direction must also count in its IsEvenAcross or IsEvenDown.
 */
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>Paints a plane for the atlas, from its shadow to its edge light.</summary>
internal static class PlanePainter
{
    static readonly SKColor shade = new(3, 5, 10);

    /// <summary>Width and height in pixels, without the margin that the shadow needs.</summary>
    public static void Paint(SKCanvas canvas, PlaneStyle style, float width, float height, float scale)
    {
        // The radius stops at half the shorter side: PlaneStyle.Round on 200 by 40 pixels gives
        // 20. Depth is rounded so that a whole height leaves the face ending on a whole pixel.
        float radius = MathF.Min(style.Radius * scale, MathF.Min(width, height) / 2), depth = MathF.Round(style.Depth * scale);
        SKRect whole = new(0, 0, width, height), face = new(0, 0, width, height - depth);
        if (style.Shadow.Alpha > 0) PaintShadow(canvas, style.Shadow, face, radius, depth, scale);
        using SKPaint paint = new() { IsAntialias = true };
        if (style.Side.A > 0)
        {
            paint.Color = ToSkia(style.Side);
            canvas.DrawRoundRect(whole, radius, radius, paint);
        }

        paint.Color = ToSkia(style.Face);
        if (style.Pool is { } pool) PaintPool(canvas, style, pool, face, radius, scale);
        else if (style.Face.A > 0) PaintFace(canvas, face, radius, UnderEdge(style.Edge) * scale, paint);
        if (style.Light > 0)
        {
            GradientStop above = new(0, Colour.White.WithAlpha(style.Light)), below = new(1, Colour.White.WithAlpha(0));
            using SKShader light = Downwards(face, [above, below]);
            // Skia multiplies a shader by the paint's alpha, and the paint still has the face's
            // colour; opaque white keeps the light at its own strength.
            paint.Color = SKColors.White;
            paint.Shader = light;
            canvas.DrawRoundRect(face, radius, radius, paint);
        }

        if (style.Foot.Height > 0) PaintFoot(canvas, style.Foot, face, radius, scale);
        // A default EdgeLine has no array of colours, so testing the width first also keeps
        // PaintEdge from reading null.
        if (style.Edge.Width > 0) PaintEdge(canvas, style.Edge, face, radius, scale);
    }

    /// <summary>How far the shadow reaches beyond the plane, in units.</summary>
    public static float Margin(PlaneStyle style) => style.Shadow.Alpha <= 0 ? 0 : (style.Shadow.Blur * 2.6f) + style.Shadow.Down;

    static void PaintShadow(SKCanvas canvas, PlaneShadow shadow, SKRect face, float radius, float depth, float scale)
    {
        float inset = shadow.Inset * scale, down = shadow.Down * scale;
        // The inset narrows only the left and right. With height 50, depth 4 and down 6 the face
        // spans 0 to 46 and the shadow 10 to 56, which is 6 below the plane, as Margin reckons.
        SKRect place = new(inset, depth + down, face.Right - inset, face.Bottom + depth + down);
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur * scale);
        using SKPaint paint = new() { IsAntialias = true, Color = shade.WithAlpha((byte)(shadow.Alpha * 255)), MaskFilter = blur };
        canvas.DrawRoundRect(place, radius, radius, paint);
    }

    /// <summary>
    /// The radius shrinks with the inset, so that the smaller face's corners stay parallel to the
    /// outer ones, and stops at 0 for sharp corners.
    /// </summary>
    static void PaintFace(SKCanvas canvas, SKRect face, float radius, float inset, SKPaint paint) =>
        canvas.DrawRoundRect(SKRect.Inflate(face, -inset, -inset), MathF.Max(0, radius - inset), MathF.Max(0, radius - inset), paint);

    /// <summary>
    /// How much smaller the face is on each side, in units. If it reached the outer rim of an opaque edge line, it would show there as a
    /// fringe.
    /// </summary>
    static float UnderEdge(EdgeLine edge) =>
        edge.Width > 0 && edge.Colours.All(static stop => stop.Colour.A == byte.MaxValue) ? edge.Width / 2 : 0;

    static void PaintPool(SKCanvas canvas, PlaneStyle style, LightPool pool, SKRect face, float radius, float scale)
    {
        SKPoint middle = new(face.Width * pool.X, face.Height * pool.Y);
        // Light is at the middle, the face's colour halfway out, Dark at the full reach and
        // beyond. A face 400 wide with a reach of 0.6 has these at 0, 120 and 240 pixels.
        SKColor[] colours = [ToSkia(pool.Light), ToSkia(style.Face), ToSkia(pool.Dark)];
        using SKShader shader = SKShader.CreateRadialGradient(
            middle, face.Width * pool.Reach, colours, [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using SKPaint paint = new() { IsAntialias = true, IsDither = true, Shader = shader };
        canvas.DrawRoundRect(face, radius, radius, paint);
        if (pool.InnerShade <= 0) return;
        canvas.Save();
        // Without the clip, the blurred line below would also paint outside the face.
        canvas.ClipRoundRect(new SKRoundRect(face, radius), antialias: true);
        // The rails throw their shadow on the cloth from above and from the left.
        float six = 6 * scale;
        // The line is 12 units wide, so half of it lies inside this frame. Its inner rim touches
        // the face's left edge and stays 2 units above the top, but 18 units off the right and
        // 25.8 off the bottom, too far for a blur of 3 to show.
        SKRect frame = new(-six, -six - (2 * scale), face.Right + (4 * six), face.Bottom + (5.3f * six));
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3 * scale);
        using SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 * six, MaskFilter = blur };
        line.Color = shade.WithAlpha((byte)(pool.InnerShade * 255));
        canvas.DrawRoundRect(frame, radius + (4 * scale), radius + (4 * scale), line);
        canvas.Restore();
    }

    static void PaintFoot(SKCanvas canvas, FootShade foot, SKRect face, float radius, float scale)
    {
        SKRect shaded = new(face.Left, face.Bottom - (foot.Height * scale), face.Right, face.Bottom);
        using SKShader shader = Downwards(shaded, [new GradientStop(0, foot.Colour.WithAlpha(0)), new GradientStop(1, foot.Colour)]);
        using SKPaint paint = new() { IsAntialias = true, Shader = shader };
        // Drawing the whole face keeps its rounded lower corners; above the shaded part the
        // gradient stays at alpha 0 and changes nothing.
        canvas.DrawRoundRect(face, radius, radius, paint);
    }

    static void PaintEdge(SKCanvas canvas, EdgeLine edge, SKRect face, float radius, float scale)
    {
        float width = edge.Width * scale, half = width / 2;
        // A stroke lies half on each side of its path, so moving the path inwards by half the
        // width puts the outer rim exactly on the face's edge.
        SKRect line = SKRect.Inflate(face, -half, -half);
        using SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width };
        using SKShader? shader = edge.Colours.Length > 1 ? Downwards(face, edge.Colours) : null;
        paint.Color = shader == null ? ToSkia(edge.Colours[0].Colour) : SKColors.White;
        paint.Shader = shader;
        canvas.DrawRoundRect(line, MathF.Max(0, radius - half), MathF.Max(0, radius - half), paint);
    }

    static SKShader Downwards(SKRect rect, GradientStop[] stops) => SKShader.CreateLinearGradient(
        new SKPoint(0, rect.Top), new SKPoint(0, rect.Bottom),
        [.. stops.Select(stop => ToSkia(stop.Colour))], [.. stops.Select(stop => stop.At)], SKShaderTileMode.Clamp);

    static SKColor ToSkia(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);
}
