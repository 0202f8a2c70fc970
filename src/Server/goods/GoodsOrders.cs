/*
 * Carries out orders that change a player's money, level, goods or tutorial marks. Where goods
 * have a table, the row is looked up through the work first, and its index goes to the player's
 * part that keeps them.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Characters;
using Felthaven.Server.Chat;
using Felthaven.Server.Cues;
using Felthaven.Server.Money;

namespace Felthaven.Server.Goods;

/// <summary>Orders that give things to players. The lists of what players start with use them, too.</summary>
static class GoodsOrders
{
    [Order("gives or takes money")]
    public static void Money(Work _, Player player, ServerMoneyType kind, long amount) => player.Purse.Add(kind, amount);

    [Order("sets the player's level")]
    public static void Level(Work _, Player player, int level) => player.Purse.Level = level;

    /// <summary>
    /// The factor is a long because an int product would overflow from 596,524 hours on.
    /// </summary>
    [Order("gives a cue, for good or for some hours")]
    public static void Cue(Work work, Player player, int index, int grade = 1, int hours = 0) =>
        player.Cues.Add(work.Row<BS_CUETABLE>(index).index, grade, hours == 0 ? 0 : work.Seconds + (hours * 3600L));

    [Order("gives pieces of a cue")]
    public static void Piece(Work work, Player player, int index, int amount) => player.CuePieces.Add(work.Row<BS_CUE_PIECE>(index).index, amount);

    /// <summary>
    /// Add takes the pieces before the level, the reverse of the order here. Both are ints, so
    /// swapped arguments would still compile.
    /// </summary>
    [Order("gives a character at a level, or with level 0 only pieces")]
    public static void Character(Work work, Player player, int index, int level, int pieces) =>
        player.Characters.Add(work.Row<BS_CHAR_GLOBAL>(index).index, pieces, level);

    [Order("gives chips")]
    public static void Material(Work work, Player player, int index, int amount) => player.Materials.Add(work.Row<BS_MATERIAL>(index).index, amount);

    /// <summary>
    /// Boxes of a row that the player already has raise the amount of that stack; otherwise a new
    /// stack begins with its own serial.
    /// </summary>
    [Order("gives boxes")]
    public static void Box(Work work, Player player, int index, int amount = 1) => player.Boxes.Add(work.Row<BS_BOXTABLE>(index).index, amount);

    [Order("gives a pack of chat messages")]
    public static void Pack(Work work, Player player, int index) => player.MessagePacks.Add(work.Row<BS_MESSAGEPACKTABLE>(index).index);

    [Order("marks a tutorial as seen, or not: 1 the main one, 4 that of the slot machine, with its free spins")]
    public static void Seen(Work _, Player player, int number, bool isSo = true)
    {
        // The shift binds tighter than the other operators, so only the bit of this number
        // changes.
        player.Account.EventMask = isSo ? player.Account.EventMask | 1 << number : player.Account.EventMask & ~(1 << number);
        player.Tell(new rs_set_event { result = 1, eventMask = player.Account.EventMask });
    }
}
