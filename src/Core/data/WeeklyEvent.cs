using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>What the house tells its players every week.</summary>
/// <param name="Kind">A page, a page that leads to an address, or what there is more of.</param>
/// <param name="First">Day of the week, from 1 for Monday.</param>
/// <param name="Last">The same; the next week's when it lies before the first.</param>
/// <param name="Text">Words, or the file of a picture.</param>
public sealed record WeeklyEvent(string Kind, int First, int Last, string Title, string Text, string Address)
{
    public const string FileName = "Events.tsv";

    public const string Page = "page", Link = "link";

    const int Columns = 6, Week = 7;

    /// <summary>What there can be more of, in the order in which the game counts it from 1.</summary>
    public static List<string> Boosts { get; } = ["gold", "pvp", "chips"];

    /// <summary>Lines of the table that mean something; the first one names the columns.</summary>
    public static IEnumerable<(int Number, string Text)> LinesOf(string table) =>
        table.ReplaceLineEndings("\n").Split('\n').Select((line, place) => (place + 1, line)).Skip(1).Where(line => line.line != "" && line.line[0] != '#');

    /// <summary>All lines that can be read.</summary>
    public static IReadOnlyList<WeeklyEvent> Parse(string table) => [.. LinesOf(table).Select(line => Read(line.Text)).OfType<WeeklyEvent>()];

    /// <summary>Null for a line that is no event.</summary>
    public static WeeklyEvent? Read(string line) =>
        line.Split('\t') is { Length: Columns } cells && (cells[0] is Page or Link || Boosts.Contains(cells[0])) && Day(cells[1]) is { } first && Day(cells[2]) is { } last
            ? new(cells[0], first, last, cells[3], cells[4], cells[5])
            : null;

    /// <summary>How many days it has been on at this date, and how many it lasts; null on other days.</summary>
    public (int Since, int Length)? DaysAt(DateTime date)
    {
        int weekday = date.DayOfWeek == DayOfWeek.Sunday ? Week : (int)date.DayOfWeek;
        int since = (weekday - First + Week) % Week, length = ((Last - First + Week) % Week) + 1;
        return since < length ? (since, length) : null;
    }

    static int? Day(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int day) && day is >= 1 and <= Week ? day : null;
}
