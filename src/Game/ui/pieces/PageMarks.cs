using System.Net;
using System.Text.RegularExpressions;

namespace Felthaven.Game.Ui.Pieces;

/// <summary>Turns a plain HTML page, made of headings, paragraphs and lists, into text with marks such as [b].</summary>
static partial class PageMarks
{
    // Marks the end of a heading, so that the text below it follows without an empty line.
    const string Close = "\u0001";

    public static string Read(string html)
    {
        string body = Blanks().Replace(Head().Replace(html, ""), " ");
        string text = Tag().Replace(body, static tag => tag.Groups["name"].Value.ToLowerInvariant() switch
        {
            "h1" or "h2" or "h3" => "\n\n[b]",
            "/h1" or "/h2" or "/h3" => "[/b]" + Close,
            "p" or "ul" => "\n\n",
            "li" => "\n• ",
            "br" => "\n",
            "b" => "[b]",
            "/b" => "[/b]",
            _ => "",
        });
        text = Gaps().Replace(WebUtility.HtmlDecode(text), static gap => gap.Value.Count(letter => letter == '\n') > 1 ? "\n\n" : "\n");
        return text.Replace(Close + "\n\n", "\n").Replace(Close, "\n").Trim();
    }

    [GeneratedRegex("<head>.*</head>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Head();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();

    [GeneratedRegex("<(?<name>[/!]?[a-z0-9]+)[^>]*>", RegexOptions.IgnoreCase)]
    private static partial Regex Tag();

    [GeneratedRegex(@" *\n[ \n]*")]
    private static partial Regex Gaps();
}
