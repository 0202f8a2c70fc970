/*
 * Turns a bought row of the shop into goods for a player, and returns an item that describes them
 * for the confirmation. Purchases calls it after taking the price, TestStore after accepting a
 * receipt; limits and prices aren't checked here. Rows for real money fill the purse, all others
 * are handed over by their type.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Chat;
using Felthaven.Server.Cues;
using Felthaven.Server.Gifts;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>Hands over what was bought.</summary>
static class Delivery
{
    /// <returns>What the player got, for the message to the client.</returns>
    public static Item Hand(Player player, BS_SHOPTABLE row, int amount)
    {
        // Has to come before the switch, which has no case for GEM and would refuse such a row.
        if (row.shop_PaymentType == ESHOP_PAYMENT_TYPE.REALMONEY) return HandMoney(player, row);
        // A row with 0 in shop_Param_1 still gives one piece per purchase: 0 bought 3 times makes
        // 3, while 5 bought 3 times makes 15.
        Item item = new(KindOf(row.shop_Type), row.shop_ItemIndex, Math.Max(1, row.shop_Param_1) * amount);
        switch (row.shop_Type)
        {
            case ESHOP_SHOP_TYPE.CUE:
                // For cues shop_Param_1 is the grade and not a count, so the amount worked out
                // above is replaced.
                item = item with { Amount = 1, Grade = row.shop_Param_1 };
                // A positive shop_Param_2 makes this a trial of that many seconds, stored as the
                // time when it ends. Customer counts only cues with an end of 0 as owned, so a
                // trial doesn't keep the player from buying the cue.
                if (row.shop_Param_2 > 0) player.Cues.Add(row.shop_CueIndex, item.Grade, player.Context.Seconds + row.shop_Param_2);
                else player.Cues.AddBought(item.Index, item.Grade);
                return item;
            case ESHOP_SHOP_TYPE.MESSAGEPACK: player.MessagePacks.Add(row.shop_MessagePackIndex); return item;
            case ESHOP_SHOP_TYPE.CHEST: player.Boxes.Add(row.shop_BoxIndex, item.Amount); return item;
            case ESHOP_SHOP_TYPE.DAILY_RENEW: player.Customer.RenewGoods(); return item;
            case ESHOP_SHOP_TYPE.CUE_PIECE or ESHOP_SHOP_TYPE.MATERIAL: item.GiveTo(player); return item;
            default: throw new RefusedException(Refusal.NotOnSale);
        }
    }

    /// <summary>Real money buys gold, diamonds and crystals. Some packs hold several of these, some bring more each day.</summary>
    static Item HandMoney(Player player, BS_SHOPTABLE row)
    {
        Purse purse = player.Purse;
        purse.Gold += row.shop_GoldValue;
        purse.Diamonds += row.shop_GemValue;
        purse.Crystals += row.shop_CrystalValue;
        if (row is { shop_Param_1: > 0, shop_Param_2: > 0 }) player.Get<Attendance>().BeginPack(row);
        // Only one kind of money is reported, though the purse has received all three amounts.
        return row.shop_Type == ESHOP_SHOP_TYPE.GEM
            ? Item.Of(ServerMoneyType.Diamond, row.shop_GemValue)
            : Item.Of(ServerMoneyType.Gold, row.shop_GoldValue);
    }

    static ItemKind KindOf(ESHOP_SHOP_TYPE type) => type switch
    {
        ESHOP_SHOP_TYPE.CUE => ItemKind.Cue,
        ESHOP_SHOP_TYPE.CUE_PIECE => ItemKind.CuePiece,
        ESHOP_SHOP_TYPE.MATERIAL => ItemKind.Material,
        // The client doesn't look at the kind here: the row tells it enough.
        _ => ItemKind.Money,
    };
}
