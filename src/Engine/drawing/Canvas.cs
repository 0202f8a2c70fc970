using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// What widgets paint on, in interface units: the origin lies in the middle of the screen, y points up. What is drawn later covers what was
/// drawn before. <see cref="Place"/> sets where a widget stands; all that follows is in the widget's own units. It works the same without a
/// window, so that tests see what would be drawn.
/// </summary>
public sealed partial class Canvas(IRenderer renderer, SpriteBook sprites)
{
    public const float UnitsWide = 1280;
    public const float UnitsHigh = 720;

    const int FramesToSettle = 40;

    /// <summary>A surface of more pixels counts as wide.</summary>
    const float WideSurface = 40_000;

    Batch batch = new();
    Batch before = new();
    readonly Atlas atlas = new(renderer.ShowsPixels);
    readonly Stack<ClipArea> clips = new();
    ClipArea clip;
    Matrix3x2 toPicture;
    Matrix3x2 toPixels;
    Vector2 scale;
    float alpha;
    bool upright;
    bool stoodStill;
    int resizedAt = -FramesToSettle;

    /// <summary>False without a window: work that only changes pixels can then be left out.</summary>
    public bool ShowsPixels => renderer.ShowsPixels;

    /// <summary>Pixels of an interface unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The frame's draw calls so far, in their order.</summary>
    public ReadOnlySpan<DrawCall> Calls => batch.Calls;

    /// <summary>For developers: shows a thin frame with the name where a sprite is missing.</summary>
    public bool ShowsMissingSprites { get; set; }

    /// <summary>Starts an empty frame.</summary>
    public void Begin()
    {
        (batch, before) = (before, batch);
        batch.Clear();
        clips.Clear();
        if (atlas.BeginFrame(stoodStill)) ForgetMissing();
        int frame = atlas.Frame;
        float scaleNow = renderer.Picture.Height / UnitsHigh;
        if (MathF.Abs(scaleNow - PixelsPerUnit) > 0.0001f)
        {
            PixelsPerUnit = scaleNow;
            if (frame > 1) resizedAt = frame;
        }

        if (frame - resizedAt == FramesToSettle)
        {
            // While the window was being resized, pictures of the nearest size were stretched; now those only take up room.
            atlas.Clear();
            ForgetMissing();
        }

        toPicture = new Matrix3x2(PixelsPerUnit, 0, 0, -PixelsPerUnit, renderer.Picture.Width / 2, renderer.Picture.Height / 2);
        clip = new ClipArea(Vector2.Zero, renderer.Picture.Size, Vector2.Zero, Vector2.Zero);
        Place(Matrix3x2.Identity, 1);
    }

    /// <summary>Puts the frame on the screen.</summary>
    public void End() => stoodStill = renderer.Show(batch);

    /// <summary>Sets where the next widget stands in the interface, and how visible it is with all its parents.</summary>
    public void Place(in Matrix3x2 widget, float alpha)
    {
        toPixels = widget * toPicture;
        this.alpha = Math.Clamp(alpha, 0, 1);
        scale = new Vector2(new Vector2(toPixels.M11, toPixels.M12).Length(), new Vector2(toPixels.M21, toPixels.M22).Length());
        // A widget scaled unevenly is in motion, such as a turning card. It doesn't count as upright, so that nothing is painted for a
        // passing size.
        bool isEven = MathF.Abs(toPixels.M11 + toPixels.M22) < 0.001f;
        upright = isEven && MathF.Abs(toPixels.M12) < 0.0001f && MathF.Abs(toPixels.M21) < 0.0001f && toPixels.M11 > 0;
    }

    /// <summary>
    /// From now on only this rectangle of the widget can be seen, within those that are set already. Along soft edges,
    /// given in units, pictures fade away.
    /// </summary>
    public void PushClip(Rect rect, Vector2 softness = default)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        for (int corner = 0; corner < 4; corner++)
        {
            Vector2 own = new((corner & 1) == 0 ? rect.Left : rect.Right, corner < 2 ? rect.Bottom : rect.Top);
            Vector2 place = Vector2.Transform(own, toPixels);
            (from, to) = (Vector2.Min(from, place), Vector2.Max(to, place));
        }

