/*
 * Checks how money moves on the display: the flying number, the pot and the sums on the players'
 * panels. The tests start an effect through NotifyDisplayUI, through the match or through a server
 * message, and read the parts while time passes. Two times matter for a payment: a loss shows at
 * once, but a gain shows only when the effect has arrived.
 */
using Felthaven.Game.Places.Hud;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Money that changes hands in rooms with stakes.</summary>
public sealed class MoneyEffectTests : HudTest
{
    [Theory]
    [InlineData(2_100, "2100")]
    [InlineData(10, "10")]
    [InlineData(9_000_000_000_000_001, "9000000000000001")]
    public void The_number_counts_up_in_21_steps_to_the_last_coin(long money, string last)
    {
        OpenMatch();
        NotifyMoneyEffectUI effect = Part("MoneyEffect").Get<NotifyMoneyEffectUI>()!;
        NotifyDisplayUI.Instant!.ShowCushion3TakeMoneyEffect2(Mine.serialID, money, tableMoneyReset: false);
        List<long> shown = [0];
        while (!effect.isFinish)
        {
            Run(0.02);
            // Only changes are noted, so steps that round to the same number leave one entry.
            if (effect.Shown != shown[^1]) shown.Add(effect.Shown);
        }

        // Each step is rounded down. For 10 coins, steps 1 and 2 both give 0 and step 3 gives 1,
        // so Distinct leaves 0 to 10. The last step is money * 21 / 21, the exact amount.
        Assert.Equal(
            Enumerable.Range(0, NotifyMoneyEffectUI.Steps + 1)
                .Select(step => (long)((Int128)money * step / NotifyMoneyEffectUI.Steps)).Distinct(),
            shown);
        // Number begins with the last digit, so it is reversed for reading.
        Assert.Equal(last, string.Concat(effect.Number.Reverse().Select(static digit => digit.Digit)));
    }

    [Theory]
    [InlineData(321, new[] { 55f, 15f, -25f })]
    [InlineData(4321, new[] { 75f, 35f, -5f, -75f })]
    public void The_digits_of_an_amount_are_shown_in_groups_of_three(long money, float[] places)
    {
        OpenMatch();
        NotifyDisplayUI.Instant!.ShowCushion3TableMoneyEffect2(Mine.serialID, money);
        Run(1.2);
        Assert.Equal(places, Part("MoneyEffect").Get<NotifyMoneyEffectUI>()!.Number.Select(static digit => digit.X));
    }

    [Fact]
    public void A_paid_players_sum_changes_when_the_money_has_arrived()
    {
        OpenBettingRoom();
        // The player already owns the 700 here, yet the panel must keep the old sum until the
        // effect ends, between 2 and 2.6 seconds.
        Mine.takeMoney = 700;
        NotifyDisplayUI.Instant!.ShowCushion3TakeMoneyEffect2(Mine.serialID, 700, tableMoneyReset: false);
        Run(2);
        Assert.NotEqual("+700", TextOf("WinMoney"));
        Run(0.6);
        Assert.Equal("+700", TextOf("WinMoney"));
    }

    [Fact]
    public void A_foul_fills_the_pot_and_the_next_point_wins_the_pot_and_the_opponents_money()
    {
        ShownMatch match = OpenBettingRoom();
        match.SetTableAndTakeMoney(Mine.serialID, score: 0, tableMoney: 100, takeMoney: -100, otherMoney: 0, changeMoney: 100);
        // There is no run before this check: the loss has to show immediately.
        Assert.Equal("-100", Taken(0));
        Run(4);
        Assert.True(Part("Cushion3Table").Active);

        // The scorer gets the 100 in the pot and another 100 from the opponent, which makes 200.
        // The opponent, already at -100, falls to -200.
        match.SetTableAndTakeMoney(Other.serialID, score: 1, tableMoney: 0, takeMoney: 200, otherMoney: -200, changeMoney: 200);
        Run(1);
        // After 1 second the loser's sum has changed, but the winner's has not and the pot is
        // still there. After 3 seconds the winner has the money and the pot is gone.
        Assert.Equal(("-200", "+0", true), (Taken(0), Taken(1), Part("Cushion3Table").Active));
        Run(2);
        Assert.Equal(("+200", false), (Taken(1), Part("Cushion3Table").Active));

        static string Taken(int panel) => InGameUI.Instant!.GetPlayerUIComponent(panel).Object.Find("WinMoney")!.Get<Label>()!.Text;
    }

    [Fact]
    public void A_notice_tells_of_scored_points_but_not_of_money_lost_by_a_foul()
    {
        GameStart.SetUp();
        NetData.Instant.champMatchInfo = new() { gameRoomRule1 = BS_DATA.EGAME_ROOM_RULE1._8BALL_BETTING };
        Open(GameMode.Mode8Ball);
        (Mine.serialID, Other.serialID, Other.nickName) = (1, 2, "Otto");
        Score(Other, score: 0, pot: 100, takings: -100, moved: 100);
        // A score of 0 with lost money is a foul and must not start a notice.
        Assert.Equal(NotifyDisplayUI.PlayNotifyType.None, NotifyDisplayUI.Instant!.currNotifyType);
        Score(Other, score: 2, pot: 0, takings: 200, moved: 300);
        Assert.Equal((Say.Scores("Otto"), Say.PointsSoFar(2)), (TextOf("NotifyText"), TextOf("NotifyReason")));

        static void Score(Player shooter, int score, long pot, long takings, long moved) =>
            NetworkSession.Instant.NetworkEvent.Call_rs_pvp_shot_precheck(
                new rs_pvp_shot_precheck
                {
                    userSerial = shooter.serialID,
                    score = score,
                    tableMoney = pot,
                    takeMoney = takings,
                    takenMoney = -takings,
                    changeMoney = moved,
                });
    }
}
