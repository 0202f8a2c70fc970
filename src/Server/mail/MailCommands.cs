/*
 * Lets a caller put letters into a player's Mailbox or make those already there expire. Three of
 * the commands build one Letter each and add it, with either a Gift or a Coupon, and
 * Letter.Contents tells the two apart by whether Gift is null. Only Mail takes a free kind and
 * index, so only its gift goes through CheckRow.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Mail;

static class MailCommands
{
    [Command("sends a mail with money, a cue, pieces or material; INDEX 1 is gold, 2 diamonds")]
    public static void Mail(RequestContext context, Player player, ItemKind kind, int index, int amount = 1, string text = "@70230006")
    {
        Item gift = new(kind, index, amount);
        CheckRow(context, gift);
        player.Get<Mailbox>().Add(new Letter { Gift = gift, Text = text });
    }

    [Command("sends a player coins from another player")]
    public static void Present(RequestContext context, Player player, int gold, string from)
    {
        // The letter stores the sender's serial, and 0 would mark it as mail from the game, so an
        // unknown name ends the command here.
        Player sender = Names.Find(context, from) ?? throw new FormatException($"There is no player \"{from}\".");
        player.Get<Mailbox>().Add(new Letter { From = sender.Serial, Gift = Item.Of(ServerMoneyType.Gold, gold), Text = "@70230008" });
    }

    [Command("sends a coupon for a draw of the shop, like 180001")]
    public static void Coupon(RequestContext context, Player player, int shopRow) =>
        player.Get<Mailbox>().Add(new Letter { Coupon = context.Row<BS_SHOPTABLE>(shopRow).index, Text = "@70230006" });

    [Command("makes all mails of a player expire")]
    public static void EndMail(RequestContext context, Player player) =>
        player.Get<Mailbox>().All.ForEach(letter => letter.Ends = context.Seconds);

    /// <summary>Refuses a gift that doesn't exist: otherwise only opening the mail would fail.</summary>
    static void CheckRow(RequestContext context, Item gift)
    {
        // The rows aren't used; they are looked up so that a missing one fails. Kinds without a
        // case pass, as does money that a purse holds.
        switch (gift.Kind)
        {
            case ItemKind.Money when !IsInPurses((ServerMoneyType)gift.Index):
                throw new FormatException($"No purse holds money {gift.Index}.");
            case ItemKind.Cue: context.Row<BS_CUETABLE>(gift.Index); break;
            case ItemKind.Character: context.Row<BS_CHAR_GLOBAL>(gift.Index); break;
            case ItemKind.CuePiece: context.Row<BS_CUE_PIECE>(gift.Index); break;
            case ItemKind.Material: context.Row<BS_MATERIAL>(gift.Index); break;
        }
    }

    /// <summary>
    /// Bronze to Platinum is a range of enum values, both ends included.
    /// </summary>
    static bool IsInPurses(ServerMoneyType money) => money is ServerMoneyType.Gold or ServerMoneyType.Diamond or ServerMoneyType.Crystal
        or ServerMoneyType.BattleCoin or ServerMoneyType.ClubPoint or (>= ServerMoneyType.Bronze and <= ServerMoneyType.Platinum);
}
