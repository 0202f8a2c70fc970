using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Goods;

/// <summary>What luck brings: rows of one group share a draw, and each group is drawn by itself.</summary>
static class Drops
{
    const int Thousand = 1000;

    /// <summary>Goods have the numbers of their kinds, raised by this; smaller ones are money.</summary>
    const int FirstGoods = 100;

    public static List<Item> Draw(Work work, int number)
    {
        List<Item> drawn = [];
        foreach (var group in work.Data.Tables.Rows<BS_DROPTABLE>().Where(row => row.DropIndex == number).GroupBy(row => row.DropGroup))
        {
            int lot = work.Chance.Next(Thousand);
            foreach (BS_DROPTABLE row in group)
            {
                lot -= row.Rate;
                if (lot >= 0) continue;
                if (ItemOf(row) is var item && item.IsKnown(work)) drawn.Add(item.Kind == ItemKind.Character ? item with { Grade = work.Row<BS_CHAR_GLOBAL>(item.Index).Grade } : item);
                break;
            }
        }

        return drawn;
    }

    /// <summary>What is in a box that the player opens, card by card.</summary>
    public static List<Item> OfBox(Work work, int box)
    {
        List<Item> items = [.. work.Row<BS_BOXTABLE>(box).GachaIndex.Where(card => card != 0).SelectMany(card => Draw(work, card))];
        RarePrizes.Tell(work.Player, items);
        return items;
    }

    static Item ItemOf(BS_DROPTABLE row) =>
        row.DropType < FirstGoods ? Item.Of((ServerMoneyType)row.DropType, row.Param1) : new((ItemKind)(row.DropType - FirstGoods), row.DropItem, row.Param1);
}
