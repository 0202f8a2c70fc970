/*
 * Holds the lucky gauge and up to four events of a shot, and turns them into the event section of
 * a record and back. Each event has a flag that says whether it came, and its details follow only
 * if it did. Write puts them all into one flat list of fields, and Read goes by the flags to
 * decide which events to build and which to leave null. The two are separate methods, so a field
 * that is renamed or added in one has to be changed in the other as well.
 */
namespace Felthaven.Game.Shots.Records;

/// <summary>What a shot has brought, as the server reported it while the balls rolled. What didn't happen is null.</summary>
public sealed class KeepShotAfterEvent
{
    /// <summary>
    /// The gauge's mark for a value that wasn't sent, then the most entries that a record takes
    /// from each list of characters or items.
    /// </summary>
    const int NoLuck = -1, MostCharacters = 3, MostItems = 4;

    public sealed record Money(long SerialID, int Score, long TableMoney, long TakeMoney, long OtherMoney, long ChangeMoney);

    public sealed record Score(long SerialID, int Points);

    /// <summary>
    /// The lists are arrays, which a record type compares by reference: two events with equal
    /// numbers in different arrays aren't equal.
    /// </summary>
    public sealed record Skills(long SerialID, int Count, int[] Characters, int[] Grades, int[] Levels);

    public sealed record Items(int Count, int[] Types, int[] Indexes, int[] Amounts);

    /// <summary>The shooter's lucky gauge after the shot; -1 if the server hasn't sent it.</summary>
    public int afterLuckyGauge { get; set; } = NoLuck;

    public Money? moneyEvent { get; set; }
    public Score? scoreEvent { get; set; }
    public Skills? skillEvent { get; set; }

    /// <summary>Items that the player has won by the shot.</summary>
    public Items? itemEvent { get; set; }

    internal void Write(RecordText text)
    {
        // Written even at -1, which then reads back as -1. Read puts in that mark itself only when
        // the field is empty.
        text.Add("event_lucky_gauge", afterLuckyGauge);
        // The flag is stored for false too, since Read looks at it before it touches the details.
        text.Add("event_money_enable", moneyEvent != null);
        if (moneyEvent is { } money)
        {
            text.Add("event_money_serial_id", money.SerialID);
            text.Add("event_money_score", money.Score);
            text.Add("event_money_table_money", money.TableMoney);
            text.Add("event_money_take_money", money.TakeMoney);
            text.Add("event_money_other_money", money.OtherMoney);
            text.Add("event_money_change_money", money.ChangeMoney);
        }

        text.Add("event_score_enable", scoreEvent != null);
        if (scoreEvent is { } score)
        {
            text.Add("event_score_serial_id", score.SerialID);
            text.Add("event_score_score", score.Points);
        }

        text.Add("event_skill_enable", skillEvent != null);
        if (skillEvent is { } skills) Write(text, skills);
        text.Add("event_item_enable", itemEvent != null);
        if (itemEvent is { } items) Write(text, items);
        text.Add("event_end", true);
    }

    /// <summary>If a record lacks this part, its shot has brought nothing.</summary>
    internal static KeepShotAfterEvent Read(RecordNode record) => new()
    {
        afterLuckyGauge = record["event_lucky_gauge"].Text == "" ? NoLuck : record["event_lucky_gauge"].Int,
        moneyEvent = !record["event_money_enable"].Bool ? null : new Money(
            record["event_money_serial_id"].Long,
            record["event_money_score"].Int,
            record["event_money_table_money"].Long,
            record["event_money_take_money"].Long,
            record["event_money_other_money"].Long,
            record["event_money_change_money"].Long),
        scoreEvent = !record["event_score_enable"].Bool
            ? null
            : new Score(record["event_score_serial_id"].Long, record["event_score_score"].Int),
        skillEvent = !record["event_skill_enable"].Bool ? null : new Skills(
            record["event_skill_serial_id"].Long,
            record["event_skill_count"].Int,
            Numbers(record["char_index"]),
            Numbers(record["char_grade"]),
            Numbers(record["char_level"])),
        itemEvent = !record["event_item_enable"].Bool ? null : new Items(
            record["event_item_count"].Int,
            Numbers(record["item_type"]),
            Numbers(record["item_index"]),
            Numbers(record["item_amount"])),
    };

    static void Write(RecordText text, Skills skills)
    {
        text.Add("event_skill_serial_id", skills.SerialID);
        text.Add("event_skill_count", skills.Count);
        // A count of 0 leaves out the three rows, while the flag written before still tells that
        // the event came.
        if (skills.Count == 0) return;
        // The rows are cut alike, so entries at the same place stay together: five characters
        // leave the first three in each row, and two leave both.
        text.AddRow("char_index", skills.Characters.Take(MostCharacters));
        text.AddRow("char_grade", skills.Grades.Take(MostCharacters));
        text.AddRow("char_level", skills.Levels.Take(MostCharacters));
    }

    static void Write(RecordText text, Items items)
    {
        text.Add("event_item_count", items.Count);
        if (items.Count == 0) return;
        // Cut as for the characters, but at four: of six items, the first four types, indexes and
        // amounts are stored.
        text.AddRow("item_type", items.Types.Take(MostItems));
        text.AddRow("item_index", items.Indexes.Take(MostItems));
        text.AddRow("item_amount", items.Amounts.Take(MostItems));
    }

    /// <summary>
    /// The node is told the wanted type only at run time, so its result has to be cast.
    /// </summary>
    static int[] Numbers(RecordNode list) => (int[])list.As(typeof(int[]));
}
