/*
 * Puts a signed-in client before the test server and checks which cues its player owns, sees and
 * plays with. Server commands hand out pieces, money or cues; the client then presses what is on
 * its screen or sends a request directly, and Run or Until lets time pass before a check. Code
 * that runs in the client is passed as static lambdas or methods, so values from the test go in as
 * arguments or constants. Newest, the highest serial owned, tells a cue that has just come from
 * the earlier ones.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Cues that are bought, borrowed or made of pieces, from the card to the player's hand.</summary>
public sealed class EquipmentTests : TogetherTest
{
    /// <summary>
    /// Must be a constant: static lambdas can't capture a variable, and the property pattern that
    /// checks the cue in use takes constants only.
    /// </summary>
    const int SaltLine = 1303;

    [Fact]
    public void Enough_pieces_become_a_cue_that_is_presented_and_can_be_used_at_once()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        // One kind reaches the 20 pieces that a cue needs, the other stays at 13, so the test sees
        // both sides of the limit.
        Server.RunCommand($"piece {account} 5303 20");
        Server.RunCommand($"piece {account} 5304 13");

        anna.Do(static () => ReferenceManager.ShowMyEquipmentMenu());
        Run(0.5);
        anna.Do(Seat.Press, Say.CuePiecesTab);
        Run(0.5);
        // The card of the 13 pieces, which aren't enough for a cue.
        anna.Do(static () => Seat.Hand.Press("875304"));
        anna.Do(static () => Seat.Hand.Press("Make 5303"));
        Until("the cue is presented", () => anna.Ask(Seat.Reads, Say.ItsYours), seconds: 2);
        Run(0.5);
        anna.Do(Seat.Press, Say.Collect);
        Run(0.5);
        // The 20 pieces have been used up, so their count must be gone, while the 13 of the other
        // kind must still be listed.
        Assert.Equal((false, true), (anna.Ask(Seat.ReadsWords, "20/20"), anna.Ask(Seat.ReadsWords, "13/20")));

        anna.Do(Seat.Press, Say.Cues);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press($"Use {SaltLine}"));
        // The pattern is false, and doesn't throw, while ThisCueData is null.
        Until("it is in use", () => anna.Ask(static () => CueModel.MyCue.ThisCueData is { Index: SaltLine, Grade: 2 }), seconds: 1);
    }

    [Fact]
    public void A_cue_in_the_hand_is_worth_what_its_card_says_whether_bought_lent_or_made_of_pieces()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        foreach (string command in new[] { "level {0} 60", "money {0} gold 9000000", "money {0} diamond 90000", "money {0} crystal 9000" })
            Server.RunCommand(string.Format(null, command, account));
        Run(0.5);
        // Trials come first, since a player can't borrow a cue that they own.
        string[] rows = anna.Ask(CuesOnSale).Split(' ');
        // Without this check a nearly empty shop would pass, since the loop would have little to
        // compare.
        Assert.True(rows.Length > 20, $"Only {rows.Length} cues are on sale.");
        foreach (int row in rows.Select(int.Parse))
        {
            // Taken before the purchase; afterwards the new cue might be counted already, and
            // Compare would wait for a newer one in vain.
            long last = anna.Ask(Newest);
            anna.Do(static row => ShopProducts.Instant.GetData(row)!.SendPurchasePacket(), row);
            Compare(anna, last, anna.Ask(Card, row));
        }

        Server.RunCommand($"piece {account} 5501 80");
        // Until the pieces arrive FindPieces gives null, and the request below needs their Serial.
        Until("she has the pieces", () => anna.Ask(static () => CueModel.FindPieces(5501) != null));
        long before = anna.Ask(Newest);
        anna.Do(static () => NetworkSession.Instant.On_rq_piece_complete(CueModel.FindPieces(5501)!.Serial));
        // A cue made of pieces has no shop row here, so its expected card is built from the
        // evolution in the piece table.
        Compare(
            anna, before,
            anna.Ask(static () => Describe(CueModel.CreateShopCueData(1501, TableUtil.Find<BS_CUE_PIECE>(5501)!.piece_Evolution))));
    }

    [Fact]
    public void A_cue_on_trial_is_called_a_loan_and_offered_once()
    {
        const string OnLoan = Say.OnLoan;
        Client anna = EnterLobby("Anna");
        Assert.True(anna.Ask(static () => NoticeNewCuePopupModel.CheckNoticeTrialCue()));
        anna.Do(static () => ReferenceManager.ShowNoticeTrialCuePopup());
        Run(0.5);
        // Both are read in one call, hence from the same state of the screen.
        Assert.True(anna.Ask(static () => Seat.ReadsWords("3d") && !Seat.ReadsWords("7 000")), "What costs nothing has a price.");
        anna.Do(static () => Seat.Hand.Press("ToShop"));
        Until("it is presented as what it is", () => anna.Ask(Seat.Reads, OnLoan), seconds: 2);
        Run(0.5);
        Assert.False(anna.Ask(static () => NoticeNewCuePopupModel.CheckNoticeTrialCue()));
    }

    [Fact]
    public void A_trial_that_ends_while_the_connection_is_lost_takes_the_cues_card_along()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {SaltLine} 1 2");
        Run(1);
        anna.Do(static () => ReferenceManager.ShowMyEquipmentMenu());
        Until("she sees it", () => anna.Ask(SeesSaltLine));
        // Refusal comes before the cut, or the client could be back before the trial has ended.
        WireOf(anna).IsRefused = true;
        WireOf(anna).Cut();
        Until("she is asked to connect again", () => anna.Ask(Seat.Reads, Say.Ok));
        Sleep(hours: 3);
        WireOf(anna).IsRefused = false;
        Run(0.5);
        anna.Do(Seat.Press, Say.Ok);
        // IsPlaying is needed too: a card can also be missing because the client isn't connected
        // yet.
        Until("it is gone", () => anna.Ask(Seat.IsPlaying) && !anna.Ask(SeesSaltLine));
    }

    [Fact]
    public void A_cue_that_arrives_while_the_player_looks_at_the_others_stands_among_them()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowMyEquipmentMenu());
        Run(1);
        Assert.False(anna.Ask(SeesSaltLine));
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {SaltLine} 1");
        Until("she sees it", () => anna.Ask(SeesSaltLine), seconds: 1);

        // When a trial ends, the next card comes under the pointer.
        Server.RunCommand($"tell {anna.Ask(Seat.Account)} rs_cue_destroy cueSerial={anna.Ask(Newest)}");
        Until("it is gone", () => !anna.Ask(SeesSaltLine), seconds: 1);
        Assert.True(anna.Ask(static () => Pointer.IgnoresPressesOn(Seat.Hand.Find(Texts.Get(Say.InUse))!.Object)));
    }

    static bool SeesSaltLine() => Seat.Hand.Find($"Use {SaltLine}") != null;

    /// <summary>
    /// Waits for a cue newer than the given serial, takes it in the hand and compares its stats
    /// with the card. Both texts must have the form that Describe builds.
    /// </summary>
    void Compare(Client anna, long last, string card)
    {
        Until("she has the cue", () => anna.Ask(Newest) > last);
        anna.Do(static () => NetworkSession.Instant.On_rq_cue_change(Newest()));
        Soon(() =>
            Assert.Equal(card, anna.Ask(static () => $"{CueModel.MyCue.ThisCueData!.Name}: {string.Join('/', CueModel.MyCue.CurrStats)}")));
    }

    /// <summary>
    /// Needs at least one cue, as Max throws on an empty sequence.
    /// </summary>
    static long Newest() => CueModel.MyCueData.Keys.Max();

    /// <summary>
    /// Lists the shop rows of cues not owned yet, highest index first, which puts the trials before
    /// the purchases. The list is made once and isn't renewed while the test buys.
    /// </summary>
    static string CuesOnSale() => string.Join(' ', TableUtil.All<BS_SHOPTABLE>()
        .Where(static row => row.shop_Type == BS_DATA.ESHOP_SHOP_TYPE.CUE && !CueModel.isOwnedFromCueIndex(row.shop_CueIndex))
        .Select(static row => row.index).OrderDescending());

    static string Card(int row) => Describe(CueModel.CreateShopCueData(
        ShopProducts.Instant.GetData(row)!.data.shop_CueIndex, ShopProducts.Instant.GetData(row)!.data.shop_Param_1));

    /// <summary>
    /// Adds base and extra stats place by place: 3 and 4 with extras 1 and 0 give "4/4".
    /// </summary>
    static string Describe(CueData cue) =>
        $"{cue.Name}: {string.Join('/', cue.CurrBaseStats.Zip(cue.CurrExtraStats, static (own, parts) => own + parts))}";
}
