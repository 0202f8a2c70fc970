using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Goods;

/// <summary>Draws random prizes from the drop table, at most one from each group of rows.</summary>
static class Drops
{
    const int Thousand = 1000;

    /// <summary>In the drop table, kinds of goods are numbered from here on; smaller numbers are kinds of money.</summary>
    const int FirstGoods = 100;

    public static List<Item> Draw(RequestContext context, int number)
    {
        List<Item> drawn = [];
        foreach (var group in context.Data.Tables.Rows<BS_DROPTABLE>().Where(row => row.DropIndex == number).GroupBy(row => row.DropGroup))
        {
            int lot = context.Random.Next(Thousand);
            foreach (BS_DROPTABLE row in group)
            {
                lot -= row.Rate;
                if (lot >= 0) continue;
                if (ItemOf(row) is var item && item.IsKnown(context))
                    drawn.Add(item.Kind == ItemKind.Character ? item with { Grade = context.Row<BS_CHAR_GLOBAL>(item.Index).Grade } : item);
                break;
            }
        }

        return drawn;
    }

    /// <summary>Draws the contents of a box, once for each of its cards.</summary>
    public static List<Item> OfBox(RequestContext context, int box)
    {
        List<Item> items = [.. context.Row<BS_BOXTABLE>(box).GachaIndex.Where(card => card != 0).SelectMany(card => Draw(context, card))];
        RarePrizes.Announce(context.Player, items);
        return items;
    }

    static Item ItemOf(BS_DROPTABLE row) =>
        row.DropType < FirstGoods
            ? Item.Of((ServerMoneyType)row.DropType, row.Param1)
            : new((ItemKind)(row.DropType - FirstGoods), row.DropItem, row.Param1);
}
