using Felthaven.Core.Data;
using Raylib_cs;

namespace Felthaven.Engine.Services.Sound;

/// <summary>A sound as the mixer wants it: 44,100 pairs of left and right a second.</summary>
public sealed class SoundClip(short[] samples)
{
    public const int Rate = 44100;

    internal short[] Samples { get; } = samples;

    public int Length => Samples.Length / 2;

    /// <summary>From a WAV or OGG file; null when it is none.</summary>
    public static unsafe SoundClip? Read(TextAsset file)
    {
        string kind = file.Bytes.AsSpan().StartsWith("OggS"u8) ? ".ogg" : ".wav";
        Wave wave = Raylib.LoadWaveFromMemory(kind, file.Bytes);
        if (wave.Data == null || wave.SampleCount == 0) return null;
        Raylib.WaveFormat(ref wave, Rate, 16, 2);
        short[] samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return new SoundClip(samples);
    }
}
