/*
 * Checks that goods and rewards name existing rows. Run goes through the shop and then the reward
 * columns; for each kind in a dictionary, Check collects the indexes of its table and looks up the
 * items that Find returns. Money rewards have no table and are compared with ServerMoneyType
 * instead. Kinds without an entry pass unchecked.
 */
using Felthaven.Content.Rows;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;

namespace Felthaven.Content.Checks;

/// <summary>Goods and rewards: the kind in one column tells the table in which the other column's item must be.</summary>
static class ItemCheck
{
    /// <summary>
    /// Kind 1 is left out because it means money, which Run checks itself. A reward of kind 5 with
    /// item 12 needs a row 12 in Piece.
    /// </summary>
    static readonly Dictionary<long, string> rewardTables = new()
    {
        [2] = "CueTable",
        [5] = "Piece",
        [6] = "Material",
        [7] = "CharTable",
        [8] = "Shop",
    };

    static readonly Dictionary<long, string> shopTables = new()
    {
        [(int)BS_DATA.ESHOP_SHOP_TYPE.CUE] = "CueTable",
        [(int)BS_DATA.ESHOP_SHOP_TYPE.MATERIAL] = "Material",
        [(int)BS_DATA.ESHOP_SHOP_TYPE.CUE_PIECE] = "Piece",
        [(int)BS_DATA.ESHOP_SHOP_TYPE.MESSAGEPACK] = "MessagePack",
        [(int)BS_DATA.ESHOP_SHOP_TYPE.CHEST] = "BoxInfo",
    };

    static readonly (string Table, string Kind, string Item)[] rewards =
    [
        ("mission", "mission_RewardType1", "mission_RewardMoneyType1"),
        ("mission", "mission_RewardType2", "mission_RewardMoneyType2"),
        ("mission", "mission_RewardType3", "mission_RewardMoneyType3"),
        ("MissionStage_v2", "rewardType", "rewardIndex"),
        ("StageEventInfo", "RewardType", "RewardIndex"),
        ("GuildStageReward", "reward_Type", "reward_Index"),
        ("SlotGachaTable", "Reward_Type1", "Reward_Index1"),
        ("SlotGachaTable", "Reward_Type2", "Reward_Index2"),
        ("SlotGachaTable", "Reward_Type3", "Reward_Index3"),
        ("FriendsInvite", "fInvite_Type", "fInvite_ItemIndex"),
        ("AttendanceOdd", "Attendance_Reward_Type", "Attendance_Reward_index"),
        ("AttendanceEven", "Attendance_Reward_Type", "Attendance_Reward_index"),
        ("AttendanceEvent", "Attendance_Reward_Type", "Attendance_Reward_index"),
    ];

    public static void Run(Sources sources)
    {
        Check(sources, "Shop", "shop_Type", "shop_ItemIndex", shopTables);
        foreach (var (table, kind, item) in rewards)
        {
            Check(sources, table, kind, item, rewardTables);
            // For kind 1 the item is a number of ServerMoneyType, not the index of a row.
            foreach (var (row, place) in Find(sources, table, kind, 1))
            {
                if (!Enum.IsDefined((ServerMoneyType)row[item][place].Number))
                    sources.Problems.Add(row.Place, $"{item}: there is no money {row[item][place].Number}.");
            }
        }
    }

    static void Check(Sources sources, string table, string kind, string item, Dictionary<long, string> tables)
    {
        foreach (var (number, target) in tables)
        {
            // Collected once for each kind, so that each item costs only one lookup.
            var known = sources.Tables[target].Select(row => (long)row.Index).ToHashSet();
            foreach (var (row, place) in Find(sources, table, kind, number))
            {
                if (!known.Contains(row[item][place].Number))
                    sources.Problems.Add(row.Place, $"{item}: {target} has no row {row[item][place].Number}.");
            }
        }
    }

    /// <summary>
    /// A column can hold several cells, and the kind at one place belongs to the item at the same
    /// place, so the place is returned with the row. The item column needs at least as many cells
    /// as the kind column, or the callers' index fails.
    /// </summary>
    static IEnumerable<(Row Row, int Place)> Find(Sources sources, string table, string kind, long number) =>
        from row in sources.Tables[table]
        from place in Enumerable.Range(0, row[kind].Length)
        where row[kind][place].Number == number
        select (row, place);
}
