/*
 * Plays whole visits to a slot machine: the hand presses buttons, the tests speak for the server,
 * and time passes only when the hand runs. The constructor pays in coins and opens the rose gold
 * machine, so each test starts with 5000 Gold and 12 of its coins. A spin goes from the press
 * through an answer, built by the Answer methods from rows of the outcome table, to reels that
 * stop one by one. Rests looks at the reels alone and is also true between two of ten spins, while
 * IsIdle tells that the whole round has ended.
 */
using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Machine;
using Felthaven.Game.Slots.Prizes;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Game.Slots.Machine.ReelMotion;

namespace Felthaven.Game.Tests.Slots;

/// <summary>What a player sees at a machine, from the press of a button until the machine rests.</summary>
public sealed class SlotMachineTests : GameTest
{
    const string Spin = "Spin", TenSpins = "Ten spins", CoinsShort = Say.Form.YouNeedMore, BigWin = Say.BigWin;
    /// <summary>
    /// The Result_Group of this machine's rows in the outcome table. Rows of other machines can
    /// have the same Tree_Id, so both are compared.
    /// </summary>
    const int RoseGold = 31;

    readonly Hand hand = new();

    public SlotMachineTests()
    {
        OpenPlace("home");
        hand.Run(1);
        // Enough for either button: a single spin takes 1 coin, ten spins take 10 coins and 100
        // Gold.
        SendCoins(gold: 5000, roseGold: 12);
        ReferenceManager.ShowSlotMachineMenu();
        hand.Run(0.5);
        hand.Press("SlotMachine 3");
        hand.Until("the machine opens", () => hand.Find(Spin) != null, 1.5);
        hand.Run(0.3);
    }

    static NetworkEvent Server => NetworkSession.Instant.NetworkEvent;

    /// <summary>
    /// Looked up anew at each call and sorted by name, which gives the order from left to right
    /// that the tests rely on.
    /// </summary>
    static SlotReel[] Reels => [.. Stage.FindAll<SlotReel>().OrderBy(static reel => reel.Name)];

    static FXSlotReward Boxes => UIControllerManager.Find<FXSlotReward>()!;

    static SlotMachineController Machine => Stage.FindAll<SlotMachineController>().Single();

    [Fact]
    public void The_shown_balance_doesnt_reveal_a_prize_before_the_reels_do()
    {
        hand.Press(Spin);
        // The coin is taken off at the press, before any answer has come.
        Assert.Equal((11, 5000), (Shown(ServerMoneyType.RoseGold), Shown(ServerMoneyType.Gold)));
        // The server's new balance arrives even before the outcome. The 300 Gold have to stay
        // hidden, or the player would know of the prize while the reels still turn.
        SendCoins(gold: 5300, roseGold: 11);
        Answer(SLOT_TREE_TYPE.BASIC);
        hand.Run(1);
        Assert.Equal(5000, Shown(ServerMoneyType.Gold));
        // While the reels turn, going back doesn't leave the machine.
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        Assert.True(Machine.IsActive);
        hand.Until("the prize has landed", static () => Shown(ServerMoneyType.Gold) == 5300, 6);
        hand.Until("the machine rests", static () => Machine.IsIdle, 2);
        // Right after a spin the machine stays, too: the player may only have wanted to close the show of a prize.
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        Assert.True(Machine.IsActive);
        // After this short while the same key leaves the machine again.
        hand.Run(0.5);
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        Assert.False(Machine.IsActive);
    }

    [Fact]
    public void A_player_with_only_bronze_coins_gets_the_bronze_machine()
    {
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        // The first entry stands for bronze coins, the third for rose gold. With 30 and none of
        // the others, the same button of the menu has to lead to the bronze machine.
        Server.Call_rs_user_update(new rs_user_update { coin = 5000, grade = 101, slotCoin = [30, 0, 0, 0] });
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        hand.Run(1);
        ReferenceManager.ShowSlotMachineMenu();
        hand.Run(0.5);
        hand.Press("SlotMachine 3");
        hand.Until("the machine opens", () => hand.Find(Spin) != null, 1.5);
        Assert.Equal(SLOT_TYPE.BRONZE, SlotMachineModel.Instant.slotinfo!.slotType);
    }

