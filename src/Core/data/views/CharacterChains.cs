using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>Skills of the characters by level, and the bonuses of their sets.</summary>
public sealed class CharacterChains(DocumentTable tables)
{
    public Dictionary<int, Dictionary<int, BS_CHAR_LVLUP_GLOBAL>> Levels { get; } =
        tables.Rows<BS_CHAR_LVLUP_GLOBAL>().ByGroup(row => row.LvlUp_ID, row => row.Lvl);

    /// <summary>
    /// Sets by kind, 1 for suits and 2 for rarenesses, then by the suits or rarenesses that they need, with a bit for each.
    /// </summary>
    public Dictionary<int, Dictionary<long, BS_CHAR_SET>> CharSetBuff_ByGroup { get; } =
        tables.Rows<BS_CHAR_SET>().ByGroup(row => row.Set_Type, row => row.Set_Param);

    /// <summary>The bonus for these characters as a team. Only a full team of three can have one.</summary>
    public BS_CHAR_SET? FindSet(IEnumerable<BS_CHAR_GLOBAL> team)
    {
        const int BySuit = 1, ByRareness = 2, WholeTeam = 3;
        long suits = 0, rarenesses = 0;
        int places = 0;
        foreach (BS_CHAR_GLOBAL one in team)
        {
            suits |= 1L << (one.TypeIndex - 1);
            rarenesses |= 1L << (one.Grade - 1);
            places++;
        }

        if (places < WholeTeam) return null;
        BS_CHAR_SET? suit = CharSetBuff_ByGroup.Find(BySuit, suits), rareness = CharSetBuff_ByGroup.Find(ByRareness, rarenesses);
        return rareness == null || suit?.Set_Priority > rareness.Set_Priority ? suit : rareness;
    }

    /// <summary>The first chest that has pieces of this character in it.</summary>
    public BS_BOXTABLE? FindChest(int character)
    {
        const int Pieces = 104;
        HashSet<int> draws =
            [.. tables.Rows<BS_DROPTABLE>().Where(row => row.DropType == Pieces && row.DropItem == character).Select(row => row.DropIndex)];
        return tables.Rows<BS_BOXTABLE>().FirstOrDefault(box => box.GachaIndex.Any(draws.Contains));
    }

    /// <summary>Skills of a character at a level.</summary>
    public BS_CHAR_LVLUP_GLOBAL? LevelTable(int character, int level) =>
        tables.FindData<BS_CHAR_GLOBAL>(character) is { } row ? Levels.Find(row.LvlUp_ID, level) : null;
}
