using System.Globalization;

namespace Felthaven.Core.Data;

/// <summary>An event that players are told of on the same days every week.</summary>
/// <param name="Kind">"page", "link" for a page that leads to an address, or one of <see cref="Boosts"/>.</param>
/// <param name="First">The first day: 1 is Monday, 7 is Sunday.</param>
/// <param name="Last">The last day, numbered like the first. A smaller number lies in the next week.</param>
/// <param name="Text">A text, or the file name of a picture.</param>
/// <param name="Address">Where a link leads on the web. For a page <see cref="Race"/>, <see cref="Cup"/> or nothing.</param>
public sealed record WeeklyEvent(string Kind, int First, int Last, string Title, string Text, string Address)
{
    public const string FileName = "Events.tsv";

    public const string Page = "page", Link = "link";

    public const string Race = "race", Cup = "cup";

    const int Columns = 6, Week = 7;

    /// <summary>
    /// What an event can announce more of; the server gives nothing extra. Messages number these in the same order, from 1 on.
    /// </summary>
    public static List<string> Boosts { get; } = ["gold", "pvp", "chips"];

    /// <summary>The table's lines with their numbers, without the headline, remarks and empty lines.</summary>
    public static IEnumerable<(int Number, string Text)> LinesOf(string table) =>
        table.ReplaceLineEndings("\n").Split('\n').Select((line, place) => (place + 1, line)).Skip(1)
            .Where(line => line.line != "" && line.line[0] != '#');

    /// <summary>All events of the table. Faulty lines are left out.</summary>
    public static IReadOnlyList<WeeklyEvent> Parse(string table) =>
        [.. LinesOf(table).Select(line => Read(line.Text)).OfType<WeeklyEvent>()];

    /// <summary>Null for a line that is no event.</summary>
    public static WeeklyEvent? Read(string line) =>
        line.Split('\t') is { Length: Columns } cells && (cells[0] is Page or Link || Boosts.Contains(cells[0]))
        && Day(cells[1]) is { } first && Day(cells[2]) is { } last
            ? new(cells[0], first, last, cells[3], cells[4], cells[5])
            : null;

    /// <summary>How many days ago the event began, and how many days it lasts; null if it isn't on at this date.</summary>
    public (int Since, int Length)? DaysAt(DateTime date)
    {
        int weekday = date.DayOfWeek == DayOfWeek.Sunday ? Week : (int)date.DayOfWeek;
        int since = (weekday - First + Week) % Week, length = ((Last - First + Week) % Week) + 1;
        return since < length ? (since, length) : null;
    }

    static int? Day(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int day) && day is >= 1 and <= Week ? day : null;
}
