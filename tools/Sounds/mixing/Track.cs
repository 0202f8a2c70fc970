namespace Felthaven.Sounds.Mixing;

/// <summary>Stereo sound, which grows as other sounds are added.</summary>
public sealed class Track
{
    public const int Rate = 44100;

    float[] left;
    float[] right;

    public Track(int length = 0)
    {
        (left, right) = (new float[length], new float[length]);
        Length = length;
    }

    public int Length { get; private set; }

    public Span<float> Left => left.AsSpan(0, Length);

    public Span<float> Right => right.AsSpan(0, Length);

    public static int Samples(double milliseconds) => (int)Math.Round(milliseconds * Rate / 1000);

    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    public static Track Mono(float[] samples) => new() { left = samples, right = samples, Length = samples.Length };

    /// <summary>Mixes another sound into this one. Pan goes from -1, left, to 1, right.</summary>
    public void Add(Track other, int at, double gain = 1, double pan = 0)
    {
        Grow(at + other.Length);
        double angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        Add(other.Left, left, at, (float)(gain * Math.Cos(angle) * Math.Sqrt(2)));
        Add(other.Right, right, at, (float)(gain * Math.Sin(angle) * Math.Sqrt(2)));
    }

    /// <summary>Returns the same sound higher and shorter, or lower and longer.</summary>
    public Track Pitched(double semitones)
    {
        if (semitones == 0) return this;
        double step = Math.Pow(2, semitones / 12);
        var result = new Track((int)(Length / step));
        Stretch(Left, result.Left, step);
        Stretch(Right, result.Right, step);
        return result;
    }

    /// <summary>Makes a loop of this length: what still rings after its end is added to its beginning.</summary>
    public void Fold(int length)
    {
        Grow(length);
        for (int i = length; i < Length; i++)
        {
            left[i % length] += left[i];
            right[i % length] += right[i];
        }

        Length = length;
    }

    public void Scale(float gain)
    {
        foreach (ref float sample in Left) sample *= gain;
        if (left == right) return;
        foreach (ref float sample in Right) sample *= gain;
    }

    /// <summary>Compresses what exceeds two thirds of a limit, so that nothing exceeds the limit.</summary>
    public void Press(float limit)
    {
        Press(Left, limit);
        if (left != right) Press(Right, limit);
    }

    /// <summary>Cuts off the silence at the end, and fades out the last 5 ms of what remains.</summary>
    public void Trim(float silence)
    {
        int end = Length;
        while (end > 1 && Math.Abs(left[end - 1]) < silence && Math.Abs(right[end - 1]) < silence) end--;
        Length = Math.Min(Length, end + Samples(2));
        int fade = Math.Min(Length, Samples(5));
        for (int i = 0; i < fade; i++)
        {
            float gain = (i + 0.5f) / fade;
            left[Length - 1 - i] *= gain;
            right[Length - 1 - i] *= gain;
        }
    }

    void Grow(int length)
    {
        if (length <= Length) return;
        if (length > left.Length)
        {
            int room = Math.Max(length, left.Length * 2);
            Array.Resize(ref left, room);
            Array.Resize(ref right, room);
        }

        Length = length;
    }

    static void Add(ReadOnlySpan<float> from, float[] to, int at, float gain)
    {
        Span<float> target = to.AsSpan(at, from.Length);
        for (int i = 0; i < from.Length; i++) target[i] += from[i] * gain;
    }

    static void Press(Span<float> sound, float limit)
    {
        float knee = limit * 2 / 3, rest = limit - knee;
        foreach (ref float sample in sound)
        {
            float over = Math.Abs(sample) - knee;
            if (over > 0) sample = Math.Sign(sample) * (knee + rest * MathF.Tanh(over / rest));
        }
    }

    static void Stretch(ReadOnlySpan<float> from, Span<float> to, double step)
    {
        for (int i = 0; i < to.Length; i++)
        {
            double place = i * step;
            int at = (int)place;
            float part = (float)(place - at), next = at + 1 < from.Length ? from[at + 1] : 0;
            to[i] = from[at] + (next - from[at]) * part;
        }
    }
}