    [Fact]
    public void Ten_spins_are_counted_down_and_presses_hurry_them()
    {
        List<string> counts = [];
        hand.Press(TenSpins);
        Assert.Equal((2, 4900), (Shown(ServerMoneyType.RoseGold), Shown(ServerMoneyType.Gold)));
        Answer([.. Enumerable.Repeat(SLOT_TREE_TYPE.BASIC, 10)]);
        // At most 200 rounds of 0.2 seconds, so a machine that never rests fails the test instead
        // of blocking it.
        for (int i = 0; i < 200 && !Machine.IsIdle; i++)
        {
            string count = Stage.FindAll<Label>().First(static label => label.Text.StartsWith("x", StringComparison.Ordinal)).Text;
            // A count is noted only when it changes. The list must therefore run from x9 to x0
            // without a gap: a press may shorten a spin but not skip it.
            if (counts.LastOrDefault() != count) counts.Add(count);
            hand.PressAt(new(800f, 400f));
            hand.Run(0.2);
        }

        Assert.Equal(Enumerable.Range(0, 10).Select(static left => $"x{9 - left}"), counts);
    }

    [Fact]
    public void The_yellow_button_is_the_free_one_then_the_one_that_hurries_and_then_the_single_spin()
    {
        BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        // Set while the machine is closed, so that it opens with the free spins on offer.
        TutorialManager.IsTutorialSlotClear = false;
        hand.Press("SlotMachine 3");
        hand.Until("the machine opens", () => hand.Find(Spin) != null, 1.5);
        hand.Run(0.3);
        Assert.Equal(TenSpins, Yellow());
        // Another machine has no free spins.
        hand.Press(Say.Small);
        Assert.Equal(Spin, Yellow());
        hand.Press(Say.Large);
        hand.Press(TenSpins);
        // While the reels turn, the button of the single spin is the one that hurries them, so it
        // takes over the colour.
        Assert.Equal(Spin, Yellow());
        // After a refusal they are still free.
        Server.Call_rs_run_slotmachine(new rs_run_slotmachine { result = 1 });
        Assert.Equal(TenSpins, Yellow());
        hand.Press(TenSpins);
        // The free spins are used up before the answer comes, so the colour must go to the single
        // spin once the machine rests.
        TutorialManager.IsTutorialSlotClear = true;
        Answer([.. Enumerable.Repeat(SLOT_TREE_TYPE.BASIC, 10)]);
        Machine.HurryAll();
        hand.Until("the machine rests", () => Machine.IsIdle, 15);
        Assert.Equal(Spin, Yellow());

        // Single throws unless exactly one of the two buttons has the colour, so this also checks
        // that they never share it.
        static string Yellow() =>
            new[] { Spin, TenSpins }.Single(static name => Stage.Find(name)!.GetInChildren<Label>()!.Colour == Palette.OneText);
    }

    [Theory]
    [InlineData("Back")]
    [InlineData("Faster")]
    public void One_press_hurries_all_ten_spins(string pressed)
    {
        hand.Press(TenSpins);
        Answer([.. Enumerable.Repeat(SLOT_TREE_TYPE.BASIC, 10)]);
        // While the reels turn, going back hurries them and doesn't leave the machine.
        if (pressed == "Back") BackButtonManager.Instant.ActiveMenus[^1].GoBack();
        else hand.PressAt(Hand.OnScreen(Stage.Find(Spin)!));
        // A plain spin turns for more than 1.2 seconds and is followed by a pause of about one.
        // Ten of them would need over 20 seconds, so 15 are enough only if the one press hurries
        // them all.
        hand.Until("the machine rests", () => Machine.IsIdle, 15);
    }

