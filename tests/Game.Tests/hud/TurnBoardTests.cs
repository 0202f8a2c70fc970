using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Hud;

/// <summary>During practice, the board at the top says what to hit, and why the turn has come to this player.</summary>
public sealed class TurnBoardTests : PracticeTest
{
    static string[] Lines =>
        [.. new[] { "TurnTask", "TurnReason" }.Select(name => InGameUI.Instant!.Object.Find(name)!.Get<Label>()!.Text)];

    [Fact]
    public void The_board_explains_aiming_in_the_first_turn_and_names_a_foul_after_it()
    {
        OpenPractice();
        Assert.Equal([Say.Form.Breaks, Say.DragAcrossTheTableToTurn], Lines);
        // The shot misses all balls.
        Strike(180, 0.05);
        Assert.Equal(["11100126. 11100114", Say.FoulNoBallWasHit], Lines);
    }

    [Theory]
    [InlineData(GameMode.Mode3Cushion, MatchType.Exercise, Say.ThreeCushionsBeforeTheSecondBall)]
    [InlineData(GameMode.Mode4Ball, MatchType.Exercise, Say.HitBothRedBallsOnly)]
    [InlineData(GameMode.Mode3Cushion, MatchType.MissionStage, "")]
    public void Carom_practice_tells_what_scores(GameMode mode, MatchType type, string task)
    {
        Open(mode, type);
        // Before the first shot of 3-cushion, the balls roll up the table.
        Run(20);
        Assert.Equal([task, ""], Lines);
    }
}
