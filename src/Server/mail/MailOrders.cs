/*
 * Orders that act on a player's Mailbox: they add a letter, end the letters there or set how many
 * are to fail. Each new Letter holds a Gift or leaves it null and names a Coupon. From stays 0,
 * the mark of the game itself, unless Present fills it in.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Mail;

static class MailOrders
{
    [Order("sends a mail with money, a cue, pieces or material; INDEX 1 is gold, 2 diamonds")]
    public static void Mail(Work work, Player player, ItemKind kind, int index, int amount = 1, string text = "@70230006")
    {
        Item gift = new(kind, index, amount);
        // Must come before Add: when it throws, no letter has been added.
        CheckRow(work, gift);
        player.Get<Mailbox>().Add(new Letter { Gift = gift, Text = text });
    }

    [Order("sends a player coins from another player")]
    public static void Present(Work work, Player player, int gold, string from)
    {
        Player sender = Names.Find(work, from) ?? throw new FormatException($"There is no player \"{from}\".");
        player.Get<Mailbox>().Add(new Letter { From = sender.Serial, Gift = Item.Of(ServerMoneyType.Gold, gold), Text = "@70230008" });
    }

    /// <summary>
    /// The shop row is looked up first, so the coupon takes its number from a row that was found.
    /// </summary>
    [Order("sends a coupon for a draw of the shop, like 180001")]
    public static void Coupon(Work work, Player player, int shopRow) =>
        player.Get<Mailbox>().Add(new Letter { Coupon = work.Row<BS_SHOPTABLE>(shopRow).index, Text = "@70230006" });

    [Order("makes all mails of a player expire")]
    public static void EndMail(Work work, Player player) => player.Get<Mailbox>().All.ForEach(letter => letter.Ends = work.Seconds);

    /// <summary>
    /// The count is set, not added to, so a second order replaces the first.
    /// </summary>
    [Order("makes this many mails fail when the player next opens all")]
    public static void JamMail(Work _, Player player, int amount = 1) => player.Get<Mailbox>().Jammed = amount;

    /// <summary>Refuses a gift that doesn't exist: otherwise only opening the mail would fail.</summary>
    static void CheckRow(Work work, Item gift)
    {
        switch (gift.Kind)
        {
            // The parentheses make "not" cover the whole group; without them it would negate Gold
            // alone. Index 2, diamonds, is in the group, so this case doesn't match, no other
            // does, and the gift passes.
            case ItemKind.Money when (ServerMoneyType)gift.Index is not (ServerMoneyType.Gold or ServerMoneyType.Diamond or ServerMoneyType.Crystal
                or ServerMoneyType.BattleCoin or ServerMoneyType.ClubPoint or (>= ServerMoneyType.Bronze and <= ServerMoneyType.Platinum)):
                throw new FormatException($"No purse holds money {gift.Index}.");
            case ItemKind.Cue: work.Row<BS_CUETABLE>(gift.Index); break;
            case ItemKind.Character: work.Row<BS_CHAR_GLOBAL>(gift.Index); break;
            case ItemKind.CuePiece: work.Row<BS_CUE_PIECE>(gift.Index); break;
            case ItemKind.Material: work.Row<BS_MATERIAL>(gift.Index); break;
        }
    }
}
