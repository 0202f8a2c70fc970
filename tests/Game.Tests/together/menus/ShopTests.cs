/*
 * Drives a client through the shop menus against a running server and compares the buttons, the
 * questions and the purse with each other. Server.RunCommand sets up the account, Do and Ask run
 * code in the client, and Run or Until lets time pass, so that what was pressed or sent can take
 * effect before the next check. The helpers meet in the shop row number: ForSale reads it from the
 * names of the "Buy" buttons, Button finds the button again by it, and Purse looks up which money
 * the row costs. EnterShop gives the account plenty of every money; tests that depend on what the
 * account starts with use EnterLobby instead.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A player goes through the shop with money in her purse.</summary>
public sealed class ShopTests : TogetherTest
{
    /// <summary>
    /// Constants, because the static lambdas handed to Do and Ask can name a constant but can't
    /// capture a local variable.
    /// </summary>
    const string Ok = Say.Ok, Collect = Say.Collect;

    [Fact]
    public void A_free_gift_that_arrives_late_doesnt_open_the_shops_chest()
    {
        const int ShopChest = 8001;
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"box {anna.Ask(Seat.Account)} {ShopChest} 1");
        Run(1);
        // Only 0.1 passes between the two presses, less than this delay of 0.5, so what "Gifts"
        // has set off is still under way when "Shop" is pressed.
        WireOf(anna).Delay = 0.5;
        anna.Do(static () => Seat.Hand.Press("Gifts"));
        Run(0.1);
        anna.Do(static () => Seat.Hand.Press("Shop"));
        Run(3);
        // Counts only the entries with this name, so other requests don't matter. A second
        // rq_open_box would mean that the shop had opened its chest as well.
        Assert.Single(WireOf(anna).Asked, nameof(rq_open_box));
    }

    [Fact]
    public void Everything_costs_what_its_button_and_the_question_say()
    {
        Client anna = EnterShop();
        Server.RunCommand("sellmaterials on");
        anna.Do(static () => NetworkSession.Instant.On_rq_item_sale_data());
        Run(1);
        int bought = BuyAll(anna, Say.Common, Say.Rare, Say.Epic, Say.Legend, Say.Messages, Say.Chips);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => ReferenceManager.ShowPvPShopMenu());
        Run(1);
        bought += BuyAll(anna, Say.CuePieces, Say.Today);
        // Without this check the test would pass if the pages were empty: ForSale would return "",
        // BuyAll would loop over nothing and no price would be compared.
        Assert.True(bought > 55, $"Only {bought} things were bought.");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_asks_for_more_messages_in_practice_comes_to_their_shop_afterwards(bool isPlayedOut)
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.Practise);
        Until("the table is there", () => anna.Ask(Seat.CanStrike), seconds: 30);
        anna.Do(static () => Seat.Hand.Press("Chat"));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("More messages"));
        Run(0.5);
        anna.Do(Seat.Press, Say.OkInMatch);
        // The two ways out of the match: a normal result with the first player, or the confirmed
        // question about quitting. The wish for the shop has to survive both.
        if (isPlayedOut) anna.Do(static () => InGameUI.Instant!.ShowGameNormalResult(true, reason: 1, MatchHelper.GetPlayer(0)));
        else anna.Do(static () => PauseUI.Instant!.OnQuitPopupOk());
        Until("the shop is open", () => anna.Ask(static () => UIControllerManager.Find("Shop") is { IsActive: true }), seconds: 20);
        Run(1);
        anna.Do(Seat.GoBack);
        Until("she is home", () => anna.Ask(Seat.IsHome));
    }

    /// <summary>
    /// Buys each row on each of the given tabs once and returns how many were bought. The page with
    /// these tabs must be open already, and the account must be able to pay for everything, since a
    /// shortage isn't handled here.
    /// </summary>
    int BuyAll(Client anna, params string[] tabs)
    {
        int bought = 0;
        foreach (string tab in tabs)
        {
            anna.Do(static tab => Seat.Press(tab), tab);
            Run(0.5);
            // The rows are read once per tab, before the first purchase. Each of them must still
            // have an active button when its turn comes, or Button throws.
            foreach (int row in anna.Ask(ForSale).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse))
            {
                anna.Do(ShowRow, row);
                Run(0.2);
                // Price and purse are read before the press, as the purchase may change both and
                // the check below needs the old values.
                string price = anna.Ask(PriceOf, row);
                long before = anna.Ask(Purse, row);
                anna.Do(static row => Seat.Hand.Press($"Buy {row}"), row);
                Run(0.5);
                // Goods whose text isn't a number count as 0. For them no question is expected, so
                // no Ok is pressed and the purse must stay as it was.
                if (Amount(price) > 0)
                {
                    Assert.True(anna.Ask(Seat.ReadsWords, price), $"The question for {row} names another price than {price}.");
                    anna.Do(static () => Seat.Press(Ok));
                }

                Until($"{row} is paid", () => anna.Ask(static () => !PopupManager.Instant.InputBlocked));
                Run(1.5);
                bought++;
                // The row is in both tuples only so that a failure names it. With a price of "1
                // 200" and 9000000 in the purse, 8998800 must be left.
                Assert.Equal((row, before - Amount(price)), (row, anna.Ask(Purse, row)));
                // Not every purchase shows this button. Where it does, it is pressed before the
                // next row gets its turn.
                if (!anna.Ask(static () => Seat.Hand.Find(Texts.Get(Collect)) != null)) continue;
                anna.Do(static () => Seat.Press(Collect));
                Run(0.5);
            }
        }

        return bought;
    }

    [Fact]
    public void Nothing_is_paid_when_a_coin_is_missing_or_the_server_refuses_and_pressing_twice_buys_once()
    {
        const int Row = 201102;
        Client anna = EnterShop();
        long price = Amount(anna.Ask(PriceOf, Row));
        long account = anna.Ask(Seat.Account), owned = anna.Ask(Purse, Row);
        // The command adds to what is there, so the amount may be negative: at a price of 500 with
        // 9000000 owned it is -8999501, which leaves 499, one coin too few.
        Server.RunCommand($"money {account} gold {price - 1 - owned}");
        Run(0.5);
        Buy(anna, Row);
        Assert.True(anna.Ask(static () => Seat.Reads(Say.GoldIsShort)));
        Assert.Equal(price - 1, anna.Ask(Purse, Row));
        // Leaves the shop for gold, which the game has opened.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);

        // One coin short plus price + 1 makes exactly twice the price. The refused purchase must
        // leave all of it, and the one after that must take the price once, not twice.
        Server.RunCommand($"money {account} gold {price + 1}");
        Server.RunCommand("refusepurchase 65");
        Run(3);
        Buy(anna, Row);
        anna.Do(static () => Seat.Press(Ok));
        Run(2);
        Assert.Equal(2 * price, anna.Ask(Purse, Row));

        Buy(anna, Row);
        // Both presses are in one Do with no Run between them, so the second follows at once. It
        // is skipped if the first has already removed the button.
        anna.Do(static () =>
        {
            Seat.Press(Ok);
            if (Seat.Hand.Find(Texts.Get(Ok)) != null) Seat.Press(Ok);
        });
        Run(2);
        Assert.Equal(price, anna.Ask(Purse, Row));
        Assert.True(anna.Ask(static () => Seat.Reads(Collect)));
    }

    [Fact]
    public void The_days_goods_can_be_renewed_for_diamonds()
    {
        const string Today = Say.Today;
        // EnterShop would add 90000 diamonds, and the 20 expected at the end holds only for the
        // diamonds the account has on entering.
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowPvPShopMenu());
        Run(1);
        anna.Do(static () => Seat.Press(Today));
        Run(0.5);
        string before = anna.Ask(ForSale);
        anna.Do(static () => Seat.Hand.Press("Renew"));
        Run(0.5);
        anna.Do(static () => Seat.Press(Ok));
        // The list must be filled as well as different, since an empty page would also differ from
        // the former one.
        Until("others are there", () => anna.Ask(ForSale) is { Length: > 0 } now && now != before, seconds: 2);
        Assert.Equal(20, anna.Ask(static () => NetData.Instant.AccountProfile.money.Cash));
    }

    [Fact]
    public void A_player_who_buys_pieces_of_a_cue_reads_how_many_they_are_and_how_many_make_the_cue()
    {
        const int HarbourLight = 150002;
        Client anna = EnterShop();
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => ReferenceManager.ShowPvPShopMenu());
        Run(1);
        Buy(anna, HarbourLight);
        // The pack holds 2 pieces and the account has none yet, hence 2/20 after the purchase.
        Assert.True(anna.Ask(Seat.ReadsWords, "Buy 2 pieces of Harbour Light?"));
        anna.Do(static () => Seat.Press(Ok));
        Until("the number shows", () => anna.Ask(Seat.ReadsWords, "Harbour Light: 2/20 pieces"), seconds: 2);
    }

    [Theory, InlineData(Say.CuePieces), InlineData(Say.Today)]
    public void The_last_missing_piece_makes_the_cue_and_then_no_more_are_sold(string tab)
    {
        Client anna = EnterShop();
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => ReferenceManager.ShowPvPShopMenu());
        Run(1);
        anna.Do(static tab => Seat.Press(tab), tab);
        Run(0.5);
        // Takes the first pack of pieces on the open page, whichever cue it belongs to, so the
        // test doesn't depend on which goods the day brings.
        int pack = anna.Ask(static () =>
            ForSale().Split(' ').Select(int.Parse).First(static row => Row(row).shop_Type == BS_DATA.ESHOP_SHOP_TYPE.CUE_PIECE));
        // For a cue of 20 pieces this gives 19, so a single pack completes it. The button must be
        // usable just before that and no longer afterwards.
        int piece = anna.Ask(static pack => Row(pack).shop_CuePieceIndex, pack),
            allButOne = anna.Ask(static pack => PiecesOf(pack).piece_Count - 1, pack);
        Server.RunCommand($"piece {anna.Ask(Seat.Account)} {piece} {allButOne}");
        Run(0.5);
        Assert.True(anna.Ask(static pack => Button(pack).Usable, pack));
        Buy(anna, pack);
        anna.Do(static () => Seat.Press(Ok));
        Until(
            "the cue is hers",
            () => anna.Ask(static pack => CueModel.isOwnedFromCueIndex(PiecesOf(pack).piece_CueIndex), pack),
            seconds: 2);
        Run(0.5);
        Assert.False(anna.Ask(static pack => Button(pack).Usable, pack));

        static BS_SHOPTABLE Row(int pack) => TableUtil.Find<BS_SHOPTABLE>(pack)!;

        // Goes from the shop row to its piece index and from there to the record that knows the
        // cue and the number of pieces it needs.
        static BS_CUE_PIECE PiecesOf(int pack) => TableUtil.Find<BS_CUE_PIECE>(Row(pack).shop_CuePieceIndex)!;
    }

    [Fact]
    public void The_days_goods_include_no_more_pieces_than_a_cue_needs()
    {
        Client anna = EnterShop();
        // Gives the pieces before the page is opened, so that its buttons are made with the full
        // count. Offer reads the product data and not the screen, which is why it can be asked
        // this early.
        Server.RunCommand($"piece {anna.Ask(Seat.Account)} {anna.Ask(Piece)} 20");
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => ReferenceManager.ShowPvPShopMenu());
        Run(1);
        anna.Do(static () => Seat.Press(Say.Today));
        Run(0.5);
        Assert.False(anna.Ask(static () => Button(Offer().index).Usable));

        static BS_SHOPTABLE Offer() => ShopProducts.Instant.GetDataList(BS_DATA.ESHOP_SHOP_GROUP.DAILY)
            .First(static product => product is { saleItemSerial: > 0, data.shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE_PIECE }).data;

        static int Piece() => Offer().shop_CuePieceIndex;
    }

    [Fact]
    public void Of_two_cues_with_one_name_the_better_one_is_taken_in_hand()
    {
        Client anna = EnterShop();
        int cue = anna.Ask(static () => ShopProducts.Instant.GetData(int.Parse(ForSale().Split(' ')[0], null))!.data.shop_CueIndex);
        // Two copies share the best grade, so the choice also has to be settled between equals:
        // Single below throws if none or more than one of them is in hand.
        foreach (int grade in new[] { 1, 3, 3 }) Server.RunCommand($"cue {anna.Ask(Seat.Account)} {cue} {grade}");
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        anna.Do(static () => ReferenceManager.ShowShopMenu());
        Run(1);
        // The shop was closed and opened again to get this button. Its name carries the index of
        // the cue, unlike "Buy", which carries the shop row.
        anna.Do(static cue => Seat.Hand.Press($"Use {cue}"), cue);
        Run(0.5);
        Assert.Equal($"{cue} 3", anna.Ask(static () =>
            CueModel.MyCueData.Values.Where(static own => CueModel.IsMyEquippedCue(own.Serial))
                .Select(static own => $"{own.Index} {own.Grade}").Single()));
        Assert.True(anna.Ask(Seat.Reads, Say.InUse));
    }

    [Fact]
    public void The_shops_free_chest_opens_at_once_and_is_gone_afterwards()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowShopDetailPopup());
        Run(1);
        anna.Do(static () => Seat.Hand.Press("card_chest"));
        Run(3);
        Assert.Equal(0, anna.Ask(static () => ChestModel.Instant.chestUnits.Count(static unit => unit.boxAmount > 0)));
        Assert.NotEqual(0, anna.Ask(static () => ChestModel.Instant.chestRewards.Count));
        Assert.False(anna.Ask(static () => GoodsSaleManager.isShopFreeChest));
    }

    [Fact]
    public void However_often_the_shops_free_chest_is_clicked_it_is_asked_for_only_once()
    {
        const float Frame = 0.02f;
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowShopDetailPopup());
        Run(1);
        for (int i = 0; i < 40; i++)
        {
            // Calls the card's handler directly, 40 times within 0.8. Once the card is gone the
            // chain ends in null and the click does nothing.
            anna.Do(static () => Seat.Hand.Find("card_chest")?.Object.GetInParents<ModeCard>()?.Clicked?.Invoke());
            Run(Frame);
        }

        Assert.Single(WireOf(anna).Asked, nameof(rq_purchase_item));
    }

    [Fact]
    public void The_shop_doesnt_open_by_itself_after_it_was_closed_before_the_free_chest_came()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowShopDetailPopup());
        Run(1);
        // The shop is closed right after the press, long before the delay is over. Run(3) then
        // lets the answer arrive, and going to "Play" and back gives a shop that was still waiting
        // to open the chance to do so.
        WireOf(anna).Delay = 1;
        anna.Do(static () => Seat.Hand.Press("card_chest"));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(3);
        anna.Do(static () => Seat.Hand.Press("Play"));
        Run(1);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(2);
        Assert.True(anna.Ask(Seat.IsHome));
    }

    [Fact]
    public void A_player_who_went_from_the_shop_to_a_table_comes_home_without_its_pop_up()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowShopDetailPopup());
        Run(1);
        anna.Do(static () => Seat.Hand.Press("card_cues"));
        Run(1);
        anna.Do(Seat.Practise);
        Until("the table is there", () => anna.Ask(Seat.CanStrike), seconds: 30);
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("she is back", () => anna.Ask(Seat.IsPlaying) && anna.Ask(static () => LobbyScene.Instant != null), seconds: 30);
        // Gives a pop-up left over from the shop time to appear before the check.
        Run(2);
        Assert.True(anna.Ask(Seat.IsHome));
    }

    /// <summary>
    /// Stops after the press on the price. Whoever calls it answers the question or reads the
    /// message that follows.
    /// </summary>
    static void Buy(Client anna, int row)
    {
        anna.Do(ShowRow, row);
        anna.Do(static row => Seat.Hand.Press($"Buy {row}"), row);
        anna.Do(static () => Seat.Hand.Run(0.5));
    }

    Client EnterShop()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // Each command gets the account in place of {0}. The Run below lets the client hear of the
        // new level and money before the shop is built.
        foreach (string command in new[]
        {
            "level {0} 60", "money {0} gold 9000000", "money {0} diamond 90000", "money {0} crystal 9000", "money {0} battlecoin 900",
        })
            Server.RunCommand(string.Format(null, command, account));
        Run(0.5);
        anna.Do(static () => ReferenceManager.ShowShopMenu());
        Run(1);
        return anna;
    }

    /// <summary>The price as a number; 0 for a free trial.</summary>
    static long Amount(string price) => long.TryParse(price.Replace(" ", ""), out long amount) ? amount : 0;

    /// <summary>Rows of all goods that can be bought on the open page.</summary>
    static string ForSale() => string.Join(' ', Stage.FindAll<MenuButton>()
        .Where(static button => button.ActiveAndEnabled && button.Name.StartsWith("Buy ", StringComparison.Ordinal))
        .Select(static button => button.Name[4..]));

    /// <summary>Scrolls until the price can be pressed.</summary>
    static void ShowRow(int row)
    {
        MenuButton button = Button(row);
        ScrollView view = button.Object.GetInParents<ScrollView>()!;
        // The way from the button to the point (640, 400). A button at (640, 900) gives (0, -500),
        // and only the directions in which the view scrolls are used. Rows near an end can't reach
        // that point, so KeepInside follows the move.
        Vector2 away = new Vector2(640f, 400f) - Hand.OnScreen(button);
        view.MoveBy(new Vector2(view.Horizontal ? away.X : 0f, view.Vertical ? away.Y : 0f));
        view.KeepInside();
    }

    static string PriceOf(int row) => Button(row).Text;

    /// <summary>
    /// Reads the client's own copy of the money that this row is paid with. Gold has no case of its
    /// own: it falls under the last one, as does every payment type not named here.
    /// </summary>
    static long Purse(int row) => ShopProducts.Instant.GetData(row)!.data.shop_PaymentType switch
    {
        BS_DATA.ESHOP_PAYMENT_TYPE.GEM => NetData.Instant.AccountProfile.money.Cash,
        BS_DATA.ESHOP_PAYMENT_TYPE.CRYSTAL => NetData.Instant.AccountProfile.money.Crystal,
        BS_DATA.ESHOP_PAYMENT_TYPE.PVPCOIN => NetData.Instant.AccountProfile.money.PVPCoin,
        _ => NetData.Instant.AccountProfile.money.Coin,
    };

    /// <summary>
    /// Compares the whole name, so row 20 doesn't find "Buy 201102". Throws if the row has no
    /// active button on the open page.
    /// </summary>
    static MenuButton Button(int row) =>
        Stage.FindAll<MenuButton>().First(button => button.ActiveAndEnabled && button.Name == $"Buy {row}");
}
