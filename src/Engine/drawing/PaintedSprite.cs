using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>A vector picture in the sizes in which it is shown.</summary>
internal sealed class PaintedSprite(SpriteSource source) : PaintedPicture
{
    /// <param name="scale">Pixels of a unit.</param>
    public new PaintedSize At(int width, int height, float scale, Atlas atlas) =>
        base.At(width, height, source.IsSliced ? scale : 0, atlas);

    /// <summary>Its drawing is opened again when it is next painted.</summary>
    public void CloseSource() => source.Close();

    protected override int MarginOf(int width, float scale) =>
        source.Bleed <= 0 ? 0 : (int)MathF.Ceiling(source.Bleed * (source.IsSliced ? scale : width / source.Size.X));

    protected override void Paint(SKCanvas canvas, int width, int height, float scale) => source.Paint(canvas, width, height, scale);
}
