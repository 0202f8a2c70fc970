using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>A finger puts the cue ball down, never on another ball and never outside.</summary>
public sealed class BallInHandTests : PracticeTest
{
    // Distances are in units of the scene, where a ball counts with a radius of 0.56.
    [Theory]
    [InlineData(0, 0, 0.5, 1.2054)]
    [InlineData(0, -0.84, -0.5, 1.148)]
    public void A_cue_ball_that_is_put_on_another_ball_moves_aside(double x, double y, float beside, double apart)
    {
        OpenPractice();
        Strike(0, 1);
        Put((0, 0.2, 0.2), (4, x, y), (8, 0.3, 0.6));
        // The shot hits no ball, so the opponent gets ball in hand.
        Strike(180, 0.05);
        Assert.True(Frame.isFreeCueBall);

        using Hand hand = new();
        Vector3 other = BPCoordinateConverter.FooToViewPosition(Table.GetBall(4)!);
        Vector2 from = BPUIHelper.BallToScreenPosition(0);
        Vector3 goal = BPUIHelper.MainCamera!.WorldToScreenPoint(other + new Vector3(0, 0, beside));
        hand.Drag(from, new Vector2(goal.X, goal.Y));
        hand.Run(0.1);
        Vector3 way = BPCoordinateConverter.FooToViewPosition(Table.GetBall(0)!) - other;
        Assert.Equal(apart, way.Length(), 0.002);
        Assert.Equal(0, way.X, 0.01);
        // The cue ball moves towards the finger, or to the other side where a cushion is in the way.
        Assert.Equal(y == 0, way.Z * beside > 0);
    }

    [Fact]
    public void A_break_stays_behind_the_head_string()
    {
        OpenPractice();
        using Hand hand = new();
        Vector2 from = BPUIHelper.BallToScreenPosition(0);
        hand.Drag(from, from + new Vector2(300, 100));
        Assert.Equal(-0.44, Table.GetCueBallPos().y, 1e-6);
        Assert.True(Table.GetCueBallPos().x < -0.1);
    }

    [Fact]
    public void The_turns_time_doesnt_run_while_a_player_moves_a_ball_in_practice()
    {
        OpenPractice();
        using Hand hand = new();
        int seat = Seat;
        Vector2 ball = BPUIHelper.BallToScreenPosition(0);
        Engine.Input.Pointer.Report(ball, true);
        hand.Run(40);
        Assert.Equal(seat, Seat);
        Assert.InRange(Frame.GetCurrTurnPlayer()!.GetTurnTimeAmount(), 0, 0.05f);
        hand.Release();
        hand.Run(33);
        Assert.NotEqual(seat, Seat);
    }

    [Fact]
    public void The_hand_on_the_cue_ball_is_only_shown_in_the_players_own_turn()
    {
        const long me = 1, opponent = 2;
        NetData.Instant.AccountProfile.account.serialID = me;
        Open(GameMode.Mode8Ball);
        (Frame.GetPlayer(0)!.serialID, Frame.GetPlayer(1)!.serialID) = (me, opponent);
        foreach (long shooter in new[] { me, opponent })
        {
            Frame.NextTurn(shooter, breakCueBall: false, freeCueBall: true, 30, 1);
            Run(1);
            Assert.Equal(
                shooter == me, Stage.FindAll<Sprite>().Any(static sprite => sprite is { ActiveAndEnabled: true, Object.Name: "Hand" }));
        }
    }
}