    [Fact]
    public void Reels_stop_from_left_to_right_one_may_take_its_time_and_none_leaves_garbage()
    {
        // Effect_On is the number of the reel that takes its time, counted from 1. A row above 1
        // has a reel to the left that must stop first.
        BS_SLOTGATCHA_TABLE omen = TableUtil.All<BS_SLOTGATCHA_TABLE>()
            .First(static row => row.Result_Group == RoseGold && row.Effect_On > 1);
        hand.Press(Spin);
        Answer(omen);
        HashSet<int> waited = [];
        for (; Array.Exists(Reels, static reel => reel.Motion.IsTurning); hand.Run())
        {
            for (int i = 0; i < Reels.Length; i++)
            {
                // As long as its left neighbour turns, a reel may not be further than Roll. The
                // comparison relies on the order in which the phases are declared.
                if (i > 0 && Reels[i - 1].Motion.IsTurning) Assert.InRange(Reels[i].Motion.Now, Phase.Start, Phase.Roll);
                // Add is true only the first time, so each waiting reel is measured once. The
                // measured 0.6 seconds also move the machine on.
                if (Reels[i].Motion.Now == Phase.Omen && waited.Add(i + 1)) Assert.InRange(Allocations.Of(() => hand.Run(0.6)), 0, 1000);
            }
        }

        Assert.Equal([omen.Effect_On], waited);
    }

    [Fact]
    public void The_next_spin_comes_a_second_after_a_plain_one_and_waits_for_the_show_of_a_big_one()
    {
        hand.Press(TenSpins);
        // Two outcomes are enough, although ten were asked for: the machine plays as many spins as
        // the answer holds.
        Answer(SLOT_TREE_TYPE.BASIC, SLOT_TREE_TYPE.BASIC);
        hand.Until("the first spin has ended", Rests, 8);
        // Still at rest after 0.9 seconds and turning by 1.1: that bounds the pause on both sides.
        hand.Run(0.9);
        Assert.True(Rests());
        hand.Until("the second one turns", static () => !Rests(), 0.2);
        hand.Until("the machine rests", static () => Machine.IsIdle, 8);

        hand.Press(TenSpins);
        Answer(SLOT_TREE_TYPE.BIGWIN, SLOT_TREE_TYPE.BIGWIN);
        hand.Until("the first spin has ended", Rests, 12);
        hand.Until("the win is shown", () => hand.Sees(BigWin), 1.2);
        // The box must come about 3 seconds after the win is named, not before 2.9 and not later
        // than 3.1.
        hand.Run(2.9);
        Assert.False(Boxes.IsActive);
        hand.Until("its box has the stage", static () => Boxes.IsActive, 0.2);
        // However long the player leaves the box alone, the next spin may not start behind it.
        hand.Run(20);
        Assert.True(Rests());
        // One press may only open a box or show its contents, so the key is hit until no popup is
        // left, ten times at most.
        for (int i = 0; i < 10 && BackButtonManager.Instant.ActivePopups.Count > 0; i++) hand.Hit(Key.Escape);
        hand.Until("the second one turns", static () => !Rests(), 1.5);
    }

    [Fact]
    public void Hurrying_a_machine_at_rest_doesnt_affect_the_next_spin()
    {
        Machine.HurryAll();
        hand.Press(Spin);
        Answer(SLOT_TREE_TYPE.BASIC);
        // A hurry remembered from before the spin would have ended it by now. The one given during
        // the spin does so within a second.
        hand.Run(1.2);
        Assert.False(Rests());
        Machine.HurryAll();
        hand.Until("the spin has ended", Rests, 1);
    }

