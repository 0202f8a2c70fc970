/*
 * Plays through the pop-ups that present rewards, from the home screen on. Enter must come first,
 * because it waits until that screen can be pressed. Announce sets the amount, opens a pop-up and
 * records the amount in the shared list once the pop-up reports its end. For whole lists of
 * prizes, List builds the server's message and Cards counts the cards that have turned up. Opened
 * tells how many pop-ups are active, which is how the tests notice that one has closed or another
 * has come on top.
 */
namespace Felthaven.Game.Tests.Rewards;

/// <summary>Rewards are shown one after the other, each until the player has seen it.</summary>
public sealed class RewardTests : GameTest
{
    readonly Hand hand = new();
    readonly List<string> seen = [];

    static ObtainItemsFullPopupModel Items => ObtainItemsFullPopupModel.Instant;

    static int Opened => BackButtonManager.Instant.ActivePopups.Count;

    [Fact]
    public void A_series_of_rewards_goes_on_when_each_was_closed()
    {
        Enter();
        Announce(2_500_000, then => ReferenceManager.ShowObtainGoldFXPopup("first", then));
        Assert.True(hand.Sees("x2 500 000"));
        // The second reward is announced while the first is still open and takes its place. Its
        // own end announces the third, so the series goes on from inside the callback.
        Announce(640_000, then => ReferenceManager.ShowObtainCrystalFXPopup("second", () =>
        {
            then();
            Announce(3, last => ReferenceManager.ShowObtainSlotCoinPopup("third", ReceiveItemType.SLOTSILVER, last));
        }));
        Assert.True(hand.Sees("x640 000") && !hand.Sees("first"));
        hand.Run(0.5);
        hand.Press(Say.Ok);
        hand.Until("the third one", () => hand.Sees("third") && hand.Sees("x3"), 1);
        hand.Hit(Key.Escape);
        hand.Until("it has closed", static () => Opened == 0, 1);
        // The first amount is missing: its pop-up was replaced and never reported an end.
        Assert.Equal(["640000", "3"], seen);

        // A pop-up may come without a callback. Closing it must neither fail nor add to the
        // record.
        ReferenceManager.ShowObtainCashFXPopup("without an end");
        hand.Hit(Key.Escape);
        hand.Run(0.2);
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void Prizes_turn_up_one_by_one_and_cant_be_closed_before()
    {
        Enter();
        Items.SetGachaResult(
            List((7, 2001, 1, 0), (1, 1101, 1, 3), (7, 2000, 5, 0), (6, 5301, 2, 0)), useFilter: false, payedGacha: true, "A draw");
        // The cue, 1101, was sent second but is moved to the end. The others keep their order.
        Assert.Equal([2001, 2000, 5301, 1101], Items.GachaItems.Select(item => item.Index));
        ReferenceManager.ReceivedPostGachaData();
        hand.Run(0.05);
        hand.Hit(Key.Escape);
        // Escape came after a twentieth of a second, and the pop-up is still there with its first
        // card.
        Assert.Equal(1, Cards());
        // Two pop-ups are active now: the prizes and, on top, the one that presents the cue.
        hand.Until("the cue is presented", static () => Opened == 2, 1);
        // Meanwhile another cue arrives.
        ReferenceManager.ReceivedPostCue(1102, 1);
        hand.Until("all have come", SeesAll, 3);
        hand.Press(Say.Ok);
        hand.Until("it has closed", static () => Opened == 0, 1);

        // Until calls this repeatedly, and it acts as well as looks: it collects whatever cue is
        // on top. It is true once the four cards are there and the OK button can be used.
        bool SeesAll()
        {
            // The cue has a pop-up of its own.
            if (Opened > 1) hand.Press(Say.Collect);
            return Cards() == 4 && hand.Find(Say.Ok) is { } ok && ok.Object.Get<MenuButton>()!.Usable;
        }
    }

    [Fact]
    public void Diamonds_of_a_stage_are_celebrated_before_their_card_comes()
    {
        Enter();
        Items.SetSingleMissionRewardResult(List((0, 2, 12, 0), (0, 1, 1500, 0)));
        QueueManager.AfterSingleMission();
        hand.Until("the diamonds", () => hand.Sees("x12"), 1);
        hand.Run(1);
        // Even after a second no card has come, because the diamonds wait for the player to close
        // them.
        Assert.Equal((2, 0), (Opened, Cards()));
        hand.Hit(Key.Escape);
        hand.Until("both cards", static () => Cards() == 2, 1);
    }

    [Fact]
    public void A_cue_that_was_taken_apart_gives_crystals_back()
    {
        Enter();
        NetworkSession.Instant.NetworkEvent.Call_rs_cue_deconstruct(new rs_cue_deconstruct { gainCrystal = 7 });
        hand.Until("the crystals", () => hand.Sees("x7"), 1);
    }

    /// <summary>
    /// The amount must be set before the pop-up opens, since the opening call doesn't carry it. The
    /// callback keeps its own copy, so a later announcement can't change what is recorded.
    /// </summary>
    void Announce(int amount, Action<Action> open)
    {
        ObtainCashFullPopupModel.Instant.CashAmount = amount;
        open(() => seen.Add($"{amount}"));
        hand.Run(0.05);
    }

    void Enter()
    {
        OpenPlace("home");
        hand.Until("the home screen can be pressed", () => hand.Find("Play") != null, 3);
        hand.Run(0.5);
    }

    /// <summary>
    /// Needs the prize pop-up's controller to exist. Cards that are not active yet don't count.
    /// </summary>
    static int Cards() => UIControllerManager.Find<ObtainItemsFullPopupController>()!.Object.GetAllInChildren<PrizeCard>()
        .Count(static card => card.Object.Active);

    /// <summary>
    /// Each tuple becomes one entry in the message's parallel lists, with the grade in param1.
    /// </summary>
    static rs_reward_item_list List(params (int Kind, int Index, int Amount, int Grade)[] things) => new()
    {
        itemType = [.. things.Select(static thing => thing.Kind)],
        itemIndex = [.. things.Select(static thing => thing.Index)],
        itemAmount = [.. things.Select(static thing => thing.Amount)],
        param1 = [.. things.Select(static thing => thing.Grade)],
    };
}
