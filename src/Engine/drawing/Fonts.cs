using System.Reflection;
using System.Text;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

public enum Weight { Thin = 100, Light = 300, Regular = 400, Medium = 500, SemiBold = 600, Bold = 700 }

/// <summary>A font from a file of its own, in one weight.</summary>
public sealed class FontFile
{
    FontFile(SKTypeface typeface) => Face = new Face(typeface);

    internal Face Face { get; }

    /// <summary>Reads a TrueType or OpenType font; null if the bytes aren't one.</summary>
    public static FontFile? Decode(ReadOnlySpan<byte> bytes)
    {
        using SKData data = SKData.CreateCopy(bytes);
        return SKTypeface.FromData(data) is { } typeface ? new FontFile(typeface) : null;
    }
}

/// <summary>The game's letters: Inter in its weights, and the system's fonts for what Inter lacks, such as Hangul.</summary>
public static class Fonts
{
    /// <summary>Replaces Inter for all letters that this font has. Texts change at once.</summary>
    public static FontFile? Global
    {
        get;
        set
        {
            field = value;
            Changes++;
        }
    }

    /// <summary>For Hangul, in place of the system's fonts.</summary>
    public static FontFile? Korean
    {
        get;
        set
        {
            field = value;
            Changes++;
        }
    }

    /// <summary>
    /// How often <see cref="Global"/> and <see cref="Korean"/> were set; texts laid out before the last time have to be laid out again.
    /// </summary>
    internal static int Changes { get; private set; }

    static readonly Dictionary<string, byte[]> files = ReadInter();
    static readonly Dictionary<Weight, Face> faces = [];
    static readonly Dictionary<(int Letter, Weight Weight), Face?> others = [];

    internal static Face Get(Weight weight)
    {
        // Sprites are warmed up on another thread, and some hold letters.
        lock (faces)
        {
            if (!faces.TryGetValue(weight, out Face? face))
            {
                using SKData data = SKData.CreateCopy(files[$"Inter-{Name(weight)}.ttf"]);
                faces.Add(weight, face = new Face(SKTypeface.FromData(data)));
            }

            return face;
        }
    }

    /// <summary>The font that has a letter; if none has it, Inter, which shows an empty box.</summary>
    internal static Face For(int letter, Weight weight)
    {
        if (Global?.Face is { } global && global.Has(letter)) return global;
        Face inter = Get(weight);
        if (letter < 0x250 || inter.Has(letter)) return inter;
        if (Korean?.Face is { } korean && korean.Has(letter)) return korean;
        if (!others.TryGetValue((letter, weight), out Face? other)) others.Add((letter, weight), other = SystemFonts.Find(letter, weight));
        return other ?? inter;
    }

    static string Name(Weight weight) => weight switch
    {
        <= Weight.Thin => "Thin",
        <= Weight.Light => "Light",
        <= Weight.Regular => "Regular",
        <= Weight.Medium => "Medium",
        <= Weight.SemiBold => "SemiBold",
        _ => "Bold",
    };

    /// <summary>The font package keeps its files one after the other in a resource, behind a list of their places.</summary>
    static Dictionary<string, byte[]> ReadInter()
    {
        Assembly package = Assembly.Load("Avalonia.Fonts.Inter");
        using Stream stream = package.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException("The font package has no fonts.");
        using BinaryReader reader = new(stream, Encoding.UTF8);
        int start = reader.ReadInt32() + sizeof(int);
        reader.ReadInt32();
        List<(string Name, int Offset, int Size)> places = [];
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            places.Add((Path.GetFileName(reader.ReadString()), reader.ReadInt32(), reader.ReadInt32()));
        }

        Dictionary<string, byte[]> found = [];
        foreach ((string name, int offset, int size) in places)
        {
            stream.Position = start + offset;
            if (name.EndsWith(".ttf", StringComparison.Ordinal)) found.Add(name, reader.ReadBytes(size));
        }

        return found;
    }
}
