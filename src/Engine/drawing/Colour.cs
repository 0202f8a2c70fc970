using System.Globalization;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Drawing;

/// <summary>A colour with its alpha. Whole numbers are colours too: <c>Colour chalk = 0xF6F1E6;</c></summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Colour(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Colour White = new(255, 255, 255);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public static implicit operator Colour(int rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    /// <summary>Parts from 0 to 1, as tweens and tables hold them.</summary>
    public static Colour Of(float red, float green, float blue, float alpha = 1) =>
        new(ToByte(red), ToByte(green), ToByte(blue), ToByte(alpha));

    /// <summary>Reads RRGGBB or RRGGBBAA, as texts have it in brackets.</summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Colour colour)
    {
        colour = White;
        if (hex.Length is not (6 or 8)) return false;
        if (!uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        if (hex.Length == 6) value = (value << 8) | 0xFF;
        colour = new Colour((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    /// <summary>The alpha from 0 to 1.</summary>
    public float Alpha => A / 255f;

    public Colour WithAlpha(float alpha) => this with { A = ToByte(alpha) };

    /// <summary>The same colour with its alpha multiplied: 1 leaves it as it is, 0 hides it.</summary>
    public Colour Faded(float alpha) => alpha >= 1 ? this : this with { A = ToByte(A / 255f * alpha) };

    public Colour MixedWith(Colour other, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new Colour(Mix(R, other.R, share), Mix(G, other.G, share), Mix(B, other.B, share), Mix(A, other.A, share));
    }

    public override string ToString() => A == 255 ? $"#{R:X2}{G:X2}{B:X2}" : $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    /// <summary>
    /// What the graphics memory holds: red, green and blue already multiplied by alpha. Pictures can then be scaled and blended without a
    /// dark fringe along their edges.
    /// </summary>
    internal uint Premultiplied => A == 255
        ? R | ((uint)G << 8) | ((uint)B << 16) | 0xFF000000u
        : Times(R, A) | ((uint)Times(G, A) << 8) | ((uint)Times(B, A) << 16) | ((uint)A << 24);

    /// <summary>The ordinary colour, if this one is premultiplied.</summary>
    internal Colour Straight => A is 0 or 255 ? this : new Colour(Unweigh(R), Unweigh(G), Unweigh(B), A);

    byte Unweigh(byte part) => (byte)Math.Min(255, ((part * 255) + (A / 2)) / A);

    internal static byte Times(byte one, byte other)
    {
        int product = (one * other) + 128;
        return (byte)((product + (product >> 8)) >> 8);
    }

    static byte Mix(byte from, byte to, float share) => (byte)MathF.Round(from + ((to - from) * share));

    static byte ToByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
