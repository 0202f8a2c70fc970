/*
 * Checks particle emitters inside panels: their place in the drawing order, their course of life,
 * and particles that live in the scene's space. Each test opens a panel with an emitter, runs some
 * time and then looks at Alive, the particles that exist at that moment.
 */
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Particles;
using Felthaven.Engine.Tests.Widgets;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Tests.Particles;

public sealed class EmitterTests : InterfaceTest
{
    [Fact]
    public void Sparks_are_drawn_above_their_card_and_below_panels_that_cover_it()
    {
        Emitter sparks = new("spark") { Burst = 5 };
        Panel card = new() { Depth = 5, Children = [new Slab { Name = "card", Children = [sparks] }] };
        Panel cover = new() { Depth = 6, Children = [new Slab()] }, below = new() { Depth = 1, Children = [new Slab()] };
        Open(card, cover, below);
        sparks.StandOn(card.Object);
        // Tries depth 5 and then 8, so the card is first below and then above the cover at 6. The
        // sparks have to follow it.
        for (int depth = 5; depth <= 8; depth += 3)
        {
            card.Depth = depth;
            Run(0.02);
            Assert.True(sparks.Queue > card.HighestQueue && sparks.Queue > below.HighestQueue);
            Assert.Equal(depth < cover.Depth, sparks.Queue < cover.StartingQueue);
        }
    }

    [Fact]
    public void An_effect_ends_restarts_when_switched_on_and_lets_code_move_its_particles()
    {
        Emitter sparks = new("spark") { Burst = 20, Most = 12, Life = 0.5f, Duration = 0.1f, Speed = 100f, Size = 10f, On = false };
        Open(new Panel { Children = [sparks] });
        sparks.Size *= 2f;
        sparks.On = true;
        Run(0.1);
        // Most cuts the burst of 20 down to 12.
        Assert.Equal(12, sparks.Alive.Length);
        Assert.Equal(20f, sparks.Alive[0].Size);
        sparks.Alive[0].Position = new Vector2(500, 0);
        Run(0.02);
        // The particle goes on from where the test has put it; at a speed of 100 it moves only
        // about 2 units in 0.02 s.
        Assert.InRange(sparks.Alive[0].Position.X, 490, 510);
        Assert.False(sparks.IsOver);
        // Outlasts the emitter's 0.1 s and the 0.5 s that a particle lives.
        Run(0.6);
        Assert.True(sparks.IsOver);

        sparks.On = false;
        sparks.On = true;
        Run(0.06);
        Assert.Equal(12, sparks.Alive.Length);
    }

    [Fact]
    public void Particles_of_the_scene_stay_behind_when_their_source_moves_on()
    {
        Emitter trail = new("spark") { Burst = 1, Speed = 0f, InSceneSpace = true, Loops = false };
        InterfaceRoot root = Open(new Panel { Children = [trail] });
        Run(0.04);
        trail.At = new Vector2(300, 0);
        Run(0.04);
        // Without speed the particle stays where it was born, though its emitter is now at 300.
        Assert.Equal(Vector2.Zero, trail.Alive[0].Position);
        // No size was set, so 16 is the one it begins with. In scene space it is measured in scene
        // units, hence the factor.
        Assert.Equal(16f * root.UnitScale, trail.Alive[0].Size, 4);
    }

    [Fact]
    public void A_steady_effect_allocates_nothing()
    {
        Open(new Panel { Children = [new Emitter("spark") { Rate = 100, Loops = true, Spin = new Between(-90, 90) }] });
        Assert.Equal(0, BytesOf(100));
    }
}
