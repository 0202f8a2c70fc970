/*
 * Sends mails through server commands, opens them on the client's mail screen and compares what
 * was named there with what the account gained. OpenMenu calls Begin, which notes what is owned
 * and subscribes to the events that open cards. From then on Read gathers the texts of toasts and
 * Add the amounts on cards, while SeeAll closes the cards until none is left. Difference then
 * holds both against a new snapshot. This record is static, and each OpenMenu starts it afresh.
 * Other tests cut the wire midway or watch how the open list behaves.
 */
using System.Text.RegularExpressions;
using Felthaven.Game.Mail;
using Felthaven.Server.Mail;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Everything that comes by mail is named on the screen once, and is in the account afterwards.</summary>
public sealed partial class MailTests : TogetherTest
{
    /// <summary>
    /// Arguments for the server's mail command: kind, index and, except for the cue, an amount. The
    /// test below relies on there being 14 of them.
    /// </summary>
    static readonly string[] oneOfEach =
    [
        "money 1 500", "money 2 20", "money 3 7", "money 5 3", "money 10 30", "money 11 2", "money 12 4", "money 13 1",
        "money 14 5", "cue 1302", "cuepiece 5302 3", "material 2001 5", "material 2100 2", "character 3104 2",
    ];

    /// <summary>
    /// Toasts that have been read, kept as objects because two of them may have the same text.
    /// Begin doesn't clear this, so a toast left over from an earlier round isn't read again.
    /// </summary>
    static readonly HashSet<PostReceiveToast> seenTexts = [];
    static readonly List<string> texts = [];
    /// <summary>
    /// What she owned when the menu was opened, and the amounts named on cards since then, both by
    /// the name shown on the screen.
    /// </summary>
    static Dictionary<string, long> before = [], cards = [];

    [Theory, InlineData(false), InlineData(true)]
    public void A_player_gets_exactly_what_the_mail_screens_show(bool atOnce)
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // Empties the mailbox first, or the exact counts below would not hold.
        Server.RunCommand($"endmail {account}");
        foreach (string gift in oneOfEach) Server.RunCommand($"mail {account} {gift}");
        for (int i = 0; i < 50; i++) Server.RunCommand($"mail {account} money 1 10");
        Server.RunCommand($"coupon {account} 181001");
        OpenMenu(anna);
        // 14 different gifts, 50 small mails and one coupon make 65.
        Soon(() => Assert.Equal(65, anna.Ask(static () => Model.Waiting)));

        if (atOnce)
        {
            // Answers now take longer than the 0.1 seconds between the presses, so the second
            // press falls while the first request is still under way. It must not claim that only
            // boxes are left.
            WireOf(anna).Delay = 0.3;
            for (int press = 0; press < 2; press++)
            {
                anna.Do(static () => Seat.Press(Say.CollectAll));
                Run(0.1);
            }

            Assert.False(anna.Ask(Seat.Reads, Say.OnlyBoxesAreLeftPleaseOpen));
            Run(1);
            WireOf(anna).Delay = 0;
            SeeAll(anna);
            // All gold is summed up in the first text: 500 from the list of gifts and 50 times 10
            // make 1 000.
            Assert.Contains("1 000", anna.Ask(static () => string.Join('|', texts)).Split('|')[0]);
            // The box from the coupon is left, as collecting all doesn't open it. The loop below
            // does.
            Assert.Equal(1, anna.Ask(static () => Model.Waiting));
        }

        for (int left = anna.Ask(static () => Model.Waiting); left > 0; left--)
        {
            // The second press gets nothing.
            for (int i = 0; i < 2; i++) anna.Do(OpenNext);
            // Read is called at each look because toasts vanish by themselves. It never holds up
            // the condition, as it returns true.
            Until("one is open", () => anna.Ask(Read) && anna.Ask(static () => Model.Waiting) == left - 1);
            // Down to 20 the cards are closed only at every tenth mail, so that they pile up in
            // between; after that they are closed each time.
            if (left % 10 == 0 || left < 20) SeeAll(anna);
        }

