using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Felthaven.Engine.Drawing;

/// <summary>Numbers and letterings inside sprites are set in the game's own font, whatever the machine has.</summary>
internal sealed class SpriteTypefaces : ITypefaceProvider
{
    public SKTypeface FromFamilyName(
        string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
            Fonts.Get((Weight)(int)fontWeight).Typeface;
}
