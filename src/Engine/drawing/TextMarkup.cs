using System.Text;

namespace Felthaven.Engine.Drawing;

/// <summary>How a stretch of text differs from the rest of its label.</summary>
internal readonly record struct TextLook(Colour? Colour, bool Bold, bool Italic, bool Underlined, bool Struck, int Script)
{
    /// <summary>Letters above or below the line are smaller.</summary>
    public float Scale => Script == 0 ? 1 : 0.65f;

    public float Rise => Script switch { > 0 => 0.35f, < 0 => -0.15f, _ => 0 };
}

/// <summary>
/// Reads the marks in brackets: <c>[RRGGBB]</c>, <c>[RRGGBBAA]</c>, <c>[-]</c>, <c>[b] [i] [u] [s] [sub] [sup]</c> with
/// their ends, <c>[url=…]…[/url]</c>. Any other bracket is text, so a player called "[x]" keeps the whole name.
/// </summary>
internal static class TextMarkup
{
    /// <summary>Returns the text without its marks; <paramref name="looks"/> gets each look with the position where it begins.</summary>
    public static string Read(string text, List<(int From, TextLook Look)> looks)
    {
        looks.Clear();
        looks.Add((0, default));
        if (!text.Contains('[')) return text;
        StringBuilder plain = new(text.Length);
        Stack<Colour?> colours = new();
        TextLook look = default;
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '[' ? text.IndexOf(']', i) : -1;
            if (end < 0 || !TryApply(text.AsSpan(i + 1, end - i - 1), colours, ref look))
            {
                plain.Append(text[i]);
                continue;
            }

            i = end;
            if (looks[^1].From == plain.Length) looks[^1] = (plain.Length, look);
            else looks.Add((plain.Length, look));
        }

        return plain.ToString();
    }

    static bool TryApply(ReadOnlySpan<char> mark, Stack<Colour?> colours, ref TextLook look)
    {
        if (Colour.TryParse(mark, out Colour colour))
        {
            colours.Push(look.Colour);
            look = look with { Colour = colour };
            return true;
        }

        switch (mark)
        {
            case "-": look = look with { Colour = colours.TryPop(out Colour? before) ? before : null }; return true;
            case "b" or "/b": look = look with { Bold = mark.Length == 1 }; return true;
            case "i" or "/i": look = look with { Italic = mark.Length == 1 }; return true;
            case "u" or "/u": look = look with { Underlined = mark.Length == 1 }; return true;
            case "s" or "/s": look = look with { Struck = mark.Length == 1 }; return true;
            case "sub": look = look with { Script = -1 }; return true;
            case "sup": look = look with { Script = 1 }; return true;
            case "/sub" or "/sup": look = look with { Script = 0 }; return true;
            case "/url": return true;
            default: return mark.StartsWith("url=", StringComparison.Ordinal);
        }
    }
}