    [Fact]
    public void A_machine_can_be_used_again_after_a_refused_or_lost_spin()
    {
        // The player seemed to have enough coins, but the server refuses the spin.
        hand.Press(Spin);
        // Result 3 stands for too few coins: the machine is free at once and the hint appears.
        Server.Call_rs_run_slotmachine(new rs_run_slotmachine { result = 3 });
        Assert.True(Machine.IsIdle && hand.Sees(CoinsShort));
        hand.Until("the hint about coins can be closed", () => hand.Find("Close") != null, 1);
        hand.Run(0.5);
        hand.Press("Close");
        hand.Run(1);

        // The server first refuses something else, which doesn't end the spin, and then the spin itself.
        hand.Press(Spin);
        Server.Call_rs_error(new rs_error { cmd = 1000 });
        Assert.False(Machine.IsIdle);
        // Only param tells which request was refused. The same cmd without it left the spin
        // running.
        Server.Call_rs_error(new rs_error { cmd = 1000, param = (int)PROTOCOL.RQ_RUN_SLOTMACHINE });
        Assert.True(Machine.IsIdle);
        hand.Run(1);

        // The connection breaks, and the game signs in again by itself.
        hand.Press(Spin);
        Assert.False(Machine.IsIdle);
        // The answer to a new login means that none will come for the spin. It also brings the
        // true balance, so the coin taken at the press is back.
        Server.Call_rs_login(new rs_login { result = 1, slotCoin = [0, 0, 12, 0] });
        Assert.True(Machine.IsIdle);
        Assert.Equal(12, Shown(ServerMoneyType.RoseGold));
    }

    [Fact]
    public void The_prize_chart_shows_a_page_whose_picture_has_loaded()
    {
        Texture come = new(4, 3);
        // The first page still has the plain white picture, so the chart has to pass over it and
        // show the second.
        SlotMachineModel.Instant.SlotChartPages.AddRange(
            [(1, new Textures { Texture = UIDefine.WhiteTexture }), (2, new Textures { Texture = come })]);
        SlotChartPopupController chart = UIControllerManager.Find<SlotChartPopupController>()!;
        chart.ShowView();
        hand.Run(0.5);
        Assert.Same(come, chart.Shown);
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.False(chart.IsActive);
    }

    static long Shown(ServerMoneyType money) => GlobalProfileInfo.Instant.Shown(money);

    static void SendCoins(int gold, int roseGold) =>
        Server.Call_rs_user_update(new rs_user_update { coin = gold, cash = 10, lv = 5, grade = 101, slotCoin = [0, 0, roseGold, 0] });

    /// <summary>
    /// True once no reel moves, even if another of the ten spins is still to come.
    /// </summary>
    static bool Rests() => Array.TrueForAll(Reels, static reel => reel.Motion.Now == Phase.Result);

    /// <summary>
    /// Takes the first row of the machine for each outcome, and fails if there is none.
    /// </summary>
    static void Answer(params SLOT_TREE_TYPE[] spins) =>
        Answer(
        [
            .. spins.Select(static tree =>
                TableUtil.All<BS_SLOTGATCHA_TABLE>().First(row => row.Result_Group == RoseGold && row.Tree_Id == tree)),
        ]);

    /// <summary>Each spin pays 300 Gold, and a big win also a cue.</summary>
    static void Answer(params BS_SLOTGATCHA_TABLE[] spins)
    {
        rs_run_slotmachine answer = new();
        foreach (BS_SLOTGATCHA_TABLE outcome in spins)
        {
            answer.slotResult.Add(outcome.index);
            // This only describes the prize. The balance doesn't come with it, so a test that
            // needs it calls SendCoins as well.
            Pay(0, (int)ServerMoneyType.Gold, 300, 0);
            if (outcome.Tree_Id == SLOT_TREE_TYPE.BIGWIN) Pay(1, 1302, 3, 30);
        }

        Server.Call_rs_run_slotmachine(answer);

        // The lists belong together by position, so each call has to add one entry to every one of
        // them. The count of results gives the number of the spin, from 1, because its outcome was
        // added just before.
        void Pay(int type, int index, int first, int second)
        {
            answer.rewardExp.Add(0);
            answer.rewardType.Add(1);
            answer.rewardReelOrder.Add(answer.slotResult.Count);
            answer.rewardItemType.Add(type);
            answer.rewardItemIndex.Add(index);
            answer.rewardItemParam1.Add(first);
            answer.rewardItemParam2.Add(second);
        }
    }
}
