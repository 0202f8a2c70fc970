using static Felthaven.Game.Match.Pool.PoolCommentary;

namespace Felthaven.Game.Tests.Match;

/// <summary>What is said about a shot at pool.</summary>
public sealed class PoolCommentaryTests : PracticeTest
{
    static Label Words => InGameUI.Instant!.Object.Named("Commentary words")!.Get<Label>()!;

    /// <summary>There are two sentences for everything.</summary>
    static void Says(NarrationType type) => Assert.Contains(Words.Text, new[] { $"{62006001 + (int)type}", $"{62006101 + (int)type}" });

    static void OpenTable(PlayBallType group)
    {
        OpenPractice();
        Strike(0, power: 1);
        Run(3);
        if (group != PlayBallType.None) Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, group);
        Words.Text = "";
    }

    [Theory]
    [InlineData(PlayBallType.None, 8, NarrationType.Ball8Pocket)]
    [InlineData(PlayBallType.SolidBall, 8, NarrationType.Ball8Pocket)]
    [InlineData(PlayBallType.SolidBall, 12, NarrationType.OtherBallCollision)]
    [InlineData(PlayBallType.SolidBall, 1, NarrationType.LastBallRemain)]
    public void The_ball_that_drops_gets_its_word(PlayBallType group, int potted, NarrationType said)
    {
        OpenTable(group);
        Put((0, 0.25, 0), (potted, 0.35, 0), (potted == 8 ? 1 : 8, 0, -0.5), (9, 0, -0.7));
        if (group != PlayBallType.None) Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, group);
        Strike(AngleTo(potted), 0.4);
        Says(said);
    }

    /// <summary>With the first shot the 8 wins.</summary>
    [Fact]
    public void Nobody_regrets_the_8_on_the_break()
    {
        OpenPractice();
        Put((0, 0.25, 0), (8, 0.35, 0), (1, 0, -0.5), (9, 0, -0.7));
        Strike(AngleTo(8), 0.4);
        Assert.Equal("", Words.Text);
    }

    [Fact]
    public void A_cue_ball_that_drops_is_not_called_somebody_s_ball()
    {
        OpenTable(PlayBallType.None);
        Put((0, 0, 0), (1, 0, 0.3), (8, 0.3, 0.6), (9, -0.3, -0.6));
        Strike(90, 0.8);
        Says(NarrationType.CueBallPocket);
    }

    [Theory]
    [InlineData(3, -312f)]
    [InlineData(4, 202f)]
    public void Words_about_a_ball_that_drops_on_the_right_stay_on_the_screen(int pocket, float height)
    {
        OpenPractice();
        CommentaryBubble.Instant!.Show(NarrationType.PowerBallPocket, 5);
        Table.GetBall(5)!.in_hole = pocket;
        Run(0.02);
        Assert.Equal(new Vector3(342f, height, 0f), InGameUI.Instant!.Object.Named("CommentaryBubble")!.Position);
    }
}
