using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>Letters that the game's own font lacks come from the fonts of the machine, Hangul above all.</summary>
internal static class SystemFonts
{
    /// <summary>Good sans-serif fonts with Hangul, the best first; parts of family or file names.</summary>
    static readonly string[] preferred =
        ["NotoSansKR", "NotoSansCJK", "NanumSquare", "NanumGothic", "NanumBarunGothic", "Malgun", "AppleSDGothic", "Nanum", "Dotum"];

    static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
    ];

    static readonly Dictionary<Weight, List<Face>> found = [];
    static List<string>? files;

    /// <summary>
    /// Fonts that were looked through for a letter. Opening hundreds again for each new emoji would stop the game for a moment.
    /// </summary>
    static readonly Dictionary<string, SKTypeface?> opened = [];

    /// <summary>Null if no font has the letter.</summary>
    public static Face? Find(int letter, Weight weight)
    {
        if (!found.TryGetValue(weight, out List<Face>? known)) found.Add(weight, known = []);
        Face? face = known.Find(one => Has(one.Typeface, letter));
        if (face != null) return face;
        SKTypeface? typeface = OperatingSystem.IsLinux() ? FromFiles(letter, (int)weight) : FromSystem(letter, (int)weight);
        if (typeface == null) return null;
        known.Add(face = new Face(typeface));
        return face;
    }

    static SKTypeface? FromSystem(int letter, int weight)
    {
        SKFontStyle style = new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        SKTypeface? match = SKFontManager.Default.MatchCharacter(null, style, ["ko"], letter);
        return match != null && Has(match, letter) ? match : null;
    }

    /// <summary>The library's build for Linux knows no system fonts, so their files are looked through.</summary>
    static SKTypeface? FromFiles(int letter, int weight)
    {
        files ??= [.. folders.Where(Directory.Exists).SelectMany(Files).OrderBy(Rank).ThenBy(path => path, StringComparer.Ordinal)];
        SKTypeface? best = null;
        foreach (string path in files)
        {
            // Among preferred fonts the right weight counts more than the better family; of the others any will do.
            if (best != null && Rank(path) == preferred.Length) break;
            if (!opened.TryGetValue(path, out SKTypeface? typeface)) opened.Add(path, typeface = SKTypeface.FromFile(path));
            if (typeface == null || !Has(typeface, letter)) continue;
            if (best == null || Distance(typeface, weight) < Distance(best, weight)) best = typeface;
        }

        return best;
    }

    static int Distance(SKTypeface typeface, int weight) => Math.Abs(typeface.FontWeight - weight) / 100;

    static IEnumerable<string> Files(string folder) =>
        Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
            .Where(path => Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");

    static int Rank(string path)
    {
        string name = Path.GetFileName(path).Replace("-", "").Replace(" ", "");
        int rank = Array.FindIndex(preferred, part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
        return rank < 0 ? preferred.Length : rank;
    }

    /// <summary>
    /// Whether the font has an outline for the letter. Some fonts for Hangul list Chinese letters but leave them blank, and fonts for emoji
    /// have coloured pictures, which can't be painted as letters.
    /// </summary>
    static bool Has(SKTypeface typeface, int letter)
    {
        using SKFont font = new(typeface);
        ushort glyph = font.GetGlyph(letter);
        if (glyph == 0) return false;
        using SKPath? outline = font.GetGlyphPath(glyph);
        return outline is { IsEmpty: false };
    }
}
