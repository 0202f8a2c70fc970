using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>The login rewards of a month. Odd and even months have different tables.</summary>
public static class RewardMonth
{
    const int EachDay = 1, Extra = 2;

    /// <summary>One row for each day. The tables have 31 days; shorter months end with the same last prize.</summary>
    public static BS_ATTENDANCE[] Days(DocumentTable tables, DateTime month)
    {
        BS_ATTENDANCE[] longest = [.. Rows(tables, month, EachDay)];
        return [.. longest.Take(DateTime.DaysInMonth(month.Year, month.Month) - 1), .. longest.TakeLast(1)];
    }

    /// <summary>Additional rewards, by the number of days with a login after which the player gets them.</summary>
    public static ILookup<int, BS_ATTENDANCE> Extras(DocumentTable tables, DateTime month) =>
        Rows(tables, month, Extra).ToLookup(static row => (int)row.Attendance_Day);

    static IEnumerable<BS_ATTENDANCE> Rows(DocumentTable tables, DateTime month, int type)
    {
        IEnumerable<BS_ATTENDANCE> rows = month.Month % 2 == 1 ? tables.Rows<BS_ATTENDANCE_ODD>() : tables.Rows<BS_ATTENDANCE_EVEN>();
        return rows.Where(row => row.Attendance_Type == type).OrderBy(static row => row.Attendance_Day);
    }
}
