namespace Felthaven.Engine.Services.Sound;

/// <summary>A clip that is being played. Only the mixer moves it on, under its lock.</summary>
sealed class Voice(SoundClip clip, float volume)
{
    double at;
    float heard = volume;

    public volatile bool Loop;
    public volatile float Volume = volume;

    /// <summary>Lets the sound fade out within the next piece that the mixer fills, so that it doesn't end with a click.</summary>
    public volatile bool Stopped;

    public volatile bool Over;

    /// <summary>Adds its sound to a piece: left, right, left, right.</summary>
    public void Mix(Span<float> into, int rate)
    {
        // Volume changes are spread over the piece, for a jump would click.
        float wanted = Stopped ? 0f : Volume;
        float change = (wanted - heard) / (into.Length / 2);
        double step = clip.Rate / (double)rate;
        bool loop = Loop;
        for (int i = 0; i + 1 < into.Length && !Over; i += 2)
        {
            heard += change;
            (float left, float right) = clip.At(at, loop);
            into[i] += left * heard;
            into[i + 1] += right * heard;
            Advance(step);
        }

        heard = wanted;
        Over |= Stopped;
    }

    public void Pass(double seconds)
    {
        Advance(seconds * clip.Rate);
        Over |= Stopped;
    }

    void Advance(double moments)
    {
        at += moments;
        if (at < clip.Length) return;
        at %= clip.Length;
        Over = !Loop;
    }
}
