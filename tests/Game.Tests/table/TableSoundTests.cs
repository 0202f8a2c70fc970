/*
 * Checks what a player hears of the balls: pitch, volume, place and variety. Open registers a
 * sound list and generated tones before it opens an 8-ball table. The tests then report hits
 * straight to the physics' sound interface, let a frame pass and look at the sources that are
 * playing. No ball has to move for this.
 */
using Felthaven.Core.Physics;
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.Tests.Table;

public sealed class TableSoundTests : TableTest
{
    static readonly string[] sounds =
    [
        "BREAK", "BALL_COLLISION", "BALL_COLLISION_2", "BALL_COLLISION_3", "BALL_COLLISION_4",
        "CUSHION_COLLISION", "CUSHION_COLLISION_2", "CUSHION_COLLISION_3", "BALL_POCKET", "BALL_POCKET_2", "BALL_POCKET_3",
    ];

    /// <summary>
    /// The table's y axis is heard from side to side, so a negative y has to give a negative pan.
    /// </summary>
    static readonly Vect left = new(0, -0.8, 0);
    static readonly Vect right = new(0, 0.8, 0);

    static IBallSounds Hits => Table.Physic.Sounds!;

    [Fact]
    public void A_harder_hit_sounds_brighter_each_sounds_where_it_happens_and_no_two_in_a_row_are_the_same()
    {
        Open();
        foreach (Action<float, Vect> hit in new Action<float, Vect>[] { Hits.Balls, Hits.Cushion, Hits.Pocket })
        {
            hit(0.3f, left);
            var (first, soft, softPan) = Heard();
            hit(1f, right);
            // Heard lets the first tone end before this hit is made, so there is a single source
            // each time.
            var (second, hard, hardPan) = Heard();
            Assert.NotSame(first, second);
            Assert.True(soft < hard, $"{soft} {hard}");
            Assert.InRange(softPan, -0.34f, -0.2f);
            Assert.InRange(hardPan, 0.2f, 0.34f);
        }
    }

    [Fact]
    public void A_break_is_one_crack_as_loud_as_its_hardest_contact()
    {
        Open();
        // All 20 contacts fall between two frames. The loudest is the eighth, so neither the first
        // nor the last may decide the volume.
        for (int i = 0; i < 20; i++) Hits.Balls(i == 7 ? 0.9f : 0.1f, right);
        SoundSource crack = Assert.Single(Playing());
        // The length tells which clip it is: only BREAK lasts 1 s, the others 0.04 s.
        Assert.Equal((0.9f, 1.0), (crack.Volume, crack.Clip!.Seconds));
    }

    [Fact]
    public void Hits_leave_no_garbage()
    {
        Open();
        Run(1);
        long quiet = Allocations.Of(() => Run(2));
        // Rattle runs 100 frames of 0.02 s, the same 2 s as the quiet stretch, so the 120 hits may
        // add nothing to what the frames allocate.
        Assert.InRange(Allocations.Of(Rattle), 0, quiet);

        static void Rattle()
        {
            for (int i = 0; i < 100; i++)
            {
                Hits.Balls(0.5f, left);
                if (i % 10 == 0) Hits.Cushion(0.5f, left);
                if (i % 10 == 5) Hits.Pocket(0.5f, left);
                Run(0.02);
            }
        }
    }

    void Open()
    {
        AddResource("Sound/SoundListConfig.txt", string.Concat(sounds.Select(id => $"id={id} type=EFFECT name={id}\r\n")));
        foreach (string id in sounds) AddResource($"Sound/{id}.wav", TestSound.Tone(id == "BREAK" ? 1 : 0.04));
        Open(GameMode.Mode8Ball);
        Run(0.2);
    }

    static (SoundClip Clip, float Pitch, float Pan) Heard()
    {
        SoundSource source = Assert.Single(Playing());
        // Takes the values before time runs on, as the source may change once its tone is over.
        var heard = (source.Clip!, source.Pitch, source.Pan);
        Run(0.2);
        return heard;
    }

    static List<SoundSource> Playing()
    {
        // Hits are only heard after a frame has passed.
        Run(0.02);
        return [.. JukeBox.Instant.Object.GetAll<SoundSource>().Where(source => source.IsPlaying)];
    }
}
