/*
 * Handles requests to buy from the shop. Both messages end in Sell, which checks the request
 * against the player's current offer. For game money it then takes the price, counts the purchase,
 * hands over the goods and confirms; for real money it only begins a transaction, and TestStore
 * calls Confirm once the goods are delivered.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

static class Purchases
{
    /// <summary>The most that one purchase can hold, so that no price overflows.</summary>
    const int Most = 1000;

    [Answers]
    public static void Buy(RequestContext context, rq_purchase_item asked) => Sell(context, asked.shopSerial, asked.index, 1);

    [Answers]
    public static void BuySeveral(RequestContext context, rq_purchase_item_amount asked) =>
        Sell(context, asked.shopSerial, asked.index, asked.amount);

    static void Sell(RequestContext context, long serial, int index, int amount)
    {
        Player player = context.Player;
        BS_SHOPTABLE row = context.Row<BS_SHOPTABLE>(index);
        bool isForRealMoney = row.shop_PaymentType == ESHOP_PAYMENT_TYPE.REALMONEY;
        if (isForRealMoney && !context.Get<TestStore>().IsOpen) throw new RefusedException(Refusal.NoStore);
        // Find begins a new day first if the date has changed, so the offer has today's goods and
        // limits.
        Offer offer = player.Customer.Find(index) ?? throw new RefusedException(Refusal.NotOnSale);
        // A serial of 0 skips this check. Any other must match the offer as it is now: a purchase
        // raises the version, so a second press with the old serial is refused.
        bool isOtherOffer = serial != 0 && serial != offer.Serial;
        if (isOtherOffer || amount is < 1 or > Most || (amount > offer.Left && !offer.IsNeverSoldOut))
            throw new RefusedException(Refusal.NotOnSale);
        if (player.Purse.Level < row.shop_Condition_Lv) throw new RefusedException(Refusal.LevelTooLow);
        if (isForRealMoney)
        {
            // Nothing is taken, counted or handed over yet; that waits for the receipt.
            TestStore.Begin(player, row);
            return;
        }

        // Uses the offer from before Note, so the price is the one that was checked: 3 pieces at
        // 20 add -60.
        player.Purse.Add(MoneyOf(row.shop_PaymentType), -offer.Price * amount);
        player.Customer.Note(row, amount);
        Item goods = Delivery.Hand(player, row, amount);
        // Sent before the confirmation, at which the client shows the new goods.
        if (row.shop_Type == ESHOP_SHOP_TYPE.DAILY_RENEW) SaleList.Send(player);
        Confirm(player, row, goods);
    }

    /// <summary>
    /// Call this after Note, since the offer is looked up again for param1: with 3 left before a
    /// purchase of 1, a row with a daily limit reports 2. A row no longer on sale reports 0.
    /// </summary>
    public static void Confirm(Player player, BS_SHOPTABLE row, Item goods) => player.Send(new rs_purchase_item
    {
        shopIndex = row.index,
        purchaseItemType = [(int)goods.Kind],
        purchaseItemIndex = [goods.Index],
        purchaseItemAmount = [goods.Amount],
        param1 = player.Customer.Find(row.index)?.Left ?? 0,
    });

    public static ServerMoneyType MoneyOf(ESHOP_PAYMENT_TYPE payment) => payment switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => ServerMoneyType.Gold,
        ESHOP_PAYMENT_TYPE.GEM => ServerMoneyType.Diamond,
        ESHOP_PAYMENT_TYPE.CRYSTAL => ServerMoneyType.Crystal,
        ESHOP_PAYMENT_TYPE.PVPCOIN => ServerMoneyType.BattleCoin,
        _ => throw new RefusedException(Refusal.NotOnSale),
    };
}
