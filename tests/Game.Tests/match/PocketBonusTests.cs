namespace Felthaven.Game.Tests.Match;

/// <summary>Rewards that lie at the pockets.</summary>
public sealed class PocketBonusTests : PracticeTest
{
    const int Gold = 1, Diamonds = 2;

    [Theory]
    // The 2 is potted fairly. Potting the 9 is a foul, because the 2 had to be hit first.
    [InlineData(2, true)]
    [InlineData(9, false)]
    public void A_fairly_potted_ball_wins_the_reward_at_its_pocket(int ball, bool wins)
    {
        Stage.Random = new(7);
        Open(GameMode.Mode9Ball, MatchType.Exercise);
        Document.Instant.Table.Put(
            new BS_COMBO_REWARD_ITEM { index = 10, Reward_Image = "diamond", Reward_Value = 2, Reward_Type = [Diamonds, 0, 0] },
            new BS_COMBO_REWARD_ITEM
            {
                index = 12,
                Reward_Image = "co_box_gold",
                Reward_Value = 1,
                Reward_Type = [Gold, 0, Diamonds],
                Reward_Param1 = [5000, 0, 8],
            });
        Run(0.1);
        Strike(0, power: 1);
        Run(6);
        Put((0, 0.25, 0), (ball, 0.35, 0), (ball == 2 ? 9 : 2, 0, 0.54), (5, -0.3, 0.5));
        HoleBonusUI.Instant!.CreateHoleBonusData([2, 7, 5], [10, 11, 12], HoleBonusUI.COMBO_AFTER_DELAY_TIME);
        Run(0.9);
        Assert.Equal([], Shown("CashImage"));
        Run(0.2);
        Assert.Equal([1, 4], Shown("CashImage"));

        Strike(AngleTo(ball), 0.4);
        // The next turn has begun, and the rewards of the last one are gone.
        Assert.Empty(Shown("CashImage"));
        Assert.Equal(wins ? [4] : [], Shown("Won"));
        Run(2.2);
        Assert.Empty(Shown("Won"));
        Assert.Equal(
            wins ? ["5 000", "8"] : [],
            InGameUI.Instant!.Object.Find("BonusBox")!.GetAllInChildren<Label>().Select(static label => label.Text));
    }

    [Theory]
    [InlineData(MatchType.OneVSOne, true)]
    // An all-in has no rewards at the pockets, since enough is at stake.
    [InlineData(MatchType.AllIn, false)]
    public void The_server_names_the_pocket_for_each_turn(MatchType type, bool shows)
    {
        Open(GameMode.Mode8Ball, type);
        Document.Instant.Table.Put(
            new BS_COMBO_REWARD_ITEM { index = 10, Reward_Image = "gold", Reward_Value = 10, Reward_Type = [Gold, 0, 0] });
        rs_pvp_turn_start turn = new() { userSerial = 7, turnTime = 31000, comboCount = 2, comboPocket = [6], comboRewardIndex = [10] };
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_turn_start(turn);
        Run(1.1);
        Assert.Equal(shows ? [5] : [], Shown("CashImage"));
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_turn_start(
            new rs_pvp_turn_start { userSerial = 8, turnTime = 31000, comboCount = 1, comboPocket = [], comboRewardIndex = [] });
        Assert.Empty(Shown("CashImage"));
    }

    /// <summary>Numbers of the pockets at which this part can be seen.</summary>
    static int[] Shown(string part) =>
        [.. Enumerable.Range(0, 6).Where(pocket => HoleBonusUI.Instant!.Object.Find($"HoleBonus {pocket}")!.Find(part)!.Active)];
}
