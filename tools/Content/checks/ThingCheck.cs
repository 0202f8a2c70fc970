/*
 * Checks the columns that name a KindIn column. Run collects the indexes of the tables once,
 * Problems pairs each kind with its thing, and TableOf turns the kind into a table name, the Money
 * mark or null. Null means that the kind isn't checked.
 */
using Felthaven.Content.Rows;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;

namespace Felthaven.Content.Checks;

/// <summary>Checks goods and rewards: the kind in one column decides which table must have the row that the other column names.</summary>
static class ThingCheck
{
    /// <summary>
    /// Marks kinds that are money, which Problems looks up in ServerMoneyType instead of a table.
    /// </summary>
    const string Money = "";

    /// <summary>
    /// The same number differs by ThingKinds: 7 is a row of CharTable in a Reward but money in a
    /// Drop. ThingKinds without a case of their own are read as shop types.
    /// </summary>
    static string? TableOf(ThingKinds kinds, long kind) => kinds switch
    {
        ThingKinds.Reward =>
            kind switch { 1 => Money, 2 => "CueTable", 5 => "Piece", 6 => "Material", 7 => "CharTable", 8 => "Shop", _ => null },
        ThingKinds.Drop =>
            kind switch { > 0 and < 100 => Money, 101 => "CueTable", 104 => "CharTable", 106 => "Piece", 107 => "Material", _ => null },
        ThingKinds.PocketBonus => (PocketBonusType)kind == PocketBonusType.CharacterPiece ? "CharTable" : null,
        ThingKinds.TimeEvent =>
            (TimeEventType)kind switch { TimeEventType.Event_Daily => "Shop", TimeEventType.Event_Chest => "BoxInfo", _ => null },
        _ => (BS_DATA.ESHOP_SHOP_TYPE)kind switch
        {
            BS_DATA.ESHOP_SHOP_TYPE.CUE => "CueTable",
            BS_DATA.ESHOP_SHOP_TYPE.MATERIAL => "Material",
            BS_DATA.ESHOP_SHOP_TYPE.SPIN => "SlotTable",
            BS_DATA.ESHOP_SHOP_TYPE.GACHA or BS_DATA.ESHOP_SHOP_TYPE.CHEST => "BoxInfo",
            BS_DATA.ESHOP_SHOP_TYPE.CUE_PIECE => "Piece",
            BS_DATA.ESHOP_SHOP_TYPE.MESSAGEPACK => "MessagePack",
            _ => null,
        },
    };

    public static void Run(Sources sources)
    {
        Dictionary<string, HashSet<long>> known = sources.Tables.ToDictionary(table => table.Key, table =>
            table.Value.Select(row => (long)row.Index).ToHashSet());
        foreach (Row row in sources.Tables.Values.SelectMany(rows => rows))
            foreach (Column column in row.Table.Columns.Where(column => column.KindIn != null))
                foreach (string problem in Problems(row, column))
                    sources.Problems.Add(row.Place, $"{column.Name}: {problem}");

        IEnumerable<string> Problems(Row row, Column column)
        {
            // Pairs by position, the first kind with the first thing; Zip stops at the end of the
            // shorter column.
            foreach ((Cell kind, Cell thing) in row[column.KindIn!].Zip(row[column.Name]))
            {
                string? table = TableOf(column.Kinds, kind.Number);
                if (table == Money)
                {
                    // In a Drop the kind itself is the number of the money, so kind 3 checks money
                    // 3. In a Reward the kind is 1 and the thing is that number.
                    long money = column.Kinds == ThingKinds.Drop ? kind.Number : thing.Number;
                    if (!Enum.IsDefined((ServerMoneyType)money)) yield return $"there is no money {money}.";
                }
                else if (table != null && !known[table].Contains(thing.Number))
                {
                    yield return $"{table} has no row {thing.Number}.";
                }
            }
        }
    }
}
