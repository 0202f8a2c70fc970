/*
 * Moves a single reel by hand, 60 steps a second and without a scene, and checks its phases, speed
 * and place of rest. Begin starts a spin, StopSlot or Hurry allows its end, and Advance carries it
 * on until the phase is Result. Several spins run on the same reel, so anything left over from one
 * would disturb the next.
 */
using Felthaven.Game.Slots.Machine;
using static Felthaven.Game.Slots.Machine.ReelMotion;

namespace Felthaven.Game.Tests.Slots;

/// <summary>Where a reel comes to rest, and when.</summary>
public sealed class ReelMotionTests : GameTest
{
    const int Symbols = 5;
    const float Frame = 1f / 60f;

    readonly ReelMotion reel = new();

    [Theory, InlineData(false, 0f), InlineData(true, 1.5f)]
    public void A_reel_rests_on_the_last_symbol_that_came_in_or_between_the_next_two(bool isHalfLine, float steps)
    {
        for (int spin = 0; spin < 30; spin++)
        {
            reel.Begin(hasOmen: false, isHalfLine, Symbols);
            reel.StopSlot = true;
            int seen = 0;
            while (reel.Now != Phase.Result)
            {
                // In the end this holds the newest symbol from just before the target was chosen.
                // It is read before the step while the reel slows down, and after it as long as
                // there is no target.
                if (reel.Now == Phase.Slowdown) seen = reel.Newest;
                reel.Advance(Frame);
                if (reel.Target == null) seen = reel.Newest;
            }

            Assert.InRange(reel.Target!.Value - seen, 0, 1);
            // On a half line a target of 7 means rest at 8.5 steps, between two symbols.
            Assert.Equal((reel.Target.Value + steps) * Step, reel.Way, 0.01f);
        }
    }

    [Fact]
    public void A_reel_turns_until_the_machine_lets_it_stop()
    {
        reel.Begin(hasOmen: false, isHalfLine: false, Symbols);
        float way = Turn(20f);
        Assert.Equal(Phase.Roll, reel.Now);
        // At full speed 20 seconds would make 70 000. The lower bound leaves one second's way for
        // the start.
        Assert.InRange(way, 19f * 3500f, 20f * 3500f);
        reel.StopSlot = true;
        Turn(1.5f);
        Assert.Equal(Phase.Result, reel.Now);
    }

    [Fact]
    public void An_omen_keeps_the_reel_turning_for_two_and_a_half_seconds_unless_the_player_hurries_it()
    {
        reel.Begin(hasOmen: true, isHalfLine: false, Symbols);
        reel.StopSlot = true;
        while (reel.Now != Phase.Omen) reel.Advance(Frame);
        float time = 0f, from = reel.Way;
        for (; reel.Now == Phase.Omen; time += Frame) reel.Advance(Frame);
        Assert.InRange(time, 2.38f, 2.62f);
        // During an omen the reel turns one and a half times as fast as the usual 3500.
        Assert.Equal(5250f, (reel.Way - from) / time, 100f);

        reel.Begin(hasOmen: true, isHalfLine: false, Symbols);
        // StopSlot isn't set here: hurrying alone must bring the reel to rest, and without the
        // omen's wait.
        reel.Hurry();
        Turn(0.9f);
        Assert.Equal(Phase.Result, reel.Now);
    }

    float Turn(float seconds)
    {
        float from = reel.Way;
        for (; seconds > 0f; seconds -= Frame) reel.Advance(Frame);
        return reel.Way - from;
    }
}
