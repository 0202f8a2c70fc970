/*
 * Checks which line the commentator picks for a shot and where its bubble appears. Says accepts
 * either of the two text numbers that belong to an event, 100 apart. Most tests start with
 * OpenTable, which plays the break and clears the words, so that what is read later comes from the
 * tested shot.
 */
using Felthaven.Game.Table.Look;
using static Felthaven.Game.Match.Pool.PoolCommentary;

namespace Felthaven.Game.Tests.Match;

/// <summary>The commentator's lines about shots at pool.</summary>
public sealed class PoolCommentaryTests : PracticeTest
{
    static Label Words => InGameUI.Instant!.Object.Find("Commentary words")!.Get<Label>()!;

    /// <summary>Checks for either of the two sentences that exist for each event.</summary>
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
    public void The_commentator_has_a_line_for_each_kind_of_potted_ball(PlayBallType group, int potted, NarrationType said)
    {
        OpenTable(group);
        // The fourth ball is the 8, or the 1 when the 8 is potted, so no ball is placed twice.
        // With the 1 potted, the player has no solid ball left, hence LastBallRemain.
        Put((0, 0.25, 0), (potted, 0.35, 0), (potted == 8 ? 1 : 8, 0, -0.5), (9, 0, -0.7));
        // The group is decided again because the layout has changed since OpenTable did so.
        if (group != PlayBallType.None) Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, group);
        Strike(AngleTo(potted), 0.4);
        Says(said);
    }

    /// <summary>Potting the 8 with the break wins.</summary>
    [Fact]
    public void The_commentator_says_nothing_about_an_8_potted_with_the_break()
    {
        // OpenTable is left out here because it would play the break; this way the strike below is
        // the break.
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
        // Angle 90 sends the cue ball along y = 0 towards negative x, past the three other balls,
        // which lie at least 0.3 to the side of that line.
        Strike(90, 0.8);
        Says(NarrationType.CueBallPocket);
    }

    [Theory]
    [InlineData(0.3, 0.76)]
    [InlineData(-0.1, -0.76)]
    public void The_commentary_on_a_ball_appears_on_the_rail_nearer_to_the_ball(double x, double y)
    {
        OpenPractice();
        Put((5, x, y));
        CommentaryBubble.Instant!.Show(NarrationType.PowerBallPocket, 5);
        Run(0.02);
        Slab words = InGameUI.Instant!.Object.Find("CommentaryBubble")!.Get<Slab>()!;
        Vector2 fromMiddle = words.At + new Vector2(0f, TableCamera.BelowMiddle);
        // A positive x on the table lies below the middle of the screen, so a ball at 0.3 needs a
        // negative Y and one at -0.1 a positive Y.
        Assert.Equal(x > 0, fromMiddle.Y < 0f);
        // The bubble's inner edge counts, not its middle, and one unit of overlap is allowed. The
        // balls at y = 0.76 and -0.76 pull it towards the ends, where it must still fit.
        Assert.True(MathF.Abs(fromMiddle.Y) - words.Height / 2f >= (float)TableShape.Short - 1f, "They lie over the cloth.");
        Assert.True(MathF.Abs(fromMiddle.X) + words.Width / 2f <= TableShape.Wide, "They leave the table.");
    }
}
