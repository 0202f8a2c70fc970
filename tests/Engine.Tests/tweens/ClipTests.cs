/*
 * Checks that ClipPlayer moves objects and makes a clip's timed calls correctly through pausing,
 * looping, chaining and copying. Build makes a player with a card below it and a clip "Found", and
 * puts the player on the stage. Run then advances time, and heard records the calls in the order
 * they arrive.
 */
using Felthaven.Engine.Tweens;

namespace Felthaven.Engine.Tests.Tweens;

public sealed class ClipTests : StageTest
{
    readonly List<string> heard = [];

    /// <summary>
    /// Set by Build, which each test has to call first.
    /// </summary>
    SceneObject card = null!;
    ClipPlayer player = null!;

    /// <summary>
    /// With frames of 2 seconds the whole one-second clip passes in a single frame, so all its
    /// calls fall due together and must still come in order of time.
    /// </summary>
    [Theory]
    [InlineData(0.02, 1f)]
    [InlineData(0.3, 1f)]
    [InlineData(2.0, 1f)]
    [InlineData(0.02, 3.5f)]
    public void A_clip_makes_each_call_once_and_in_order_at_any_speed_and_frame_rate(double frame, float speed)
    {
        Build(loops: false);
        player.Speed = speed;
        player.Play("Found");
        // Play writes the start position at once, before any frame runs.
        Assert.Equal(0f, card.Position.X);
        Run(4, frame);
        Assert.Equal(["begin", "SHOW_FX_LINE", "prize", "finished"], heard);
        Assert.Equal(100f, card.Position.X);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void Pause_holds_rewind_begins_anew_and_stop_drops_the_rest()
    {
        Build(loops: false);
        player.Play("Found");
        // Past the call at 0.5 but before "prize" at 0.6, which must therefore never be heard.
        Run(0.52);
        player.Pause();
        float held = card.Position.X;
        Run(2);
        Assert.Equal(held, card.Position.X);
        player.Rewind();
        Assert.Equal(0f, card.Position.X);
        player.Resume();
        Run(0.12);
        player.Stop();
        Run(2);
        Assert.Equal(["begin", "SHOW_FX_LINE", "begin"], heard);
    }

    [Fact]
    public void A_loop_calls_in_each_round_and_the_last_call_may_play_the_next_clip()
    {
        Build(loops: true);
        player.Play("Found");
        // Rounds begin at 0, 1, 2 and 3 seconds, and three of them have ended.
        Run(3.1);
        Assert.Equal(3, heard.Count(text => text == "finished"));
        Assert.Equal(4, heard.Count(text => text == "begin"));

        heard.Clear();
        player.Play("Chain");
        // "Chain" starts "Found" at 0.5 seconds, so "begin" comes first and "Found" is still
        // running at 1.2.
        Run(1.2);
        Assert.Equal("begin", heard[0]);
        Assert.Equal("Found", player.Current);
    }

    [Fact]
    public void A_copy_moves_and_calls_its_own_parts()
    {
        Build(loops: false);
        SceneObject copy = player.Object.Copy();
        copy.Get<ClipPlayer>()!.Play("Found");
        Run(2);
        Assert.Equal(0f, card.Position.X);
        Assert.Equal(100f, copy.Children[0].Position.X);
    }

    void Build(bool loops)
    {
        // A handler that captured this test class couldn't be copied, because the class leads to the original's parts.
        List<string> told = heard;
        card = new SceneObject("Card");
        // The calls stand out of order of time, so the player has to sort them. The one with a
        // text instead of an action goes to WhenTold.
        Clip found = new("Found", 1f)
        {
            Loops = loops,
            Moves = [card.Add(new PositionTween { To = new(100, 0, 0), Duration = 0.8f })],
            Calls =
            [
                new(1f, () => told.Add("finished")), new(0f, () => told.Add("begin")),
                new(0.5f, "SHOW_FX_LINE"), new(0.6f, () => told.Add("prize")),
            ],
        };
        player = new ClipPlayer { Name = "Player", WhenTold = heard.Add };
        // PlayFound belongs to the test class, so a player with "Chain" couldn't be copied; the
        // copying test builds without it.
        player.Clips = loops ? [found, new Clip("Chain", 0.5f) { Calls = [new(0.5f, PlayFound)] }] : [found];
        player.Children = [card];
        Stage.Add(player);
    }

    void PlayFound() => player.Play("Found");
}