        SeeAll(anna);
        Assert.Equal("", anna.Ask(Difference));
        // Club points aren't part of Owned, so Difference can't check them. The 30 come from
        // "money 10 30".
        Assert.Contains(
            "30",
            anna.Ask(static () => texts.Find(static text => text.Contains(Texts.Get(Say.ClubPoints), StringComparison.Ordinal)) ?? ""));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(1);
        Assert.Equal(0, anna.Ask(static () => NetData.Instant.PostCount));
    }

    /// <summary>
    /// Breaks the connection after 0, 1, 2 and more messages of the answer, one round for each,
    /// until a round has heard the whole answer. Whatever the moment, she must end up with each
    /// gift once and an empty mailbox.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void No_mail_is_lost_whenever_the_connection_breaks(bool isBox)
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // The length of the answer is unknown at first, so there is no limit until a round finds
        // it.
        for (int heard = 0, most = int.MaxValue; heard <= most; heard++)
        {
            Server.RunCommand($"endmail {account}");
            foreach (string gift in isBox ? ["coupon"] : new[] { "money 1 500", "money 2 20", "material 2100 2", "cuepiece 5302 3" })
                Server.RunCommand(isBox ? $"coupon {account} 181001" : $"mail {account} {gift}");
            OpenMenu(anna);
            int came = 0;
            // The listener acts only when a message arrives, so a round that should hear nothing
            // has to start mute.
            WireOf(anna).IsMute = heard == 0;
            WireOf(anna).Listener = _ => WireOf(anna).IsMute = ++came == heard;
            if (isBox) anna.Do(OpenNext);
            else anna.Do(static () => Seat.Press(Say.CollectAll));
            Run(0.1);
            // Still not mute means that fewer messages came than the round allowed. With an answer
            // of 3 messages, round 3 falls mute at the last one; round 4 hears all, sets the limit
            // to 3 and is the final round.
            if (!WireOf(anna).IsMute) most = came;
            // The listener goes first: otherwise the messages of the new connection would be
            // counted and could mute the wire again.
            WireOf(anna).Listener = null;
            WireOf(anna).Cut();
            WireOf(anna).IsMute = false;
            Until("she is asked to connect again", () => anna.Ask(static () => Read() && BackButtonManager.Instant.GlobalPopups.Count > 0));
            Run(0.5);
            // The button of the box itself: a card below it may have an OK as well.
            anna.Do(static () => Seat.Hand.PressAt(Hand.OnScreen(BackButtonManager.Instant.GlobalPopups[^1].ConfirmButton)));
            Until("she is back", () => anna.Ask(static () => Read() && Seat.IsPlaying()), 30);
            Run(1);
            SeeAll(anna);
            // The number of messages tells at which point of the answer a gift was lost or
            // doubled.
            Assert.True(anna.Ask(Difference) == "", $"After {heard} messages: {anna.Ask(Difference)}");
            anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Run(1);
            Assert.Equal(0, anna.Ask(static () => NetData.Instant.PostCount));
        }
    }

    /// <summary>
    /// The client gets an error in place of the answer to its request. It must then let go of that
    /// request, or the second press would do nothing.
    /// </summary>
    [Fact]
    public void Mails_that_the_server_has_failed_to_open_can_be_opened_again()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"endmail {account}");
        Server.RunCommand($"mail {account} money 1 500");
        OpenMenu(anna);
        Server.RunCommand($"jammail {account} 1");
        Server.RunCommand($"withhold {account} rs_read_post_list");
        anna.Do(static () => Seat.Press(Say.CollectAll));
        Run(1);
        // The error names the request that failed, by which the client can tell that its mails are
        // not on their way.
        Server.RunCommand($"tell {account} rs_error cmd={(int)ERROR_CMD.ERROR_UNKNOWN_ERROR} param={(int)PROTOCOL.RQ_READ_POST_LIST}");
        Server.RunCommand($"withhold {account} none");
        Run(1);
        anna.Do(static () => Seat.Press(Say.CollectAll));
        Until("she has collected all", () => anna.Ask(static () => Model.Waiting) == 0, 3);
    }

    [Fact]
    public void New_mail_appears_in_the_open_list_at_once()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"endmail {account}");
        OpenMenu(anna);
        // Proves that the list was open and empty before the mail was sent.
        Assert.True(anna.Ask(Seat.Reads, Say.NoMailRightNow));
        Server.RunCommand($"mail {account} money 1 500");
        Until("she can collect it", () => anna.Ask(static () => Seat.Hand.Find(Texts.Get(Say.Collect)) != null), seconds: 1);
    }

    /// <summary>Otherwise players would collect a different mail from the one they aimed at.</summary>
    [Fact]
    public void New_mail_doesnt_move_older_mail_under_the_mouse()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // Each mail has an amount of its own, from 101 to 130, so that a row can be found by its
        // text.
        for (int gold = 101; gold <= 130; gold++) Server.RunCommand($"mail {account} money 1 {gold}");
        OpenMenu(anna);
        // Scrolls the list away from its top, where new mail would rightly push the rows down.
        anna.Do(static () => Seat.Hand.Drag(new Vector2(400, 200), new Vector2(400, 500), seconds: 1));
        Run(2);
        (float before, int listed) = (anna.Ask(Height), anna.Ask(static () => Model.PostData.Count));
        Server.RunCommand($"mail {account} money 1 99");
        Until("it is listed", () => anna.Ask(static () => Model.PostData.Count) > listed);
        // Since nothing has moved, the next press counts.
        Assert.False(anna.Ask(static () => Pointer.IgnoresPressesOn(Seat.Hand.Find(Texts.Get(Say.Collect))!.Object)));
        Run(0.5);
        // The row with 125 stands where it did, although one was added above it.
        Assert.Equal(before, anna.Ask(Height), tolerance: 1f);

        // A list that stands almost at its top shows new mail at once, too: the wheel rarely stops exactly there.
        anna.Do(
            static () => Stage.FindAll<ScrollView>()
                .Single(static view => view.ActiveAndEnabled && view.Content.Height > 3000f).Progress = new Vector2(0f, 0.002f));
        Run(0.1);
        // The place of the newest row. The next mail has to appear exactly there.
        float top = anna.Ask(HeightOf, "x99");
        Server.RunCommand($"mail {account} money 1 98");
        // One more than before, since the mail with 99 has already been added to the first count.
        Until("it is listed", () => anna.Ask(static () => Model.PostData.Count) > listed + 1);
        Run(0.5);
        Assert.Equal(top, anna.Ask(HeightOf, "x98"), tolerance: 1f);

        static float Height() => HeightOf("x125");

        // Throws if no active label has the text, so the row must be within the part of the list
        // that is built. "x99" and "x98" fit no other row, as the older amounts start with 1.
        static float HeightOf(string amount) => Hand.OnScreen(Stage.FindAll<Label>()
            .First(label => label.ActiveAndEnabled && label.Writing.PlainText.Contains(amount, StringComparison.Ordinal)).Object).Y;
    }

    [Fact]
    public void Old_mail_leaves_the_open_list_when_it_expires_and_collected_mail_stays_without_further_requests()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"endmail {account}");
        for (int mail = 0; mail < 2; mail++) Server.RunCommand($"mail {account} money 1 500");
        // The ends are set on the server before the menu asks for the list, so that the client
        // learns of them with it. Both pass well within the 60 seconds below.
        Server.Do(context =>
        {
            List<Letter> letters = context.PlayerOf(account).Get<Mailbox>().All;
            (letters[^2].Ends, letters[^1].Ends) = (context.Seconds + 5, context.Seconds + 12);
        });
        OpenMenu(anna);
        anna.Do(static () => Model.Open(Model.PostData[^1]));
        // Counts the lists that arrive after the menu has opened. A client that kept asking
        // because of the collected mail, whose time is up as well, would receive more than two in
        // a minute.
        int lists = 0;
        WireOf(anna).Listener = message => lists += message is rs_post_list_end ? 1 : 0;
        Run(60);
        // Exactly one mail is left, and it is the collected one.
        Assert.True(anna.Ask(static () => Model.PostData is [{ Received: true }]));
        Assert.Equal(2, lists);
    }

    static ReceivePostMenuModel Model => ReceivePostMenuModel.Instant;

    /// <summary>
    /// Begin has to come first, so that the snapshot is older than any mail opened here.
    /// </summary>
    void OpenMenu(Client anna)
    {
        anna.Do(Begin);
        anna.Do(static () => ReferenceManager.ShowReceivePostMenu());
        Run(1);
    }

    /// <summary>Closes card after card, each with one press, until nothing is left to be seen.</summary>
    void SeeAll(Client anna) => Until("all has been seen", () =>
    {
        anna.Do(Look);
        return anna.Ask(static () => Model.Names.Count + Model.Cards.Count + BackButtonManager.Instant.ActivePopups.Count == 0);
    }, 120);

    /// <summary>
    /// Does nothing when every mail has been received, so a press too many is harmless to the loops
    /// that call it.
    /// </summary>
    static void OpenNext()
    {
        if (Model.PostData.FirstOrDefault(static mail => !mail.Received) is { } mail) Model.Open(mail);
    }

    static void Look()
    {
        Read();
        // Only while a card is open: with none left, Escape would close the mail menu itself.
        if (BackButtonManager.Instant.ActivePopups.Count > 0) Seat.Hand.Hit(Key.Escape);
    }

    /// <summary>Records the texts of new toasts, which vanish by themselves. Always returns true.</summary>
    static bool Read()
    {
        foreach (PostReceiveToast toast in Stage.FindAll<PostReceiveToast>())
        {
            if (seenTexts.Add(toast)) texts.Add(toast.Object.GetAllInChildren<Label>()[0].Text);
        }

        return true;
    }

    /// <summary>
    /// Starts a new record. Each handler is removed before it is added, because the menu is opened
    /// many times in one test and a double subscription would count cards twice.
    /// </summary>
    static void Begin()
    {
        (before, cards) = (Owned(), []);
        texts.Clear();
        ReferenceManager.OpenObtainCashFXPopup -= Diamonds;
        ReferenceManager.OpenObtainCashFXPopup += Diamonds;
        ReferenceManager.OpenObtainCrystalPopup -= Crystals;
        ReferenceManager.OpenObtainCrystalPopup += Crystals;
        ReferenceManager.OpenObtainSlotCoinPopup -= SlotCoins;
        ReferenceManager.OpenObtainSlotCoinPopup += SlotCoins;
        ReferenceManager.OpenObtainRareMaterialRewardPopup -= Material;
        ReferenceManager.OpenObtainRareMaterialRewardPopup += Material;
        ReferenceManager.ReceivePostCue -= Cue;
        ReferenceManager.ReceivePostCue += Cue;
        ReferenceManager.PostGachaData -= Drawn;
        ReferenceManager.PostGachaData += Drawn;
    }

    static void Diamonds(string _) => Add(Texts.Get(Say.Diamonds), ObtainCashFullPopupModel.Instant.CashAmount);

    static void Crystals(string _, Action? then) => Add(Texts.Get(Say.CrystalsAsMoney), ObtainCashFullPopupModel.Instant.CashAmount);

    static void SlotCoins(string _, ReceiveItemType coin, Action? then) => Add(NameOf(coin), ObtainCashFullPopupModel.Instant.CashAmount);

    static void Material(string _, BS_MATERIAL material, int amount, Action? then) => Add(Texts.Get($"{material.Material_Name}"), amount);

    /// <summary>
    /// Uses the same key as Owned, which counts cues by their index and not by name.
    /// </summary>
    static void Cue(int index, int grade) => Add($"cue {index}", 1);

    static void Drawn() => ObtainItemsFullPopupModel.Instant.GachaItems.ForEach(static item =>
        Add(NameOf(TableUtil.Find<BS_CUE_PIECE>(item.Index)!), item.Value));

    /// <summary>
    /// Sums up by name, as several cards may show the same thing.
    /// </summary>
    static void Add(string thing, long amount)
    {
        // Without a lobby no card is shown.
        if (UIControllerManager.Instant is { isReady: true }) cards[thing] = cards.GetValueOrDefault(thing) + amount;
    }

    /// <summary>
    /// Lists each thing whose growth differs from what was named; empty if all agree. It looks only
    /// at what is owned now or was on a card, so a thing named in a toast alone, such as club
    /// points, isn't compared.
    /// </summary>
    static string Difference()
    {
        Dictionary<string, long> now = Owned();
        return string.Join(", ", now.Keys.Union(cards.Keys)
            .Select(thing => (thing, Got: now.GetValueOrDefault(thing) - before.GetValueOrDefault(thing), Named: Named(thing)))
            .Where(static one => one.Got != one.Named).Select(static one => $"{one.thing}: {one.Got} but {one.Named}"));
    }

    /// <summary>Rare materials have both a text and a card when many mails are opened at once.</summary>
    static long Named(string thing)
    {
        // The space before the name keeps it from matching the end of a longer word. The amount is
        // the first number in the text: "1 000" loses its space and is read as 1000. A text
        // without a number makes Parse throw.
        long inTexts = texts.Where(text => text.Contains($" {thing}", StringComparison.Ordinal))
            .Sum(static text => long.Parse(Amount().Match(text).Value.Replace(" ", "")));
        long onCards = cards.GetValueOrDefault(thing);
        // Text and card of a material speak of the same pieces: with 2 on each, the sum would be
        // 4, the larger one is 2. Other things are named in one place or the other, so there both
        // are added.
        return TableUtil.All<BS_MATERIAL>().Any(row => Texts.Get($"{row.Material_Name}") == thing)
            ? Math.Max(inTexts, onCards)
            : inTexts + onCards;
    }

    /// <summary>
    /// Keys are the names shown on the screen, not indexes, because toasts offer nothing else to
    /// compare with.
    /// </summary>
    static Dictionary<string, long> Owned()
    {
        ProfileMoney money = NetData.Instant.AccountProfile.money;
        Dictionary<string, long> all = new()
        {
            [$"{Texts.Get(Say.GoldWon)}"] = money.Coin,
            [$"{Texts.Get(Say.WinCoins)}"] = money.PVPCoin,
            [Texts.Get(Say.Diamonds)] = money.Cash,
            [Texts.Get(Say.CrystalsAsMoney)] = money.Crystal,
        };
        // Relies on the coins lying in the order of the enum, from bronze on: position 1 is
        // silver, 2 rose gold and 3 platinum.
        for (int i = 0; i < money.SlotCoin.Count; i++) all[NameOf(ReceiveItemType.SLOTBRONZE + i)] = money.SlotCoin[i];
        foreach (MaterialData material in InventoryModel.MyMaterialsIndex.Values)
            all[Texts.Get($"{TableUtil.Find<BS_MATERIAL>(material.Index)!.Material_Name}")] = material.Count;
        foreach (CuePieceData pieces in CueModel.MyCuePiecesSerial.Values) all[NameOf(pieces.Table)] = pieces.CurrAmount;
        // She may own several cues with the same index, so they are counted and not overwritten.
        foreach (CueData cue in CueModel.MyCueData.Values) all[$"cue {cue.Index}"] = all.GetValueOrDefault($"cue {cue.Index}") + 1;
        return all;
    }

    static string NameOf(ReceiveItemType slotCoin) => Texts.Get(slotCoin switch
    {
        ReceiveItemType.SLOTBRONZE => Say.BronzeCoins,
        ReceiveItemType.SLOTSILVER => Say.SilverCoins,
        ReceiveItemType.SLOTROSEGOLD => Say.RoseGoldCoins,
        _ => Say.PlatinumCoins,
    });

    /// <summary>
    /// Builds a passing piece only for its Name, so that a row from the table gets the same key as
    /// the pieces in Owned.
    /// </summary>
    static string NameOf(BS_CUE_PIECE row) => new CuePieceData { Serial = 0, Table = row }.Name;

    /// <summary>
    /// Takes the spaces between groups of digits along, and one after the number too; Named removes
    /// them before it parses.
    /// </summary>
    [GeneratedRegex("[0-9][0-9 ]*")] private static partial Regex Amount();
}
