using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Characters;

/// <summary>Turns collected pieces into characters, and further pieces into higher levels.</summary>
public sealed partial class CharacterCards
{
    const int HighestLevel = 10;

    /// <summary>Gives pieces, or with a level the character itself.</summary>
    public void Add(int index, int pieces, int level = 0)
    {
        Character one = All[index] = Of(index);
        int before = one.Level;
        one.Level = Math.Max(one.Level, level);
        one.Pieces += pieces;
        Grow(Context.Row<BS_CHAR_GLOBAL>(index), one, before);
    }

    /// <summary>
    /// Turns complete sets of pieces into levels. The first level may require other characters; above the highest, pieces become money.
    /// </summary>
    void Grow(BS_CHAR_GLOBAL row, Character one, int before)
    {
        while (one.Level < HighestLevel && one.Pieces >= row.Peice_Count && (one.Level > 0 || IsFree(row)))
        {
            one.Pieces -= row.Peice_Count;
            one.Level++;
        }

        if (one.Level >= HighestLevel && one.Pieces > 0)
        {
            Owner.Purse.Add((ServerMoneyType)row.Reward_Type, (long)one.Pieces * row.Reward_Value);
            one.Pieces = 0;
        }

        Owner.Send(before == 0 && one.Level > 0
            ? new rs_char_create { charSerial = row.index, charIndex = row.index, level = one.Level, pieceCount = one.Pieces }
            : new rs_char_update { charSerial = row.index, charLevel = one.Level, pieceCount = one.Pieces });
        if (one.Level > before) Welcome();
    }

    /// <summary>Gives the first level to characters that have all their pieces and were waiting for another one to rise.</summary>
    void Welcome()
    {
        foreach (BS_CHAR_GLOBAL row in Context.Data.Tables.Rows<BS_CHAR_GLOBAL>())
        {
            if (Of(row.index) is { Level: 0 } waiting && waiting.Pieces >= row.Peice_Count && IsFree(row)) Grow(row, waiting, before: 0);
        }
    }

    /// <summary>Whether the characters that this one requires have reached the levels for it.</summary>
    bool IsFree(BS_CHAR_GLOBAL row) =>
        row.Condition_Id01 == 0
        || new[] { row.Condition_Id01, row.Condition_Id02 }.Where(condition => condition > 0).Select(Context.Row<BS_CHAR_CONDITION>)
            .All(condition => Of(condition.Param_01).Level >= condition.Param_02);
}
