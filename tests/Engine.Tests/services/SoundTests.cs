/*
 * Checks playback timing, mixing, resampling and wave file reading without a sound device. Sources
 * are put on the stage, then either Run lets game time pass or Stage.Sound.Mix fills a buffer of
 * interleaved left and right samples. Both ways move playback on, so the order of these calls
 * decides which part of a clip is heard. The expected levels rest on a sample of 4096 coming out
 * as 0.375 at full volume.
 */
using Felthaven.Core.Data;
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Engine.Tests.Services;

public sealed class SoundTests : StageTest
{
    /// <summary>
    /// Mixer.Rate samples in two channels make Mixer.Rate / 2 frames, which is half a second.
    /// </summary>
    static readonly SoundClip halfSecond = new([.. Enumerable.Repeat((short)4096, Mixer.Rate)], Mixer.Rate, 2);

    static SoundSource NewSource(bool loop = false)
    {
        SoundSource source = new() { Clip = halfSecond, Loop = loop };
        Stage.Add(source);
        return source;
    }

    [Fact]
    public void Without_a_speaker_a_sound_lasts_as_long_as_with_one()
    {
        SoundSource once = NewSource();
        SoundSource forever = NewSource(loop: true);
        once.Play();
        forever.Play();
        Run(0.48);
        Assert.True(once.IsPlaying);
        Run(0.04);
        Assert.False(once.IsPlaying);
        once.Play();
        Run(0.3);
        // Play starts over: without that, 0.3 + 0.3 seconds would already be past the clip's end
        // at 0.5.
        once.Play();
        Run(0.3);
        Assert.True(once.IsPlaying);
        Run(60);
        Assert.True(forever.IsPlaying);
        forever.Object.On = false;
        Assert.False(forever.IsPlaying);

        SoundSource empty = NewSource();
        empty.Clip = null;
        empty.Play();
        Assert.False(empty.IsPlaying);
    }

    [Fact]
    public void The_mix_is_the_sum_of_all_sources()
    {
        SoundSource loud = NewSource(loop: true);
        SoundSource quiet = NewSource(loop: true);
        quiet.Volume = 0.5f;
        loud.Play();
        quiet.Play();
        // 0.375 from the loud source plus 0.5 * 0.375 = 0.1875 from the quiet one.
        Assert.Equal(0.5625f, Listen());
        loud.Mute = true;
        // Heard and dropped, so that the new level is demanded only from the piece after a change.
        Listen();
        Assert.Equal(0.1875f, Listen());
        loud.Mute = false;
        quiet.Volume = 1f;
        NewSource().Play();
        Listen();
        // Three full sources add up to 1.125, which the mixer must keep within 1.
        Assert.InRange(Listen(), 0.9f, 1f);
        loud.Object.Destroy();
        quiet.Stop();
        Listen();
        Assert.Equal(0.375f, Listen());
    }

    [Fact]
    public void A_higher_sound_is_over_sooner_and_one_from_the_right_is_softer_on_the_left()
    {
        SoundSource source = NewSource();
        (source.Pitch, source.Pan) = (2f, 0.5f);
        source.Play();
        // A quarter of a second in stereo, which at double pitch uses up the whole half-second
        // clip.
        float[] piece = new float[Mixer.Rate / 2];
        Stage.Sound.Mix(piece);
        Assert.Equal((0.1875f, 0.375f), (piece[0], piece[1]));
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_loop_made_at_another_rate_keeps_its_pitch_and_has_no_seam()
    {
        const int rate = 22050;
        const double pitch = 441;
        // One period is 22050 / 441 = 50 samples, and 22050 / 9 = 2450 samples hold 49 whole
        // periods, so the end joins the start. The half second mixed below plays 4.5 rounds and
        // crosses the seam four times.
        short[] wave = [.. Enumerable.Range(0, rate / 9).Select(i => (short)(4096 * Math.Sin(2 * Math.PI * pitch * i / rate)))];
        SoundSource source = new() { Clip = new SoundClip(wave, rate, 1), Loop = true };
        Stage.Add(source);
        source.Play();
        float[] piece = new float[Mixer.Rate];
        Stage.Sound.Mix(piece);
        for (int i = 0; i < piece.Length; i += 2)
        {
            Assert.Equal(0.375 * Math.Sin(2 * Math.PI * pitch * (i / 2) / Mixer.Rate), piece[i], 0.001);
            Assert.Equal(piece[i], piece[i + 1]);
        }
    }

    [Fact]
    public void A_wave_file_of_any_rate_becomes_a_clip_unless_it_is_damaged()
    {
        using MemoryStream bytes = new();
        using BinaryWriter wave = new(bytes);
        const int rate = 22050;
        wave.Write("RIFF"u8);
        // Counts the bytes after this field: 4 for "WAVE", 24 for the format block, 8 for the data
        // header and two for each sample.
        wave.Write(36 + rate * 2);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        // BinaryWriter picks the field's width by the argument's type, so the casts to short keep
        // the header's layout.
        wave.Write((short)1);
        wave.Write((short)1);
        wave.Write(rate);
        wave.Write(rate * 2);
        wave.Write((short)2);
        wave.Write((short)16);
        wave.Write("data"u8);
        wave.Write(rate * 2);
        for (int i = 0; i < rate; i++) wave.Write((short)8192);
        SoundClip? clip = SoundClip.Read(new TextAsset("tone", bytes.ToArray()));
        Assert.NotNull(clip);
        Assert.Equal(1.0, clip.Seconds);
        Assert.Null(SoundClip.Read(new TextAsset("none", "no sound at all"u8.ToArray())));
    }

    /// <summary>
    /// Returns the right channel's last sample, after 1023 frames in which a change can settle.
    /// </summary>
    static float Listen()
    {
        float[] piece = new float[2048];
        Stage.Sound.Mix(piece);
        return piece[^1];
    }
}
