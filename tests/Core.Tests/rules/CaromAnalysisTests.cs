/*
 * Covers two parts of the analysis of carom shots: the catalogue of cushion patterns, and the
 * tracker that tells whether two balls will meet or miss. The tracker test moves the ball by hand
 * and calls Update after each move, as the tracker judges from successive positions.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules.Carom;

namespace Felthaven.Core.Tests.Rules;

public class CaromAnalysisTests
{
    const double Step = 0.02;

    [Fact]
    public void Every_pattern_has_mirrored_versions()
    {
        PatternDef[] all = PatternCatalogue.Build();
        Assert.Equal(80, all.Length);
        // Single throws if no pattern or more than one has these steps, so this also shows that
        // the sequence is unique.
        Assert.Equal(_3CUSHION_PATTERN.TICKY, all.Single(one => one.Steps.SequenceEqual([2, 0, 2, 3])).Pattern);
        Assert.Equal(_3CUSHION_PATTERN.RAILBANK, all.Single(one => one.Steps.SequenceEqual([1, 0, 4, 3])).Pattern);
    }

    [Theory]
    // The cue ball comes from the left. The second value is how far the other ball lies beside its path, in metres.
    [InlineData(true, 0, NARRATION.CAN_COLLIDE)]
    [InlineData(false, 0, NARRATION.CAN_BECOME_FOUL)]
    [InlineData(true, 0.07, NARRATION.NEAR_MISS)]
    [InlineData(false, 0.07, NARRATION.NEAR_MISS_FOUL)]
    [InlineData(true, 0.1, NARRATION.ENOUGH_MISS)]
    [InlineData(true, 0.13, NARRATION.NONE)]
    public void Two_balls_meet_or_miss_each_other(bool needed, double beside, NARRATION last)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_4BALL, 1, randomRoll: false);
        TwoBallTopology tracker = new(new BallCushionUtil(table), needed);
        tracker.Reset();
        BallType ball = new() { r = new(-0.25, 0, 0), v = new(2, 0, 0) }, other = new() { r = new(0.25, beside, 0) };
        tracker.Set(ball, other);
        tracker.Update(Step);
        // One update isn't enough for a verdict, so the first must still say nothing.
        Assert.Equal(NARRATION.NONE, tracker.GetNarration());
        tracker.Update(Step);
        if (beside == 0) Assert.Equal(0.667, tracker.GetCollisionTime(), 3);
        NARRATION found = tracker.GetNarration();
        // Carries the ball past the other in small moves. Whatever is said before it has passed is
        // reset to NONE, and afterwards the last real narration is kept even if the tracker falls
        // silent again.
        for (; beside > 0 && ball.r.x < 0.4; ball.r.x += 0.015)
        {
            tracker.Update(Step);
            if (ball.r.x > other.r.x && tracker.GetNarration() != NARRATION.NONE) found = tracker.GetNarration();
            else if (ball.r.x <= other.r.x) found = NARRATION.NONE;
        }

        Assert.Equal(last, found);
    }
}
