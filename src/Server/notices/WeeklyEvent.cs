namespace Felthaven.Server.Notices;

/// <summary>What the house tells its players every week.</summary>
/// <param name="Kind">A page, a page that leads to an address, or what there is more of.</param>
/// <param name="First">Day of the week, from 1 for Monday.</param>
/// <param name="Last">The same; the next week's when it lies before the first.</param>
/// <param name="Text">Words, or the file of a picture.</param>
public sealed record WeeklyEvent(string Kind, int First, int Last, string Title, string Text, string Address)
{
    public const string FileName = "Events.tsv";

    const int Columns = 6, Week = 7;

    static readonly string[] boosts = ["gold", "pvp", "chips"];

    public static IReadOnlyList<WeeklyEvent> Parse(string table) =>
    [
        .. table.ReplaceLineEndings("\n").Split('\n').Skip(1).Where(static line => line != "" && line[0] != '#')
            .Select(static line => line.Split('\t')).Where(static cells => cells.Length == Columns)
            .Select(static cells => new WeeklyEvent(
                cells[0], int.Parse(cells[1], CultureInfo.InvariantCulture), int.Parse(cells[2], CultureInfo.InvariantCulture), cells[3], cells[4], cells[5])),
    ];

    /// <summary>Null on other days.</summary>
    internal Events.Event? On(Work work)
    {
        DateTime today = work.Now.Date;
        int weekday = today.DayOfWeek == DayOfWeek.Sunday ? Week : (int)today.DayOfWeek;
        int since = (weekday - First + Week) % Week, length = ((Last - First + Week) % Week) + 1;
        if (since >= length) return null;
        DateTime begins = today.AddDays(-since), ends = begins.AddDays(length);
        string shown = Events.Shown(work, Text);
        return Kind switch
        {
            "page" => Events.PageOf(Title, shown, begins, ends),
            "link" => Events.LinkOf(Address, shown, begins, ends),
            _ => Events.BoostOf(Array.IndexOf(boosts, Kind) + 1, Title, begins, ends),
        };
    }
}
