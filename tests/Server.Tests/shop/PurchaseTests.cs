/*
 * Buys goods from the shop as a client does and checks the answers, the prices paid and the
 * refusals. The constructor gives anna a known purse, on which the expected sums rest. OfferOf and
 * DailyGoods ask for the sale lists anew at each call, so they show the shop as it is at that
 * moment. An offer has a serial besides its row number, and tests that cross midnight keep an old
 * serial to show that it is refused afterwards.
 */
namespace Felthaven.Server.Tests.Shop;

public sealed class PurchaseTests : ServerTest
{
    /// <summary>
    /// Row numbers of the shop, not numbers of the goods: row 201102 brings cue 1102.
    /// </summary>
    const int Ash = 201102, Lantern = 209001, Pieces = 150001, Pack = 151001, Renewal = 110000, Chest = 250001, Chips = 140001;

    readonly TestGame anna;

    public PurchaseTests()
    {
        anna = SignIn("Anna's computer");
        // Makes 10,000 gold together with what a new player has. Changing these sums changes the
        // expected purses below.
        Server.RunCommand($"money {anna.Serial} gold 7000");
        Server.RunCommand($"money {anna.Serial} battlecoin 21");
        Server.RunCommand($"level {anna.Serial} 2");
    }

    [Fact]
    public void A_bought_cue_is_paid_once_and_stays()
    {
        long offer = OfferOf(Ash).Serial;
        List<Message> answers = anna.Ask(new rq_purchase_item { shopSerial = offer, index = Ash });
        Assert.Equal(
            ["rs_cue_create", "rs_user_update", "rs_cue_change", "rs_purchase_item"], answers.Select(answer => answer.GetType().Name));
        // The cue costs 900 of the 10,000 gold.
        Assert.Equal(9100, answers.OfType<rs_user_update>().Single().coin);
        // Asks again, as after a double press or a lost connection, or when another window was faster.
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { shopSerial = offer, index = Ash }).cmd);
        Assert.Equal(0, OfferOf(Ash).Left);
        Restart();
        anna.Disconnect();
        // A new connection that signs in with the same ids finds the paid price and the cue after
        // the restart.
        TestGame again = Connect();
        Assert.Equal(9100, again.SignInWith(anna.Ids).coin);
        Assert.Contains(1102, again.Ask<rs_cue_load>(new rq_cue_load()).cueIndex);
    }

    [Fact]
    public void In_a_sale_the_lower_price_is_shown_and_paid()
    {
        Server.RunCommand($"sale {Ash} 50");
        rs_item_sale_data_list page = anna.Ask(new rq_item_sale_data()).OfType<rs_item_sale_data_list>()
            .First(page => page.shopIndex.Contains(Ash));
        int place = page.shopIndex.IndexOf(Ash);
        // Half of 900 is 450, which leaves 9550 of the 10,000 gold.
        Assert.Equal((50, 450), (page.discountRate[place], page.discountCost[place]));
        Assert.Equal(9550, anna.Ask(new rq_purchase_item { index = Ash }).OfType<rs_user_update>().Single().coin);
    }

    /// <summary>
    /// The cue of the week costs less until Sunday. Players who confirm the purchase only on Monday have read the old price.
    /// </summary>
    [Fact]
    public void At_midnight_new_prices_come_and_the_old_ones_are_over()
    {
        // Which cue will be reduced isn't known beforehand, so anna gets plenty of money and a
        // high level.
        Server.RunCommand($"money {anna.Serial} diamond 5000");
        Server.RunCommand($"level {anna.Serial} 60");
        anna.Ask(new rq_mission_status());
        Offered reduced = default;
        // Goes hour by hour through two weeks, so that the change of prices is met wherever in the
        // week the test starts. The sale data aren't requested here; the lists are read from what
        // the game has heard.
        for (int hour = 0; hour < 14 * 24; hour++)
        {
            anna.Heard.Clear();
            SkipHours(1);
            anna.Ask(new rq_alive());
            Offered[] sales = [.. anna.Heard.OfType<rs_item_sale_data_list>().SelectMany(Rows)];
            // Looks for the row that was reduced before and now has its full price. Find returns a
            // default value when there is none, and Serial > 0 tells that from a real row.
            if (reduced.Rate > 0 && Array.Find(sales, row => row.Index == reduced.Index) is { Rate: 0, Serial: > 0 } dearer)
            {
                Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { shopSerial = reduced.Serial, index = reduced.Index }).cmd);
                Assert.Single(
                    anna.Ask(new rq_purchase_item { shopSerial = dearer.Serial, index = dearer.Index }).OfType<rs_purchase_item>());
                return;
            }

            // Done after the comparison, so that a newly reduced cue doesn't replace the old one
            // before its price has been compared.
            if (Array.Find(sales, static row => row.Rate > 0) is { Rate: > 0 } found) reduced = found;
        }

        Assert.Fail("Two weeks have passed without a new cue of the week.");

        static IEnumerable<Offered> Rows(rs_item_sale_data_list page) =>
            page.shopIndex.Select((index, i) => new Offered(index, page.shopSerial[i], page.discountRate[i]));
    }

    /// <param name="why">The number of the error, from ERROR_CMD.</param>
    [Theory]
    [InlineData(201104, 1, 1)]
    [InlineData(201101, 2, 65)]
    [InlineData(Pieces, 6, 6)]
    [InlineData(Pieces, 0, 65)]
    [InlineData(Pieces, -5, 65)]
    [InlineData(Pieces, 1 << 30, 65)]
    [InlineData(Chips, 1, 65)]
    [InlineData(120002, 1, 58)]
    [InlineData(180001, 1, 65)]
    [InlineData(7, 1, 1000)]
    public void A_refused_purchase_costs_nothing(int row, int amount, int why)
    {
        // Six lots of pieces cost 24 battle coins, more than the 21 there are. With 1 << 30 lots
        // the price of 4 each would be 2^32, which is 0 in 32 bits, so such an amount must be
        // refused before it is multiplied that way.
        Assert.Equal(why, anna.Ask<rs_error>(new rq_purchase_item_amount { index = row, amount = amount }).cmd);
        // Makes the server send the purse: 10,000 + 1 gold and still 21 battle coins show that the
        // refusal took nothing.
        Server.RunCommand($"money {anna.Serial} gold 1");
        anna.Listen();
        Assert.Equal((10001, 21), anna.Heard.OfType<rs_user_update>().Select(purse => (purse.coin, purse.battleCoin)).Last());
    }

    [Fact]
    public void Pieces_are_bought_by_the_dozen_and_messages_once()
    {
        List<Message> answers = anna.Ask(new rq_purchase_item_amount { index = Pieces, amount = 2 });
        Assert.Equal(4, answers.OfType<rs_piece_create>().Single().pieceAmount);
        // Two lots at 4 battle coins each leave 13 of 21.
        Assert.Equal(13, answers.OfType<rs_user_update>().Last().battleCoin);
        Assert.Single(anna.Ask(new rq_purchase_item { index = Pack }).OfType<rs_message_pack_create>());
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { index = Pack }).cmd);
    }

    [Fact]
    public void A_cue_is_tried_once()
    {
        // 259,200 seconds are 72 hours. The 100 hours skipped next go beyond them, and the trial
        // is still not offered again.
        Assert.Equal(259200, anna.Ask(new rq_purchase_item { index = Lantern }).OfType<rs_cue_create>().Single().destroyTime);
        SkipHours(100);
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { index = Lantern }).cmd);
    }

    [Fact]
    public void Daily_goods_change_at_midnight_and_for_diamonds()
    {
        int[] first = DailyGoods();
        Assert.Equal(4, first.Length);
        int left = OfferOf(first[0]).Left;
        // Buys up the first of the goods, so that its return with a full stock can be seen later.
        anna.Ask(new rq_purchase_item_amount { index = first[0], amount = left });
        Assert.Equal(0, OfferOf(first[0]).Left);
        Server.RunCommand($"money {anna.Serial} diamond 100");
        List<Message> answers = anna.Ask(new rq_purchase_item { index = Renewal });
        int newGoods = answers.FindIndex(answer => answer is rs_item_sale_data_list_end);
        // The new list must be complete before the purchase is confirmed.
        Assert.True(newGoods < answers.FindIndex(answer => answer is rs_purchase_item { param1: 4 }));
        int[] second = DailyGoods();
        Assert.Empty(first.Intersect(second));
        // The shop has no others, so the first goods come back, also those that were sold out.
        anna.Ask(new rq_purchase_item { index = Renewal });
        Assert.Equal(left, OfferOf(first[0]).Left);
        // Keeps the serial of before midnight for the refusal below.
        long offer = OfferOf(Renewal).Serial;
        SkipHours(24);
        Assert.NotEqual(first, DailyGoods());
        // A player who agrees only now has read the question before midnight, about the old goods.
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { shopSerial = offer, index = Renewal }).cmd);
        // The two renewals of the day before no longer count. The number allowed depends on the
        // league: 5 here and 8 in league 107.
        Assert.Equal(5, OfferOf(Renewal).Left);
        Server.RunCommand($"league {anna.Serial} 107");
        Assert.Equal(8, OfferOf(Renewal).Left);
    }

    [Fact]
    public void The_free_chest_comes_every_four_hours_and_each_opens_once()
    {
        rs_box_create box = anna.Ask(new rq_purchase_item { index = Chest }).OfType<rs_box_create>().Single();
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { index = Chest }).cmd);
        // A second one of the same kind.
        Server.RunCommand($"box {anna.Serial} {box.boxIndex}");
        // Both chests share one serial, and rs_box_update, the last answer, tells how many are
        // left: 1, then 0. A third opening is refused.
        foreach (int left in new[] { 1, 0 })
        {
            List<Message> answers = anna.Ask(new rq_open_box { boxSerial = box.boxSerial });
            Assert.NotEmpty(answers.OfType<rs_open_box>().Single().itemType);
            Assert.Equal(left, Assert.IsType<rs_box_update>(answers[^1]).boxAmount);
        }

        Assert.Equal(20, anna.Ask<rs_error>(new rq_open_box { boxSerial = box.boxSerial }).cmd);
        SkipHours(4);
        Assert.Single(anna.Ask(new rq_purchase_item { index = Chest }).OfType<rs_purchase_item>());
    }

    [Fact]
    public void Chips_are_sold_once_somebody_can_use_them()
    {
        // Without this command the same purchase is refused with error 65, as the cases above
        // show.
        Server.RunCommand("sellmaterials on");
        Assert.Equal(10, anna.Ask(new rq_purchase_item { index = Chips }).OfType<rs_consumable_create>().Single().consumableAmount);
    }

    (long Serial, int Left) OfferOf(int row)
    {
        // The lists of a page belong together by position. A row that is on no page gives zeros,
        // so Left is 0 both for goods that are sold out and for those not offered.
        foreach (rs_item_sale_data_list page in anna.Ask(new rq_item_sale_data()).OfType<rs_item_sale_data_list>())
            if (page.shopIndex.IndexOf(row) is >= 0 and var place) return (page.shopSerial[place], page.remainBuyCount[place]);
        return default;
    }

    readonly record struct Offered(int Index, long Serial, int Rate);

    /// <summary>
    /// Daily goods are the rows from 160000 to 169999, since the division drops the last four
    /// digits.
    /// </summary>
    int[] DailyGoods() =>
    [
        .. anna.Ask(new rq_item_sale_data()).OfType<rs_item_sale_data_list>()
            .SelectMany(page => page.shopIndex).Where(row => row / 10000 == 16),
    ];
}
