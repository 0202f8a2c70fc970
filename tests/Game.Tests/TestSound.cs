/*
 * Builds a small WAV file in memory so that tests can decide how long a clip lasts.
 */
namespace Felthaven.Game.Tests;

/// <summary>Silence of any length, as a WAV file.</summary>
static class TestSound
{
    public static byte[] Tone(double seconds)
    {
        const int rate = 8000;
        int samples = (int)(seconds * rate);
        using MemoryStream bytes = new();
        using BinaryWriter wave = new(bytes);
        wave.Write("RIFF"u8);
        // This size counts what follows it: 36 bytes of headers and one byte per sample, so 0.1
        // seconds give 800 samples and 836.
        wave.Write(36 + samples);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        wave.Write((short)1);
        wave.Write((short)1);
        wave.Write(rate);
        wave.Write(rate);
        wave.Write((short)1);
        wave.Write((short)8);
        wave.Write("data"u8);
        wave.Write(samples);
        wave.Write(new byte[samples]);
        return bytes.ToArray();
    }
}
