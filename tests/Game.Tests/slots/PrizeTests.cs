/*
 * Plays the shows of slot prizes on a stage and checks what a player reads there, moment by
 * moment. The constructor opens a place, loads the English texts and calls ProcBeforeSlotStart,
 * which sets the state that later counts start from. Tests about pieces call it again between the
 * old and the new state of a character, and that order decides the first number shown. Windows
 * found through UIControllerManager, and popups added to the first panel, then run on the time
 * that the hand lets pass. Their end callbacks write to one shared list, which shows whether they
 * ran and in which order.
 */
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Places;
using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Prizes;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tests.Slots;

/// <summary>How the prizes of slot machines are shown.</summary>
public sealed class PrizeTests : GameTest
{
    /// <summary>
    /// Numbers of characters, each sent as both serial and index. The first one's picture has 16
    /// pieces, that of Waiting 9.
    /// </summary>
    const int Sixteen = 3400, Nine = 3200, Waiting = 3304;

    readonly Hand hand = new();
    readonly List<string> calls = [];

    public PrizeTests()
    {
        OpenPlace("home");
        // The assertions look for English words such as "Mega win", so this table must be loaded
        // before a prize is shown.
        Texts.Load(new("English", File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", "English.txt"))));
        hand.Run(1);
        SlotMachineModel.Instant.ProcBeforeSlotStart(0, 0);
    }

    /// <summary>
    /// The balance as the player sees it, which changes at a moment that the show chooses.
    /// </summary>
    static long Diamonds => GlobalProfileInfo.Instant.Shown(ServerMoneyType.Diamond);

    [Fact]
    public void A_big_win_counts_up_its_coins_and_then_opens_its_boxes()
    {
        long before = Diamonds;
        Celebrate(SLOT_TREE_TYPE.MEGAWIN);
        // Celebrate has already let 0.1 seconds pass, so the diamonds must not be added at the
        // very start, only by the time the win is named.
        Assert.Equal(before, Diamonds);
        hand.Until("it says what it is", () => hand.Sees("Mega win"), 1);
        Assert.Equal(before + 40, Diamonds);
        hand.Run(1.1);
        Assert.True(hand.Sees("215"));
        // The two prizes, 40 diamonds and one box, stand side by side, 125 to the left and to the
        // right of the middle. The label's parent holds that position.
        Assert.Equal([-125f, 125f], new[] { "x40", "x1" }.Select(static amount =>
            Stage.FindAll<Label>().First(label => label.Text == amount).Object.Parent!.Position.X));
        hand.Run(1.7);
        Assert.False(hand.Sees("Collect"));
        hand.Until("the box is open, and its pieces lie there", () => hand.Sees("/9 pieces") && hand.Find("Collect") != null, 8);
        // An open box ends nothing yet: both callbacks wait for the press of the button.
        Assert.Empty(calls);
        hand.Press("Collect");
        hand.Until("all is over", () => calls.Count == 2, 1);
        Assert.Equal(["fades", "over"], calls);
        // A popup left in this list would still be there for the back key after its show has
        // ended.
        Assert.Empty(BackButtonManager.Instant.ActivePopups);
    }

    [Fact]
    public void The_back_key_ends_the_show_of_a_big_win_without_losing_the_prize()
    {
        long before = Diamonds;
        Celebrate(SLOT_TREE_TYPE.JACKPOT);
        // The key comes 0.1 seconds after the start. Skipping must still run both callbacks and
        // add the 500 diamonds, here within half a second.
        hand.Hit(Key.Escape);
        hand.Until("it is over", () => calls.Count == 2, 0.5);
        Assert.Equal(before + 500, Diamonds);
    }

    /// <summary>
    /// Pieces are counted up from the character's state before the spin, although the server has already sent the new one.
    /// </summary>
    [Theory]
    [InlineData(Sixteen, 3, 5, 0, 2, "5/16 pieces")]
    [InlineData(Nine, 8, 1, 1, 2, "Lv. 1")]
    public void Won_pieces_fall_into_the_characters_picture_one_after_the_other(
        int character, int had, int has, int level, int won, string end)
    {
        // In the second case 8 of 9 pieces are there and 2 are won: the first completes the
        // picture, the other remains, so the character ends at level 1 with 1 piece.
        SendCharacter(character, 0, had);
        SlotMachineModel.Instant.ProcBeforeSlotStart(0, 0);
        // The new state arrives before the show, yet the count has to start from the one that
        // ProcBeforeSlotStart met.
        SendCharacter(character, level, has);
        UIControllerManager.Find<FXSlotReward>()!.Show(Say.TenSpinsOneBonus, [new(4, character, 0, won)], () => calls.Add("over"));
        hand.Run(3.5);
        // A piece falls every 0.4 seconds.
        hand.Run(0.5);
        // After 4 seconds just one piece has fallen: "4/" in the first case, "9/" in the second.
        // The goal is left out because it differs.
        Assert.True(hand.Sees($"{had + 1}/"));
        hand.Until("all have come", () => hand.Sees(end) && hand.Find("Collect") != null, 4);
        hand.Run(0.5);
        hand.Press("Collect");
        Assert.Equal(["over"], calls);
    }

    /// <summary>Characters who require others can have more pieces than their picture, before they have a level.</summary>
    [Fact]
    public void The_picture_of_a_waiting_character_stays_whole_when_more_pieces_are_won()
    {
        // With 10 and then 12 pieces for a picture of 9, the count has to stop at "9/9" and not
        // read "12/9", while the level stays 0.
        SendCharacter(Waiting, 0, 10);
        SlotMachineModel.Instant.ProcBeforeSlotStart(0, 0);
        SendCharacter(Waiting, 0, 12);
        UIControllerManager.Find<FXSlotReward>()!.Show(Say.TenSpinsOneBonus, [new(4, Waiting, 0, 2)], () => calls.Add("over"));
        hand.Until("the box is open", () => hand.Sees("9/9 pieces") && hand.Find("Collect") != null, 8);
    }

    [Fact]
    public void A_second_box_with_pieces_of_the_same_character_counts_on_from_the_first()
    {
        SendCharacter(Sixteen, 0, 3);
        SlotMachineModel.Instant.ProcBeforeSlotStart(0, 0);
        SendCharacter(Sixteen, 0, 5);
        UIControllerManager.Find<FXSlotReward>()!
            .Show(Say.TenSpinsOneBonus, [new(4, Sixteen, 0, 1), new(4, Sixteen, 0, 1)], () => calls.Add("over"));
        // From 3 pieces, the first box leads to 4 and the second to 5. Were each box counted from
        // the state before the spin, the second would show 4 again.
        foreach (string count in new[] { "4/16 pieces", "5/16 pieces" })
        {
            // The first press opens the box, the second one shows all its pieces at once.
            hand.PressAt(new(60f, 60f));
            hand.PressAt(new(60f, 60f));
            Assert.True(hand.Sees(count));
            hand.Press("Collect");
        }

        // The callback belongs to the whole row of boxes, so it runs once, after the last one is
        // collected.
        Assert.Equal(["over"], calls);
    }

    [Fact]
    public void Each_slot_machines_prize_counts_are_kept_until_the_visit_ends()
    {
        SlotRewardItemsVP wells = new();
        Stage.FindAll<Panel>().First().Object.Add(wells.Object);
        SlotMachineInfo rose = Machine(SLOT_TYPE.ROSEGOLD), bronze = Machine(SLOT_TYPE.BRONZE);
        wells.InitData(rose);
        wells.AddExpRewardItem(PrizePlaces.Outcome(SLOT_TREE_TYPE.BIGWIN));
        wells.AddExpRewardItem(PrizePlaces.Outcome(SLOT_TREE_TYPE.BASIC));
        wells.AddSpecialRewardItem(PrizePlaces.Outcome(SLOT_TREE_TYPE.BIGWIN));
        Assert.Equal(["x100", "x0", "x0", "x15"], Counts());
        // Changing the machine shows that machine's own counts, here still zero, and must not wipe
        // those of the first, which return below.
        wells.InitData(bronze);
        Assert.Equal(["x0", "x0", "x0", "x0"], Counts());
        wells.InitData(rose);
        Assert.Equal("x100", Counts()[0]);
        // This ends the visit. InitData is called again afterwards, so the labels are read for the
        // same machine as before.
        wells.ClearRewardUnit();
        wells.InitData(rose);
        Assert.Equal("x0", Counts()[0]);

        // Reads the labels anew at each call, in the order in which they hang below the wells.
        string[] Counts() =>
            [.. wells.Object.GetAllInChildren<Label>().Select(static label => label.Text).Where(static text => text.StartsWith('x'))];
    }

    [Fact]
    public void All_prizes_of_a_machine_can_be_read()
    {
        ReferenceManager.ShowSlotInfoPopup(Machine(SLOT_TYPE.ROSEGOLD));
        hand.Run(1);
        Assert.True(hand.Sees("540") && hand.Sees("1 300"));
        // The button changes the list to another kind of prize: 1 300 has to vanish, not just be
        // joined by 18 000.
        hand.Press("Diamond");
        Assert.True(hand.Sees("18 000") && !hand.Sees("1 300"));
    }

    [Fact]
    public void Notices_of_luck_come_and_go_by_themselves()
    {
        SceneObject place = Stage.FindAll<Panel>().First().Object;
        SlotWinPrizePopupVP win = new();
        win.EndWinPrizeEvent += () => calls.Add("over");
        place.Add(win.Object);
        win.SetPrizeData(PrizePlaces.Outcome(SLOT_TREE_TYPE.ULTRAWIN));
        // The notice still stands after 1.9 seconds and must be off at most 1.8 seconds later,
        // having raised its event once.
        hand.Run(1.9);
        Assert.True(hand.Sees("Ultra win") && hand.Sees("540") && calls.Count == 0);
        hand.Until("it has gone", () => !win.On, 1.8);
        Assert.Equal(["over"], calls);

        OtherUserJackPotPopupVP other = new("Zola") { ShowingTime = 1f };
        place.Add(other.Object);
        hand.Run(1.5);
        Assert.True(hand.Sees("Zola"));
        // This notice is destroyed at its end, whereas the one above is only switched off and
        // could be used again.
        hand.Until("it is gone for good", () => !other.IsAlive(), 2);

        FxSlotExpRate rate = new();
        place.Add(rate.Object);
        rate.ProcessFXStart(13);
        // The number 13 is drawn as one picture for each digit, 1 and then 3.
        Assert.Equal(
            ["fx_slot_exp_icon_1", "fx_slot_exp_icon_3"], rate.Object.GetAllInChildren<Sprite>().Select(static digit => digit.Picture));
        hand.Until("it has gone", () => !rate.On, 2);

        UIControllerManager.Find<FXSlotBigWin>()!
            .ProcessFXStart(new SlotRewardData(0, (int)ServerMoneyType.Silver, 1000, 0), () => calls.Add("star"));
        hand.Until("a single prize", () => hand.Sees("Lucky star") && hand.Sees("x1 000"), 1);
        hand.Until("it has gone", () => calls.Contains("star"), 2.6);
    }

    [Fact]
    public void Experience_fills_bars_and_drains_into_levels()
    {
        BS_CUE_LVLUP[] levels =
            [.. new[] { (3, 100), (4, 200), (5, 300) }.Select(static row => new BS_CUE_LVLUP { Lvl = row.Item1, Exp = row.Item2 })];
        int[] sizes = [100, 1000, 10_000];
        ExpPlan plan = new(levels, sizes, (3, 40), (5, 30));
        // From level 3 with 40 to level 5 with 30: 60 complete the 100 of level 3, 200 fill level
        // 4, and 30 begin level 5. Together that is the goal of 290.
        Assert.Equal(
            [(40, 60, true), (0, 200, true), (0, 30, false)], plan.Levels.Select(static step => (step.Start, step.Added, step.IsComplete)));
        Assert.Equal(290, plan.Goal);

        plan = new([new BS_CUE_LVLUP { Lvl = 1, Exp = 5000 }], sizes, (1, 0), (1, 1000));
        Assert.Equal([(1f, 0.3f), (1f, 0.3f)], plan.Fills.Select(static fill => (fill.To, fill.Seconds)));
        Assert.Equal((2f, 1.1f), (plan.DrainTime, plan.FollowTime));

        // A cue at its highest level passes all experience on to the stock. A second run starts anew.
        ExpStockInfoVP stock = new();
        FXExpGet shown = new() { Stock = stock };
        SceneObject place = Stage.FindAll<Panel>().First().Object;
        place.Add(stock.Object);
        place.Add(shown.Object);
        for (int run = 0; run < 2; run++)
        {
            // All 50 go to the stock, 700 + 50 = 750. If the second run kept the first one's
            // result, it would end at 800.
            shown.ProcessGetExp(1126, 1, (10, 0), (10, 50), stock: 700);
            hand.Until("all is stored", () => shown.IsFinish, 4);
            Assert.Equal(750, stock.currExp);
        }

        // With this number the show is finished as soon as the call returns, without a frame
        // passing, so nobody waits for it in vain.
        shown.ProcessGetExp(999_999, 1, (1, 0), (1, 50), stock: 0);
        Assert.True(shown.IsFinish);
    }

    /// <summary>
    /// Starts the show of a win and lets 0.1 seconds pass, which counts towards the times in the
    /// tests. The first callback notes "fades", the second "over".
    /// </summary>
    void Celebrate(SLOT_TREE_TYPE tree)
    {
        UIControllerManager.Find<FXSlotBigWin>()!
            .ProcessFXStart(PrizePlaces.Outcome(tree), () => calls.Add("fades"), () => calls.Add("over"));
        hand.Run(0.1);
    }

    static SlotMachineInfo Machine(SLOT_TYPE type) => new(SlotUtils.FindSlotTable(type)!);

    /// <summary>
    /// Plays the server's message about a single character. It changes the known state at once, but
    /// not the one that ProcBeforeSlotStart has noted.
    /// </summary>
    static void SendCharacter(int character, int level, int pieces) => NetworkSession.Instant.NetworkEvent.Call_rs_char_load(
        new rs_char_load { charSerial = [character], charIndex = [character], charLevel = [level], pieceCount = [pieces] });
}
