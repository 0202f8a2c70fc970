using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Machine;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tests.Slots;

/// <summary>In front of a machine: what the player sees between his press and the rest.</summary>
public sealed class SlotMachineTests : GameTest
{
    const string Spin = "Spin", TenSpins = "Ten spins", CoinsShort = "53200004";

    readonly Hand hand = new();

    public SlotMachineTests()
    {
        OpenPlace("home");
        hand.Run(1);
        Tell(gold: 5000, roseGold: 12);
        ReferenceManager.ShowSlotMachineMenu();
        hand.Run(0.5);
        hand.Press("SlotMachine 3");
        hand.Until("the machine opens", () => hand.Find(Spin) != null, 1.5);
        hand.Run(0.3);
    }

    static NetworkEvent Server => NetworkSession.Instant.NetworkEvent;

    static SlotMachineController Machine => Stage.FindAll<SlotMachineController>().Single();

    [Fact]
    public void The_purse_tells_nothing_that_the_reels_have_not_told()
    {
        hand.Press(Spin);
        Assert.Equal((11, 5000), (Shown(ServerMoneyType.RoseGold), Shown(ServerMoneyType.Gold)));
        Tell(gold: 5300, roseGold: 11);
        Answer(SLOT_TREE_TYPE.BASIC);
        hand.Run(1);
        Assert.Equal(5000, Shown(ServerMoneyType.Gold));
        // The way back leads nowhere as long as they turn.
        BackButtonManager.Instant.ActiveMenus[^1].HideView();
        Assert.True(Machine.IsActive);
        hand.Until("the prize has landed", static () => Shown(ServerMoneyType.Gold) == 5300, 6);
        hand.Until("the machine rests", static () => Machine.IsIdle, 2);
        BackButtonManager.Instant.ActiveMenus[^1].HideView();
        Assert.False(Machine.IsActive);
    }

    [Fact]
    public void Ten_spins_are_counted_down_and_presses_hurry_them()
    {
        List<string> counts = [];
        hand.Press(TenSpins);
        Assert.Equal((2, 4000), (Shown(ServerMoneyType.RoseGold), Shown(ServerMoneyType.Gold)));
        Answer([.. Enumerable.Repeat(SLOT_TREE_TYPE.BASIC, 10)]);
        for (int i = 0; i < 200 && !Machine.IsIdle; i++)
        {
            string count = Stage.FindAll<Label>().First(static label => label.Text.StartsWith("x ", StringComparison.Ordinal)).Text;
            if (counts.LastOrDefault() != count) counts.Add(count);
            hand.PressAt(new(800f, 400f));
            hand.Run(0.2);
        }

        Assert.Equal(Enumerable.Range(0, 10).Select(static left => $"x {9 - left}"), counts);
    }

    [Fact]
    public void Without_an_answer_that_helps_the_player_is_free_again()
    {
        hand.Press(Spin);
        Tell(gold: 5000, roseGold: 0);
        Server.Call_rs_run_slotmachine(new rs_run_slotmachine { result = 3 });
        Assert.True(Machine.IsIdle && hand.Sees(CoinsShort));
        Tell(gold: 5000, roseGold: 12);
        hand.Until("the hint about coins can be closed", () => hand.Find("Close") != null, 1);
        hand.Run(0.5);
        hand.Press("Close");
        hand.Run(1);

        // The line breaks, and the game signs in again by itself.
        hand.Press(Spin);
        Assert.False(Machine.IsIdle);
        Server.Call_rs_login(new rs_login { result = 0 });
        Assert.True(Machine.IsIdle);
        Assert.Equal(12, Shown(ServerMoneyType.RoseGold));
    }

    [Fact]
    public void A_chart_shows_the_page_whose_picture_is_there()
    {
        Texture come = new(4, 3);
        SlotMachineModel.Instant.SlotChartPages.AddRange([(1, new Textures { Texture = UIDefine.WhiteTexture }), (2, new Textures { Texture = come })]);
        SlotChartPopupController chart = UIControllerManager.Find<SlotChartPopupController>()!;
        chart.ShowView();
        hand.Run(0.5);
        Assert.Same(come, chart.Shown);
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.False(chart.IsActive);
    }

    static long Shown(ServerMoneyType money) => GlobalProfileInfo.Instant.Shown(money);

    static void Tell(int gold, int roseGold) =>
        Server.Call_rs_user_update(new rs_user_update { coin = gold, cash = 10, lv = 5, grade = 101, slotCoin = [0, 0, roseGold, 0] });

    /// <summary>Each spin pays 300 Gold.</summary>
    static void Answer(params SLOT_TREE_TYPE[] spins)
    {
        rs_run_slotmachine answer = new();
        foreach (SLOT_TREE_TYPE tree in spins)
        {
            answer.slotResult.Add(TableUtil.All<BS_SLOTGATCHA_TABLE>().First(row => row.Result_Group == 31 && row.Tree_Id == tree).index);
            answer.rewardReelOrder.Add(answer.slotResult.Count);
            foreach (List<int> column in new[] { answer.rewardType, answer.rewardItemIndex }) column.Add(1);
            answer.rewardItemParam1.Add(300);
            foreach (List<int> column in new[] { answer.rewardExp, answer.rewardItemType, answer.rewardItemParam2 }) column.Add(0);
        }

        Server.Call_rs_run_slotmachine(answer);
    }
}
