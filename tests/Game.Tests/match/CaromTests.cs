using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Match;

/// <summary>Carom for two at one machine.</summary>
public sealed class CaromTests : TableTest
{
    static string Commentary => InGameUI.Instant!.Object.Named("Commentary words")!.Get<Label>()!.Text;

    static void Place(params Vect[] places)
    {
        for (int i = 0; i < places.Length; i++) Table.GetBall(i)!.r = places[i];
    }

    static void Strike(double angle, double power)
    {
        CueController.Instant!.SetCueAngle(angle);
        Run(0.04);
        CueController.Instant.CueShot();
        Table.SetCuePower(power);
        Shoot(8.5f);
    }

    [Fact]
    public void A_point_keeps_the_table_and_a_foul_costs_one()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        Run(0.1);
        Player first = MatchHelper.GetPlayer(0)!, second = MatchHelper.GetPlayer(1)!;
        // Straight through both red balls, which lie side by side.
        Place(new(0, -0.4, 0), new(0.3, -0.7, 0), new(-0.031, 0, 0), new(0.031, 0, 0));
        Strike(0, 0.4);
        Run(0.1);
        Assert.Equal((1, first), (first.CushionScore, MatchHelper.GetCurrTurnPlayer()));
        Assert.Equal("11100055", MatchHelper.GetTurnReason());

        Place(new(0, -0.4, 0), new(0, 0, 0), new(-0.3, 0.6, 0), new(0.3, 0.6, 0));
        Strike(0, 0.4);
        Run(0.1);
        Assert.Equal((0, second), (first.CushionScore, MatchHelper.GetCurrTurnPlayer()));
        Assert.Equal("11100134", MatchHelper.GetTurnReason());
        Assert.Equal("22020108", Commentary);
    }

    [Fact]
    public void A_shot_that_is_taken_back_takes_its_turn_and_its_points_with_it()
    {
        Open(GameMode.Mode3Cushion, MatchType.Exercise);
        Run(20);
        Vect[] before = Layout();
        Strike(40, 0.8);
        Run(0.1);
        Assert.NotEqual(before, Layout());
        Assert.True(MatchHelper.isUseItemPossible());
        MatchHelper.BackPreviousBalls();
        Assert.Equal(before, Layout());
        Assert.Equal((MatchHelper.GetPlayer(0), MatchState.ShotWait), (MatchHelper.GetCurrTurnPlayer(), MatchHelper.GetMatchState()));
        Assert.False(MatchHelper.isUseItemPossible());
    }

    [Fact]
    public void Two_lines_of_the_commentator_that_don_t_fit_are_joined_by_a_word()
    {
        Open(GameMode.Mode4Ball, MatchType.Exercise);
        CaromEventAnalData shot = new(Table);
        CaromCommentary commentary = new();
        commentary.Begin();
        shot.SetNarration(NARRATION.CAN_COLLIDE);
        commentary.Update(shot);
        Run(0.04);
        shot.SetNarration(NARRATION.NEAR_MISS);
        commentary.Update(shot);
        Run(0.1);
        // Said already.
        shot.SetNarration(NARRATION.CAN_COLLIDE);
        commentary.Update(shot);
        Assert.Equal("2202008052000063\n22020083", Commentary);
    }
}
