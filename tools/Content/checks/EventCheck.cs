/*
 * Reads the weekly event files line by line and reports lines that WeeklyEvent can't read, pages
 * with an unknown address and text keys that don't exist. Run adds the file and line number;
 * Problems decides what is wrong with a single line.
 */
using Felthaven.Core.Data;

namespace Felthaven.Content.Checks;

/// <summary>Checks the weekly events: the server leaves out lines that it can't read.</summary>
static class EventCheck
{
    public static void Run(Sources sources)
    {
        foreach (var file in sources.FilesOf("files", WeeklyEvent.FileName))
            foreach (var (number, line) in WeeklyEvent.LinesOf(File.ReadAllText(file)))
                foreach (var problem in Problems(sources, line))
                    sources.Problems.Add(new(file, number), problem);
    }

    static IEnumerable<string> Problems(Sources sources, string line)
    {
        if (WeeklyEvent.Read(line) is not { } weekly)
            yield return "An event has six fields between tabs: its kind, its first and last day from 1 to 7, title, text and address.";
        else if (weekly is { Kind: WeeklyEvent.Page, Address: not ("" or WeeklyEvent.Race or WeeklyEvent.Cup) })
            yield return $"A page leads to a {WeeklyEvent.Race}, a {WeeklyEvent.Cup} or nowhere, not to \"{weekly.Address}\".";
        else
            foreach (var key in new[] { weekly.Title, weekly.Text }.Where(IsMissing))
                yield return $"There is no text \"{key}\".";

        // Only a title or text made of digits is a key: "120" must exist, "Hello" passes. The test
        // for "" is needed since All is true for an empty string.
        bool IsMissing(string text) => text != "" && text.All(char.IsAsciiDigit) && !sources.Texts.Has(text);
    }
}
