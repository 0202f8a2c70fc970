using System.Buffers.Binary;
using System.Text;
using Felthaven.Sounds.Mixing;

namespace Felthaven.Sounds.Output;

/// <summary>Sounds as WAV files with 16 bits. A comment inside identifies the recipe and the program that made it.</summary>
public static class WaveFile
{
    const int header = 104, commentAt = 56, commentLength = 40;

    public static void Write(string path, Track track, string madeFrom, bool small)
    {
        bool mono = track.Left.SequenceEqual(track.Right);
        float[][] channels = mono ? [track.Left.ToArray()] : [track.Left.ToArray(), track.Right.ToArray()];
        if (small) channels = [.. channels.Select(Halved)];
        int count = channels[0].Length, frame = 2 * channels.Length, rate = small ? Track.Rate / 2 : Track.Rate;
        byte[] bytes = new byte[header + count * frame];

        void Word(int at, string word) => Encoding.ASCII.GetBytes(word, bytes.AsSpan(at));
        void Number(int at, int number) => BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(at), number);
        Word(0, "RIFF");
        Number(4, bytes.Length - 8);
        Word(8, "WAVEfmt ");
        Number(16, 16);
        Number(20, 1 | channels.Length << 16);
        Number(24, rate);
        Number(28, rate * frame);
        Number(32, frame | 16 << 16);
        Word(36, "LIST");
        Number(40, commentLength + 12);
        Word(44, "INFOICMT");
        Number(52, commentLength);
        Word(commentAt, madeFrom);
        Word(96, "data");
        Number(100, count * frame);
        for (int c = 0; c < channels.Length; c++)
            for (int i = 0; i < count; i++)
                BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(header + i * frame + 2 * c), Rounded(channels[c][i]));

        // Renamed only when complete: a build may be stopped at any moment, and later builds would take half a file for a whole one.
        File.WriteAllBytes(path + ".part", bytes);
        File.Move(path + ".part", path, overwrite: true);
    }

    /// <summary>Returns the comment inside a file; empty if there is no file.</summary>
    public static string MadeFrom(string path)
    {
        if (!File.Exists(path)) return "";
        using FileStream file = File.OpenRead(path);
        byte[] start = new byte[header];
        file.ReadAtLeast(start, header, throwOnEndOfStream: false);
        return Encoding.ASCII.GetString(start, commentAt, commentLength).TrimEnd('\0');
    }

    static short Rounded(float sample) => (short)Math.Clamp(MathF.Round(sample * 32767), -32768, 32767);

    /// <summary>Halves the number of samples in a loop, after removing the high tones that the rest can't hold.</summary>
    static float[] Halved(float[] sound)
    {
        const int reach = 31;
        float[] taps = new float[2 * reach + 1];
        for (int i = -reach; i <= reach; i++)
        {
            double window = 0.5 + 0.5 * Math.Cos(Math.PI * i / (reach + 1));
            taps[i + reach] = (float)(i == 0 ? 0.47 : Math.Sin(Math.PI * 0.47 * i) / (Math.PI * i) * window);
        }

        // The filter reaches beyond both ends, where the loop goes on from its other end.
        float[] round = [.. sound.AsSpan(sound.Length - reach), .. sound, .. sound.AsSpan(0, reach)];
        float[] half = new float[sound.Length / 2];
        for (int i = 0; i < half.Length; i++)
        {
            ReadOnlySpan<float> around = round.AsSpan(2 * i, taps.Length);
            float sum = 0;
            for (int t = 0; t < around.Length; t++) sum += taps[t] * around[t];
            half[i] = sum;
        }

        return half;
    }
}
