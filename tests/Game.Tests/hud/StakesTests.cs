/*
 * Reads the pot and the tries left from their labels while a match changes them. The pot is shown
 * digit by digit, so Pot joins the digits before a test compares them, and the local Put sets a
 * sum and runs a single step. That step is enough for a smaller pot to show, but not for a larger
 * one.
 */
using Felthaven.Game.Places.Hud;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Hud;

/// <summary>The prize, the pot and the tries left, which are shown between the players' panels.</summary>
public sealed class StakesTests : HudTest
{
    static string Pot => string.Concat(
        Part("Cushion3Table").Children.Where(place => place is { On: true, Name: not "" })
            .Select(place => place.GetInChildren<Label>()!.Text));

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
        // Ten digits are reached within a second too, so the counting doesn't slow down for large
        // sums. Zero hides the pot and brings the prize back.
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
    public void The_number_of_tries_left_can_be_changed_and_hidden()
    {
        OpenPlace("hud-tries");
        Run(1);
        Label number = ScoreRuleUI.Instant!.Object.GetAllInChildren<Label>().First();
        Assert.Equal("7", number.Text);
        ScoreRuleUI.Instant.SetRemainTryCount(42);
        Assert.Equal("42", number.Text);
        ScoreRuleUI.Instant.SetShowRemainTryCount(false);
        Assert.False(number.ActiveAndEnabled);
    }
}
