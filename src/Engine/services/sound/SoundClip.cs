using Felthaven.Core.Data;
using Raylib_cs;

namespace Felthaven.Engine.Services.Sound;

/// <summary>A sound in memory, at whatever rate it was made.</summary>
public sealed class SoundClip(short[] samples, int rate, int channels)
{
    /// <summary>In moments, each with a sample for every channel.</summary>
    public int Length { get; } = samples.Length / channels;

    public int Rate => rate;

    public double Seconds => Length / (double)rate;

    /// <summary>From a WAV or OGG file; null when it is none.</summary>
    public static unsafe SoundClip? Read(TextAsset file)
    {
        string kind = file.Bytes.AsSpan().StartsWith("OggS"u8) ? ".ogg" : ".wav";
        Wave wave = Raylib.LoadWaveFromMemory(kind, file.Bytes);
        if (wave.Data == null || wave.SampleCount == 0) return null;
        int rate = (int)wave.SampleRate, channels = Math.Min((int)wave.Channels, 2);
        Raylib.WaveFormat(ref wave, rate, 16, channels);
        short[] samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * channels).ToArray();
        Raylib.UnloadWave(wave);
        return new SoundClip(samples, rate, channels);
    }

    /// <summary>Left and right at a moment that may lie between two samples, from -1 to 1.</summary>
    internal (float Left, float Right) At(double moment, bool loop)
    {
        int before = (int)moment;
        float share = (float)(moment - before);
        float left = Between(before, share, 0, loop);
        return (left, channels == 1 ? left : Between(before, share, 1, loop));
    }

    // A curve through four samples: straight lines between them would hiss.
    float Between(int before, float share, int channel, bool loop)
    {
        float b = Sample(before, channel, loop);
        if (share == 0f) return b / 32768f;
        float a = Sample(before - 1, channel, loop), c = Sample(before + 1, channel, loop), d = Sample(before + 2, channel, loop);
        float bend = a - 2.5f * b + 2f * c - 0.5f * d;
        float twist = 0.5f * (d - a) + 1.5f * (b - c);
        return (((twist * share + bend) * share + 0.5f * (c - a)) * share + b) / 32768f;
    }

    // A loop goes on behind its end and before its beginning; other sounds are silent there.
    float Sample(int moment, int channel, bool loop)
    {
        if ((uint)moment >= (uint)Length)
        {
            if (!loop) return 0f;
            moment = (moment + Length) % Length;
        }

        return samples[moment * channels + channel];
    }
}
