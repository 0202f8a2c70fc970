using Felthaven.Game.Places.Hud;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Prize and pot between the players.</summary>
public sealed class StakesTests : HudTest
{
    static string Pot => string.Concat(
        Part("Cushion3Table").Children.Where(place => place is { On: true, Name: not "" }).Select(place => place.Below<Label>()!.Text));

    [Fact]
    public void The_pot_counts_up_and_a_smaller_one_shows_at_once()
    {
        ShownMatch match = OpenBettingRoom();
        Put(500);
        Assert.True(int.Parse(Pot) < 500);
        Run(1);
        Assert.Equal("500", Pot);
        Put(507);
        Run(1);
        Assert.Equal("507", Pot);
        Put(120);
        Assert.Equal("120", Pot);
        Put(1_234_567_890);
        Run(1);
        Assert.Equal("1234567890", Pot);
        Put(0);
        Assert.False(Part("Cushion3Table").Active);
        Assert.True(Part("Prize").Active);

        void Put(long money)
        {
            match.ShowPot(money);
            Run(0.02);
        }
    }

    [Fact]
    public void Tries_against_a_rule_are_counted_with_two_digits()
    {
        OpenPlace("hud-tries");
        Run(1);
        string[] Digits() => [.. new[] { "RemainTryCount1", "RemainTryCount2" }.Select(static name => Part(name).Get<Sprite>()!).Where(static digit => digit.On).Select(static digit => digit.Picture)];
        Assert.Equal(["InGame_Combo_0", "InGame_Combo_7"], Digits());
        ScoreRuleUI.Instant!.SetRemainTryCount(42);
        Assert.Equal(["InGame_Combo_4", "InGame_Combo_2"], Digits());
        ScoreRuleUI.Instant.SetShowRemainTryCount(false);
        Assert.Empty(Digits());
    }
}
