/*
 * Changes what a given player owns: money, level, cues, characters, chips, boxes, message packs
 * and tutorial marks. For goods that a table lists, a method looks up the row through the context
 * and passes that row's own index to the part of the player that stores such goods.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Characters;
using Felthaven.Server.Chat;
using Felthaven.Server.Cues;
using Felthaven.Server.Money;

namespace Felthaven.Server.Goods;

/// <summary>Commands that give things to players. The lists of what players start with use them, too.</summary>
static class GoodsCommands
{
    [Command("gives or takes money")]
    public static void Money(RequestContext _, Player player, ServerMoneyType kind, long amount) => player.Purse.Add(kind, amount);

    [Command("sets the player's level")]
    public static void Level(RequestContext _, Player player, int level) => player.Purse.Level = level;

    /// <summary>
    /// An end of 0 stands for a cue that is kept for good. Otherwise the end counts from now: 2
    /// hours give the current seconds plus 7200.
    /// </summary>
    [Command("gives a cue, for good or for some hours")]
    public static void Cue(RequestContext context, Player player, int index, int grade = 1, int hours = 0) =>
        player.Cues.Add(context.Row<BS_CUETABLE>(index).index, grade, hours == 0 ? 0 : context.Seconds + (hours * 3600L));

    [Command("gives pieces of a cue")]
    public static void Piece(RequestContext context, Player player, int index, int amount) =>
        player.CuePieces.Add(context.Row<BS_CUE_PIECE>(index).index, amount);

    [Command("gives a character at a level, or with level 0 only pieces")]
    public static void Character(RequestContext context, Player player, int index, int level, int pieces) =>
        player.Characters.Add(context.Row<BS_CHAR_GLOBAL>(index).index, pieces, level);

    [Command("gives chips")]
    public static void Material(RequestContext context, Player player, int index, int amount) =>
        player.Materials.Add(context.Row<BS_MATERIAL>(index).index, amount);

    [Command("gives boxes")]
    public static void Box(RequestContext context, Player player, int index, int amount = 1) =>
        player.Boxes.Add(context.Row<BS_BOXTABLE>(index).index, amount);

    [Command("gives a pack of chat messages")]
    public static void Pack(RequestContext context, Player player, int index) =>
        player.MessagePacks.Add(context.Row<BS_MESSAGEPACKTABLE>(index).index);

    /// <summary>
    /// Each number has its own bit, 1 &lt;&lt; number. With a mask of 2, marking 4 gives 2 | 16 =
    /// 18, and unmarking it gives 18 &amp; ~16 = 2 again.
    /// </summary>
    [Command("marks a tutorial as seen, or not: 1 the main one, 4 that of the slot machine, with its free spins")]
    public static void Seen(RequestContext _, Player player, int number, bool isSo = true)
    {
        player.Account.EventMask = isSo ? player.Account.EventMask | 1 << number : player.Account.EventMask & ~(1 << number);
        player.Send(new rs_set_event { result = 1, eventMask = player.Account.EventMask });
    }
}
