/*
 * Checks how StageFile.Parse turns a designer's JSON text into waves, and how a wave then judges a
 * shot. Each test writes its JSON inline, parses it and looks at the result, so no test needs a
 * file on disk.
 */
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Core.Tests.Rules;

/// <summary>Mission stages as designers write them.</summary>
public sealed class StageFileTests
{
    [Theory]
    [InlineData("""{ "waves": [{}] }""", true)]
    [InlineData("""{ "waves": [{}, {}] }""", false)]
    [InlineData("""{ "mode": "freeplay", "waves": [{}, {}, {}] }""", true)]
    [InlineData("""{ "mode": "scenario", "waves": [{}] }""", false)]
    public void A_stage_without_a_mode_is_free_play_if_it_has_a_single_wave(string file, bool isFreePlay) =>
        Assert.Equal(isFreePlay, StageFile.Parse(file)!.isFreePlay);

    [Fact]
    public void A_wave_with_a_mistake_is_left_out_and_a_broken_file_is_refused()
    {
        // The second wave has a word where a number belongs and the third a position with one
        // coordinate. Just these two drop out, so the limits 3 and 4 remain, in their old order.
        StageFile stage = StageFile.Parse(
            """{ "waves": [{ "trylimit": 3 }, { "trylimit": "many" }, { "initballs": [{ "pos": [1] }] }, { "trylimit": 4 }] }""")!;
        Assert.Equal([3, 4], stage.waves.Select(static wave => wave.trylimit));
        Assert.Null(StageFile.Parse("{"));
        Assert.Null(StageFile.Parse("[]"));
    }

    [Theory]
    [InlineData(0, 4, new[] { 0, 2, 3 })]
    [InlineData(1, 4, new[] { 1, 2, 3 })]
    [InlineData(0, 3, new[] { 0, 1, 2 })]
    public void The_opponents_cue_ball_can_be_hidden_if_there_are_four_balls(int cueBall, int balls, int[] left)
    {
        // The hidden ball is the cue ball of the other seat: cue ball 0 loses ball 1, and cue ball
        // 1 loses ball 0. With three balls nothing is hidden, although the flag is set.
        string places = string.Join(',', Enumerable.Range(0, balls).Select(static ball => $$"""{ "index": {{ball}}, "pos": [0, 0] }"""));
        StageWave wave = StageFile.Parse(
            $$"""{ "waves": [{ "cueball": {{cueBall}}, "hiderivalcueball": true, "initballs": [{{places}}] }] }""")!.waves[0];
        Assert.Equal(left, wave.initballs!.Select(static ball => ball.Index));
    }

    /// <summary>
    /// With 2 wanted, 3 cushions are too many; with 3 wanted, 4 are fine. At 4-ball 2 cushions
    /// satisfy a wish for 1, and -1 asks for nothing, so 0 is enough.
    /// </summary>
    [Theory]
    [InlineData(2, 3, false, false)]
    [InlineData(2, 2, false, true)]
    [InlineData(3, 4, false, true)]
    [InlineData(3, 2, false, false)]
    [InlineData(1, 2, true, true)]
    [InlineData(-1, 0, false, true)]
    public void Up_to_two_wanted_cushions_must_be_met_exactly_except_at_4_ball(int wanted, int cushions, bool isFourBall, bool isEnough) =>
        Assert.Equal(
            isEnough, StageFile.Parse($$"""{ "waves": [{ "wallhitcount": {{wanted}} }] }""")!.waves[0].IsEnough(cushions, isFourBall));
}
