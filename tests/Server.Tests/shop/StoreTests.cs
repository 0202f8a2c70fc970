/*
 * Plays purchases against a test server, from opening a transaction to the delivered goods. Pay
 * does the store's part: it opens a transaction for a shop row, asks the server for the key and
 * signs a receipt with it. The tests then hand the receipt in, also twice, with a wrong signature
 * or through another player. Greeting and WaitFor read back what the server offers and which wait
 * it reports for a row. The helpers use the field anna, so a test that reconnects her has to store
 * the new connection there.
 */
using System.Security.Cryptography;
using System.Text;
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Tests.Shop;

/// <summary>Purchases for real money, with the test store.</summary>
public sealed class StoreTests : ServerTest
{
    const int Diamonds = 120002, DailyDiamonds = 120001;

    TestGame anna;

    public StoreTests()
    {
        anna = SignIn("Anna's computer");
        Server.RunCommand("openstore on");
    }

    [Fact]
    public void A_receipt_brings_the_goods_once_to_the_player_who_has_paid()
    {
        rq_confirm_inapp_google receipt = Pay(Diamonds);
        TestGame ben = SignIn("Ben's computer");
        // Ben hands in Anna's receipt. He gets the two answers but no rs_user_update, because the
        // goods go to the player who opened the transaction.
        List<Message> answers = ben.Ask(receipt);
        Assert.Equal(["rs_confirm_inapp_google", "rs_confirm_inapp_result"], answers.Select(answer => answer.GetType().Name));
        // Anna has sent no request here, so she has to listen for her goods. 130 is the 100 of
        // this pack on top of the 30 she had.
        anna.Listen();
        Assert.Equal(130, anna.Heard.OfType<rs_user_update>().Last().cash);
        Assert.Equal(
            (Diamonds, 100),
            anna.Heard.OfType<rs_purchase_item>().Select(bought => (bought.shopIndex, (int)bought.purchaseItemAmount[0])).Single());

        answers = anna.Ask(receipt);
        Assert.Equal(1, answers.OfType<rs_confirm_inapp_result>().Single().result);
        Assert.Empty(answers.OfType<rs_user_update>());
    }

    [Fact]
    public void Forged_and_cancelled_purchases_bring_nothing()
    {
        rq_confirm_inapp_google receipt = Pay(Diamonds);
        // The receipt's text stays genuine and just the signature is wrong: empty, too short, as
        // long as a SHA-256 value in hexadecimal (64 digits), and not hexadecimal at all.
        foreach (string signature in new[] { "", "00", new string('0', 64), "no number" })
            Refuse(new() { market = 1, marketpid = "", receipt = receipt.receipt, signature = signature });
        // Result code 1 cancels the transaction whose number Pay has kept in Transaction, so
        // afterwards even the rightly signed receipt brings nothing.
        anna.Ask(new rq_close_transaction { tranid = Transaction, resultcode = 1 });
        Refuse(receipt);
        Server.RunCommand("openstore off");
        Refuse(receipt);
        Assert.Equal(58, anna.Ask<rs_error>(new rq_purchase_item { index = Diamonds }).cmd);

        void Refuse(rq_confirm_inapp_google asked)
        {
            List<Message> answers = anna.Ask(asked);
            Assert.Equal(1, answers.OfType<rs_confirm_inapp_result>().Single().result);
            Assert.Empty(answers.OfType<rs_user_update>());
        }
    }

    [Fact]
    public void A_daily_pack_brings_some_at_once_and_some_each_day()
    {
        List<Message> answers = anna.Ask(Pay(DailyDiamonds));
        Assert.Equal(330, answers.OfType<rs_user_update>().Last().cash);
        Assert.Contains(5, answers.OfType<rs_check_attendance>().Last().type);
        // The day's share comes on top of what the purchase brought at once: 330 + 30 = 360.
        Assert.Equal(360, anna.Ask(new rq_register_attendance { type = 5 }).OfType<rs_user_update>().Single().cash);
    }

    [Fact]
    public void Offers_greet_players_who_can_buy_them()
    {
        anna.Listen();
        (int[] packages, int deal) = Greeting();
        Assert.Equal([170001, 170002, 170003], packages);
        anna.Ask(Pay(packages[0]));
        anna.Ask(Pay(deal));
        // Buying the deal starts a wait for its own row, while the row before it still has none.
        Assert.True(WaitFor(deal) > 0);
        Assert.Equal(0, WaitFor(deal - 1));

        anna.Disconnect();
        anna = Connect(anna.Ids);
        Assert.Equal(packages[1..], Greeting().Packages);

        anna.Disconnect();
        SkipHours(24);
        anna = Connect(anna.Ids);
        Assert.NotEqual(deal, Greeting().Deal);
        Assert.Equal(65, anna.Ask<rs_error>(new rq_purchase_item { index = deal }).cmd);

        // Greeting takes the last offers in Heard, so the earlier ones must go, or they would pass
        // for the answer of the closed store.
        anna.Heard.Clear();
        Server.RunCommand("openstore off");
        anna.Listen();
        Assert.Empty(Greeting().Packages);
        Assert.Equal(0, Greeting().Deal);
    }

    [Fact]
    public void A_player_who_is_here_at_midnight_gets_the_new_days_offers()
    {
        anna.Ask(new rq_mission_status());
        (int[] packages, int deal) = Greeting();
        anna.Heard.Clear();
        SkipHours(24);
        anna.Listen();
        Assert.Equal(packages, Greeting().Packages);
        Assert.DoesNotContain(Greeting().Deal, new[] { 0, deal });
    }

    /// <summary>Shop rows of the packages and the deal that the server has offered last.</summary>
    (int[] Packages, int Deal) Greeting()
    {
        // An event whose time has run out doesn't count. Without a running one the deal is 0.
        rs_time_event? deals = anna.Heard.OfType<rs_time_event>()
            .LastOrDefault(static told => told is { timeEventType: 3, remainTime: > 0 });
        int right = deals == null ? 0 : Data.Tables.FindData<BS_TIME_EVENT>(deals.timeEventIndex)!.Param1;
        return ([.. anna.Heard.OfType<rs_login_event_data>().Last().param2], right);
    }

    /// <summary>
    /// Pairs the two parallel lists of each page by position. First throws if the server doesn't
    /// list the row.
    /// </summary>
    long WaitFor(int row) => anna.Ask(new rq_item_sale_data()).OfType<rs_item_sale_data_list>()
        .SelectMany(static page => page.shopIndex.Zip(page.remainPeriodTime)).First(offer => offer.First == row).Second;

    TestGame Connect((List<sbyte> Public, List<sbyte> Private) ids)
    {
        TestGame game = Connect();
        game.SignInWith(ids);
        return game;
    }

    int Transaction { get; set; }

    /// <summary>Pays like the store on the player's machine, and returns the receipt.</summary>
    rq_confirm_inapp_google Pay(int row)
    {
        rs_open_transaction opened = anna.Ask<rs_open_transaction>(new rq_purchase_item { index = row });
        string key = anna.Ask<rs_inappcode>(new rq_inappcode()).inappcode;
        Transaction = opened.tranid;
        string receipt = $$"""{"orderId":"1","tranid":{{opened.tranid}},"productId":"{{opened.marketpid}}"}""";
        // The signature covers the exact bytes of the receipt, so the text has to be sent just as
        // it was signed.
        string signature = Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(receipt)));
        return new() { market = 1, marketpid = "", receipt = receipt, signature = signature };
    }
}
