/*
 * Lets computer players finish a frame in four places and measures how long they aim. The loop
 * moves the game on in small steps, adds up the time spent in ShotWait and closes a measurement
 * when that state ends. The frame counts as over once another match has taken its place.
 */
namespace Felthaven.Game.Tests.Match.Computer;

public sealed class ComputerPlayerTests : GameTest
{
    const double LongestTurn = 30;

    [Theory]
    [InlineData("computer-8ball")]
    [InlineData("computer-9ball")]
    [InlineData("computer-3cushion")]
    [InlineData("computer-4ball")]
    public void Computers_play_a_frame_to_its_end_at_the_pace_of_people(string place)
    {
        Stage.Random = new(3);
        OpenPlace(place);
        Run(0.1);
        RunningMatch frame = RunningMatch.Current!;
        double aiming = 0, longest = 0, shortest = double.MaxValue;
        bool isOver = false;
        // The limit is 60,000 steps of 0.02 seconds, or 20 minutes of game time.
        for (int i = 0; i < 50 * 60 * 20 && !isOver; i++)
        {
            Run(0.02);
            bool isAiming = MatchHelper.GetMatchState() == MatchState.ShotWait;
            if (!isAiming && aiming > 0) (longest, shortest) = (Math.Max(longest, aiming), Math.Min(shortest, aiming));
            aiming = isAiming ? aiming + 0.02 : 0;
            // The cue is drawn on the side of the cue ball that it will hit.
            if (isAiming)
                Assert.Equal(Math.Sign(GameManager.Instant!.GetCurrentCueSpinX()), Math.Sign(GameManager.Instant.GetCurrentCueSpinUIX()));
            // After the result, this place opens the next frame.
            isOver = RunningMatch.Current != frame;
        }

        Assert.True(isOver);
        Assert.InRange(longest, 3, LongestTurn);
        Assert.InRange(shortest, 2, LongestTurn);
    }
}
