/*
 * Buys in the client and checks balances, goods and the store's receipt while restarts, lost
 * answers and repeated clicks come in between. EnterWithStore opens the store on the server, puts
 * the test store into the client and then lets SeeLobby load the tables and products. StartAgain
 * repeats the client's part of this after each restart. The small static methods run inside the
 * client through Do and Ask, where they read or change that client's own state.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Players get what they have paid for, and pay once, whatever happens in between.</summary>
public sealed class PurchaseTests : TogetherTest
{
    /// <summary>
    /// Rows of the shop, not indices of the goods: row 201102 brings the cue with index 1102.
    /// </summary>
    const int Ash = 201102, Diamonds = 120002, Gold = 130002;

    [Fact]
    public void A_game_that_was_killed_after_paying_gets_its_goods_at_the_next_start_and_once()
    {
        Client anna = EnterWithStore();
        anna.Do(Buy, Diamonds);
        Until("the store has been paid", () => anna.Ask(HasReceipt), seconds: 2);
        // The receipt exists but the balance is still 30, so the restart falls between payment and
        // delivery.
        Assert.Equal(30, anna.Ask(OwnDiamonds));

        StartAgain(anna);
        Until("the goods are there", () => anna.Ask(OwnDiamonds) == 130, seconds: 3);
        Until("the store forgets it", () => !anna.Ask(HasReceipt), seconds: 1);
        // With the receipt gone, another start must leave the balance at 130 and not add a second
        // 100.
        StartAgain(anna);
        Run(1);
        Assert.Equal((130, true), (anna.Ask(OwnDiamonds), anna.Ask(Seat.IsPlaying)));
    }

    [Fact]
    public void A_purchase_whose_answer_never_came_is_paid_only_once()
    {
        Client anna = Enter("Anna");
        SeeLobby(anna);
        Server.RunCommand($"level {anna.Ask(Seat.Account)} 2");
        // Both requests are made while the wire is mute, and the restart follows at once, so the
        // result has to come from the server in the new session.
        WireOf(anna).IsMute = true;
        anna.Do(Buy, Ash);
        anna.Do(Buy, Ash);
        Run(0.2);
        WireOf(anna).IsMute = false;
        StartAgain(anna);
        // Coins and cues are checked together, because a second payment could go unnoticed if only
        // the cue were counted.
        Assert.Equal((2100L, 1), (anna.Ask(static () => NetData.Instant.AccountProfile.money.Coin), anna.Ask(Ashes)));

        static int Ashes() => CueModel.MyCueData.Values.Count(static cue => cue.Index == 1102);
    }

    [Fact]
    public void A_double_click_pays_once()
    {
        Client anna = EnterWithStore();
        anna.Do(static () => ReferenceManager.ShowCoinShopPopup());
        Run(0.5);
        // The place is taken once and pressed three times, so later clicks fall on the same point
        // whatever is there by then.
        Vector2 price = anna.Ask(static () => Hand.OnScreen(Seat.Hand.Find($"Buy {Gold}")!));
        anna.Do(Press, price);
        Until("the goods are there", () => anna.Ask(OwnGold) == 15000, seconds: 3);
        anna.Do(Press, price);
        Run(1.5);
        Assert.Equal(15000, anna.Ask(OwnGold));
        // The same place has to work again after the pause: from 15000 to 27000 is exactly one
        // more purchase of 12000.
        anna.Do(Press, price);
        Until("more can be bought", () => anna.Ask(OwnGold) == 27000, seconds: 3);

        static long OwnGold() => NetData.Instant.AccountProfile.money.Coin;

        static void Press(Vector2 place) => Seat.Hand.PressAt(place);
    }

    [Fact]
    public void Prices_in_another_currency_show_the_discount_in_percent()
    {
        Client anna = EnterWithStore();
        Assert.False(SeesMark());
        anna.Do(static () => ShopProducts.Instant.SetInAppItemDetailData("felthaven.130001", "4,99 €"));
        Assert.True(SeesMark());

        // Opens the popup anew for each look, so that it is built with the current price, and
        // closes it afterwards. The mark has a minus sign, not a hyphen; that the second look
        // finds it shows that the first one searched for the right words.
        bool SeesMark()
        {
            anna.Do(static () => ReferenceManager.ShowCoinShopPopup());
            Run(0.5);
            bool seen = anna.Ask(Seat.ReadsWords, "−50%");
            anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Run(1);
            return seen;
        }
    }

    [Fact]
    public void A_bought_offer_stays_open_for_a_moment_and_then_leads_back_to_the_shop()
    {
        Client anna = EnterWithStore();
        Assert.True(anna.Ask(static () => GoodsSaleManager.isEventPackageAvailable));
        anna.Do(static () => ReferenceManager.ShowShopDetailPopup());
        Run(1);
        anna.Do(static () => Seat.Hand.Press("card_offers"));
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Buy"));
        Until("it is paid", () => anna.Ask(OwnDiamonds) == 530, seconds: 1);
        // A second click must not fall on the shop behind the page.
        Assert.False(anna.Ask(SeesShop));
        Until("the shop is back", () => anna.Ask(SeesShop), seconds: 2);
        Assert.Equal(530, anna.Ask(OwnDiamonds));

        // The button that led to the offer stands for the shop, as it can't be found while the
        // offer's page is open.
        static bool SeesShop() => Seat.Hand.Find("card_offers") != null;
    }

    Client EnterWithStore()
    {
        Server.RunCommand("openstore on");
        Client anna = Enter("Anna");
        anna.Do(OpenStore);
        SeeLobby(anna);
        return anna;
    }

    /// <summary>
    /// Steps in at the splash scene to load the tables and then the products, since Buy needs them
    /// as soon as the lobby is reached.
    /// </summary>
    void SeeLobby(Client client)
    {
        Until("the game is set up", () => client.Ask(Seat.Scene) == "SplashScene");
        client.Do(Seat.LoadTables);
        client.Do(static () => ShopProducts.Instant.Initialize());
        Until("the player is in the lobby", () => client.Ask(Seat.Scene) == "LobbyScene2" && client.Ask(Seat.IsPlaying), seconds: 20);
        // The offers open after the daily gifts, and would cover what a test opens before.
        Run(1);
    }

    /// <summary>
    /// Cuts the wire first, so that nothing more reaches the old session, and installs the test
    /// store again before the products are set up.
    /// </summary>
    void StartAgain(Client client)
    {
        WireOf(client).Cut();
        client.Do(Seat.StartAgain);
        client.Do(OpenStore);
        SeeLobby(client);
    }

    /// <summary>
    /// The row must be known to ShopProducts after Initialize, as a null from GetData would throw
    /// here.
    /// </summary>
    static void Buy(int row) => ShopProducts.Instant.GetData(row)!.SendPurchasePacket();

    static void OpenStore() => TestStoreHost.TakeOver();

    /// <summary>
    /// A missing entry reads as empty too, so both mean that no purchase is waiting.
    /// </summary>
    static bool HasReceipt() => Stage.Secrets.Get("test store purchases", "") != "";

    static int OwnDiamonds() => (int)NetData.Instant.AccountProfile.money.Cash;
}
