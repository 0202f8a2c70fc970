/*
 * Covers the shop from its product table to the goods that arrive: sales, payments with real
 * money, timed deals, free gifts, drawn cues and chat sentences. The constructor puts the products
 * in place and Initialize builds the shop from them, so a test that adds rows calls Initialize
 * again. Sales come as pages followed by an end message. Where time matters, a test replaces
 * ServerTime.Clock instead of waiting.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tests.State;

/// <summary>Sales, purchases, rewards and sentences for the chat.</summary>
public sealed class ShopAnswersTests : StateTest
{
    const int Cue = 10, Diamonds = 20, ClubBuff = 110006;

    public ShopAnswersTests()
    {
        Document.Instant.Table.Put(
            new BS_SHOPTABLE
            {
                index = Cue,
                shop_Group = ESHOP_SHOP_GROUP.NORMAL,
                shop_Type = ESHOP_SHOP_TYPE.CUE,
                shop_TabOrder = 1,
                shop_PaymentCost = 90,
            },
            new BS_SHOPTABLE { index = Diamonds, shop_PaymentType = ESHOP_PAYMENT_TYPE.REALMONEY, shop_PaymentCost = 499 },
            new BS_SHOPTABLE { index = 21, shop_PaymentType = ESHOP_PAYMENT_TYPE.REALMONEY, shop_OSType = 1 },
            new BS_SHOPTABLE { index = ClubBuff, shop_Group = ESHOP_SHOP_GROUP.CLUB });
        ShopProducts.Instant.Initialize();
    }

    [Fact]
    public void A_new_list_of_sales_ends_the_old_ones()
    {
        ShopProducts shop = ShopProducts.Instant;
        // The row with shop_OSType 1 is not offered here.
        Assert.Null(shop.GetData(21));
        // A negative number left is shown as 0, and product 999 has no row and is ignored.
        Hear(Sales(0, Cue, -2), Sales(1, Diamonds, 3), Sales(1, 999, 1), new rs_item_sale_data_list_end());
        Assert.Equal(
            (5L, 0, 3), (shop.GetData(Cue)!.saleItemSerial, shop.GetData(Cue)!.remainBuyCount, shop.GetData(Diamonds)!.remainBuyCount));
        Hear(new rs_guild_status { statusIndex = [2, 1], statusValue = [0, 0], remainDate = [0, 60] });
        DateTime buff = shop.GetData(ClubBuff)!.remainUpdateTime;
        // The first page of a new list already ends the old sales, so Diamonds lose their sale
        // serial. The club's time came from another message and must survive this.
        Hear(Sales(0, Cue, 1));
        Assert.Equal((0L, buff), (shop.GetData(Diamonds)!.saleItemSerial, shop.GetData(ClubBuff)!.remainUpdateTime));
        // Without this check, two unset times would be equal as well and the comparison above
        // would prove nothing.
        Assert.NotEqual(default, buff);
    }

    [Fact]
    public void Real_money_is_noted_until_the_store_has_answered_and_nobody_stays_locked()
    {
        NetworkSession session = NetworkSession.Instant;
        // The price is noted and input is blocked until the server has opened the transaction.
        ShopProducts.Instant.GetData(Diamonds)!.SendPurchasePacket();
        Assert.Equal([nameof(rq_purchase_item)], Asked());
        Assert.Equal(499, session.inappCost);
        Assert.True(PopupManager.Instant.InputBlocked);

        // This machine has no store.
        Hear(new rs_open_transaction { tranid = 3 });
        Assert.False(PopupManager.Instant.InputBlocked);
        Assert.Single(Stage.FindAll<GenericPopup>(), static box => box.PopupText.Text == Say.NothingIsSoldForMoneyHere);

        // This keeps the receipt in the preferences until the server has confirmed it.
        session.On_rq_confirm_inapp(3, 7, "pid", "receipt", "signature");
        ShopProducts.Instant.GetData(Cue)!.SendMultiPurchasePacket(3);
        Assert.Equal(0, session.inappCost);
        Asked();
        // The kept receipt goes first: the new transaction makes the client send it for
        // confirmation.
        Hear(new rs_open_transaction { tranid = 4 });
        Assert.Equal([nameof(rq_confirm_inapp_google)], Asked());
        Assert.False(PopupManager.Instant.InputBlocked);

        // Result 2 keeps the receipt for another attempt; only result 1 deletes it.
        Hear(new rs_confirm_inapp_result { result = 2 });
        Assert.NotEqual("", Kept());
        Hear(new rs_confirm_inapp_result { result = 1 });
        Assert.Equal("", Kept());

        // A receipt that can't be read is deleted, and the purchase goes on.
        Stage.Preferences.Set("InappSafe", "3&seven&pid&receipt&signature&today");
        Hear(new rs_open_transaction { tranid = 5 });
        Assert.Equal([nameof(rq_close_transaction)], Asked());
        Assert.Equal("", Kept());

        static string Kept() => Stage.Preferences.Get("InappSafe", "");
    }

    [Fact]
    public void Deals_are_offered_while_one_can_be_bought_and_until_they_end()
    {
        // The event names only Diamonds, 20, but the product one index below, 19, belongs to the
        // offer too.
        const int Deals = 3001, Left = Diamonds - 1;
        Document.Instant.Table.Put(new BS_TIME_EVENT { index = Deals, Param1 = Diamonds });
        Document.Instant.Table.Put(new BS_SHOPTABLE { index = Left }, new BS_SHOPTABLE { index = Diamonds });
        ShopProducts.Instant.Initialize();
        // remainTime is 0 by default, so this event is already over and nothing is offered.
        Hear(new rs_time_event { timeEventType = 3, timeEventIndex = Deals });
        Assert.False(GoodsSaleManager.isEventPackageAvailable);
        Hear(new rs_time_event { timeEventType = 3, timeEventIndex = Deals, remainTime = 3600 });
        Assert.True(GoodsSaleManager.isEventPackageAvailable);
        // Both deals are sold out. They can be bought again after a minute.
        Hear(Sales(0, Left, 0), Sales(1, Diamonds, 0), new rs_item_sale_data_list_end());
        Assert.False(GoodsSaleManager.isEventPackageAvailable);
        // 61 seconds pass the wait of 60 that Sales sets, and the event still has most of its
        // 3600. The time is taken into a variable first, since a clock that called
        // ServerTime.Clock would call itself without end.
        DateTime then = ServerTime.Clock().AddSeconds(61);
        ServerTime.Clock = () => then;
        Assert.True(GoodsSaleManager.isEventPackageAvailable);
    }

    [Fact]
    public void Gifts_that_are_ready_stay_ready_though_the_clock_is_set_back()
    {
        Document.Instant.Table.Put(new BS_SHOPTABLE { index = ChestModel.shopFreeChestIndex });
        ShopProducts.Instant.Initialize();
        // No remaining time and a wait of 0 mean that all three gifts are ready now.
        Hear(
            new rs_time_event { timeEventType = 0 },
            new rs_time_event { timeEventType = 1, timeEventIndex = ChestModel.timeTableFreeChestIndex },
            Sales(0, ChestModel.shopFreeChestIndex, 1, wait: 0), new rs_item_sale_data_list_end());
        // An hour back, a stored end time would lie in the future again. The gifts must not start
        // to wait because of it.
        DateTime then = ServerTime.Clock().AddHours(-1);
        ServerTime.Clock = () => then;
        TimeSpan? chest = ChestModel.Instant.TimeLeft(ChestModel.timeTableFreeChestIndex);
        // Comparing null with a TimeSpan gives false, so this also proves that the chest's event
        // is known.
        Assert.Equal((true, true, true), (State.FreeMoneyReady, chest < TimeSpan.Zero, GoodsSaleManager.isShopFreeChest));
    }

    [Theory, InlineData(1, true), InlineData(9, false)]
    public void A_drawn_cue_comes_with_its_title(int rewardType, bool everySecondRow)
    {
        // With rewardType 1 the four rows count as two and only item 2 is left among the drawn
        // ones. With 9 all four count, and the drawn items come by rising param1: 0, 2, 4. Item 4,
        // of itemType 0, is not among them in either case.
        Hear(new rs_reward_item_list
        {
            rewardType = rewardType,
            rewardParam = Cue,
            itemType = [1, 7, 1, 0],
            itemIndex = [1, 2, 3, 4],
            itemAmount = [0, 5, 0, 9],
            param1 = [4, 0, 2, 0],
            param2 = [0, 0, 0, 0],
        });
        ObtainItemsFullPopupModel rewards = ObtainItemsFullPopupModel.Instant;
        Assert.Equal((everySecondRow ? 2 : 4, true, Say.Draw), (rewards.DataCount, rewards.IsSinglePayedGacha, rewards.Title));
        Assert.Equal(everySecondRow ? [2] : [2, 3, 1], rewards.GachaItems.Select(item => item.Index));
    }

    [Fact]
    public void New_sentences_come_first_and_another_account_offers_only_its_own()
    {
        // Sentence 5 has no text, so it never shows up in the order, though the second pack
        // contains it.
        Document.Instant.Table.Put(
        [
            .. Enumerable.Range(1, 5).Select(message =>
                new BS_MESSAGETABLE { index = message, message_Dialogue = message == 5 ? "" : "Hi" }),
        ]);
        Document.Instant.Table.Put(
            new BS_MESSAGEPACKTABLE { index = 1, messagepack_Message01 = 4 },
            new BS_MESSAGEPACKTABLE
            {
                index = 2,
                messagepack_Message01 = 1,
                messagepack_Message02 = 2,
                messagepack_Message03 = 3,
                messagepack_Message04 = 5,
            });
        Hear(new rs_message_pack_create { packSerial = 41, packIndex = 1 });
        // The player hides sentence 4, the only one so far. When 1, 2 and 3 come in before it, the
        // mark has to move along to the last place.
        PrefsX.SetBoolArray("MessageOrderHidden", [true]);
        for (int time = 0; time < 2; time++)
        {
            // The second round repeats the list with serial 43. Order and marks must not change,
            // and the unknown pack 99 is skipped.
            Hear(new rs_message_pack_load { packSerial = [42 + time, 9], packIndex = [2, 99], createDate = [0, 0] });
            Assert.Equal([1, 2, 3, 4], PrefsX.GetIntArray("MessageOrderIndex"));
            Assert.Equal([false, false, false, true], PrefsX.GetBoolArray("MessageOrderHidden"));
        }

        // The serial heard first, 42, stays. Pack 1 is not in the list but is still owned, which
        // makes two packs.
        Assert.Equal((42L, 2), (Account.dicMsgPackSerials[2].packSerail, Account.myMessagePacks.Count));
        SignIn(Other);
        Hear(new rs_message_pack_create { packIndex = 1 });
        // The other account owns only pack 1, so 1 to 3 disappear, while the mark on sentence 4 is
        // still remembered.
        Assert.Equal([(4, true)], MessageOrder.Owned);
    }

    /// <summary>
    /// Builds a page with one sale. The huge remainUpdateTime makes sure that adding it to a date
    /// doesn't break the client; wait is the time until the product can be bought again.
    /// </summary>
    static rs_item_sale_data_list Sales(int page, int product, int left, int wait = 60) => new()
    {
        pageIndex = page,
        shopSerial = [5],
        shopIndex = [product],
        shopGroupType = [1],
        remainUpdateTime = [long.MaxValue],
        remainPeriodTime = [wait],
        remainBuyCount = [left],
        maxBuyCount = [1],
        discountCost = [1],
        discountRate = [1],
        hotSale = [1],
    };
}
