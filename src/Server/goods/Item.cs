using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.Cues;
using Felthaven.Server.Money;

namespace Felthaven.Server.Goods;

/// <summary>Something that a player gets, whatever it is.</summary>
/// <param name="Index">Row of the kind's table; for money its number.</param>
/// <param name="Amount">How many; for a character, how many pieces.</param>
/// <param name="Grade">Of a cue or a character.</param>
[FormerProperties("Level")]
public sealed record Item(ItemKind Kind, int Index, int Amount = 1, int Grade = 1)
{
    public static Item Of(ServerMoneyType money, int amount) => new(ItemKind.Money, (int)money, amount);

    /// <summary>
    /// Whether the tables have this item. If not, that is logged and the prize left out, so that no shot or result fails because of it.
    /// </summary>
    public bool IsKnown(RequestContext context)
    {
        DocumentTable tables = context.Data.Tables;
        bool isKnown = Kind switch
        {
            ItemKind.Money => Enum.IsDefined((ServerMoneyType)Index),
            ItemKind.Cue => tables.FindData<BS_CUETABLE>(Index) != null,
            ItemKind.Character => tables.FindData<BS_CHAR_GLOBAL>(Index) != null,
            ItemKind.CuePiece => tables.FindData<BS_CUE_PIECE>(Index) != null,
            ItemKind.Material => tables.FindData<BS_MATERIAL>(Index) != null,
            _ => false,
        };
        if (!isKnown) context.Server.Requests.LogOnce($"A prize is left out: there is no {Kind} {Index}.");
        return isKnown;
    }

    public void GiveTo(Player player)
    {
        switch (Kind)
        {
            case ItemKind.Money: player.Purse.Add((ServerMoneyType)Index, Amount); break;
            case ItemKind.Cue: player.Cues.Add(Index, Grade); break;
            case ItemKind.Character: player.Characters.Add(Index, Amount); break;
            case ItemKind.CuePiece: player.CuePieces.Add(Index, Amount); break;
            case ItemKind.Material: player.Materials.Add(Index, Amount); break;
        }
    }

    /// <summary>Two more values whose meaning depends on the kind.</summary>
    public (int First, int Second) Parameters => Kind switch
    {
        ItemKind.Cue => (Grade, Cue.LevelOf(Grade)),
        ItemKind.Character => (Grade, Amount),
        _ => (Amount, 0),
    };
}