        clips.Push(clip);
        clip = new ClipArea(from, to, softness * scale, softness * scale).Within(clip);
    }

    public void PopClip() => clip = clips.Pop();

    /// <summary>Adds a custom drawing, above all that was painted before and below all that comes later.</summary>
    public void Custom(ICustomDrawing drawing)
    {
        Rect picture = renderer.Picture;
        Rect seen = new(picture.X + clip.From.X, picture.Top - clip.To.Y, clip.To.X - clip.From.X, clip.To.Y - clip.From.Y);
        if (alpha > 0 && !seen.IsEmpty) batch.AddCustom(drawing, new DrawingPlace(toPixels, picture, seen, alpha));
    }

    /// <summary>Has to be called for each piece that is drawn: the atlas may give up pieces that the last picture didn't use.</summary>
    Texture Use(AtlasPiece piece)
    {
        piece.LastUsed = atlas.Frame;
        return piece.Page!.Texture;
    }

    void ForgetMissing()
    {
        sheets.ForgetMissing();
        foreach (((PlaneStyle, int) look, PaintedPlane plane) in planes)
        {
            if (!plane.StillStands()) planes.Remove(look);
        }

        foreach ((string name, PaintedSprite? sprite) in painted)
        {
            if (sprite?.StillStands() == true) continue;
            sprite?.CloseSource();
            painted.Remove(name);
        }
    }

    uint Ink(Colour colour) => colour.Faded(alpha).Premultiplied;

    /// <summary>Where a rectangle of the widget lies on the screen, in whole pixels if the widget stands upright.</summary>
    Patch PatchOf(Rect rect, Vector2 sourceFrom, Vector2 sourceTo)
    {
        Vector2 corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), toPixels);
        Vector2 right = Vector2.Transform(new Vector2(rect.Right, rect.Top), toPixels);
        Vector2 below = Vector2.Transform(new Vector2(rect.Left, rect.Bottom), toPixels);
        if (!upright) return new Patch(corner, right - corner, below - corner, sourceFrom, sourceTo);
        float left = MathF.Round(corner.X), top = MathF.Round(corner.Y);
        return Patch.Upright(left, top, MathF.Round(right.X) - left, MathF.Round(below.Y) - top, sourceFrom, sourceTo);
    }

    void Add(Texture texture, in Patch patch, uint colour) => Add(texture, patch, colour, colour);

    void Add(Texture texture, in Patch patch, uint above, uint below)
    {
        if (((above | below) >> 24) == 0) return;
        Span<Vertex> shape = [patch.At(0, 0, above), patch.At(1, 0, above), patch.At(1, 1, below), patch.At(0, 1, below)];
        Add(texture, shape, IsSmooth(texture, patch));
    }

    static bool IsSmooth(Texture texture, in Patch patch) =>
        !patch.IsPixelForPixel(texture.IsPage ? new Vector2(AtlasPage.Size) : new Vector2(texture.Width, texture.Height));

    /// <summary>Adds the visible part of a convex shape.</summary>
    void Add(Texture texture, ReadOnlySpan<Vertex> shape, bool smooth)
    {
        Vector2 from = shape[0].Place, to = from;
        foreach (ref readonly Vertex corner in shape[1..])
        {
            from = Vector2.Min(from, corner.Place);
            to = Vector2.Max(to, corner.Place);
        }

        if (clip.Misses(from, to)) return;
        bool wide = !smooth && (to.X - from.X) * (to.Y - from.Y) > WideSurface;
        if (clip.Holds(from, to))
        {
            AddWhole(texture, shape, smooth, wide);
            return;
        }

        Span<Vertex> part = stackalloc Vertex[ClipArea.MostCorners];
        for (int field = 0; field < 9; field++)
        {
            (Vector2 fieldFrom, Vector2 fieldTo) = clip.Field(field % 3, field / 3);
            if (fieldTo.X <= fieldFrom.X || fieldTo.Y <= fieldFrom.Y) continue;
            int corners = ClipArea.Cut(shape, fieldFrom, fieldTo, part);
            if (corners < 3) continue;
            if (field != 4) Fade(part[..corners]);
            AddWhole(texture, part[..corners], smooth, wide);
        }
    }

    void Fade(Span<Vertex> shape)
    {
        foreach (ref Vertex corner in shape)
        {
            uint share = (uint)(clip.AlphaAt(corner.Place) * 256);
            uint even = (((corner.Colour & 0x00FF00FF) * share) >> 8) & 0x00FF00FF;
            corner.Colour = even | ((((corner.Colour >> 8) & 0x00FF00FF) * share) & 0xFF00FF00);
        }
    }

    void AddWhole(Texture texture, ReadOnlySpan<Vertex> shape, bool smooth, bool wide)
    {
        int triangles = shape.Length - 2;
        shape.CopyTo(batch.AddVertices(texture, smooth, wide, shape.Length, triangles * 3, out int first, out Span<ushort> indices));
        for (int i = 0; i < triangles; i++)
        {
            indices[i * 3] = (ushort)first;
            indices[(i * 3) + 1] = (ushort)(first + i + 1);
            indices[(i * 3) + 2] = (ushort)(first + i + 2);
        }
    }
}
