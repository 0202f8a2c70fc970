using Felthaven.Core.Data;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Services.Sound;

/// <summary>A sound in memory, at whatever rate it was made.</summary>
public sealed class SoundClip(short[] samples, int rate, int channels)
{
    /// <summary>In moments, each with a sample for every channel.</summary>
    public int Length { get; } = samples.Length / channels;

    public int Rate => rate;

    public double Seconds => Length / (double)rate;

    /// <summary>From a WAV file; null when it is none.</summary>
    public static unsafe SoundClip? Read(TextAsset file)
    {
        SDL_AudioSpec form;
        byte* raw, even = null;
        uint rawLength;
        int length;
        fixed (byte* bytes = file.Bytes)
        {
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Bytes.Length), true, &form, &raw, &rawLength)) return null;
        }

        SDL_AudioSpec wanted = form with { format = SDL_AUDIO_S16, channels = Math.Min(form.channels, 2) };
        bool isSound = SDL_ConvertAudioSamples(&form, raw, (int)rawLength, &wanted, &even, &length) && length > 0;
        SoundClip? clip = isSound
            ? new(new ReadOnlySpan<short>(even, length / sizeof(short)).ToArray(), wanted.freq, wanted.channels)
            : null;
        SDL_free(raw);
        SDL_free(even);
        return clip;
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
