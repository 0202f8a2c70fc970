namespace Felthaven.Engine.Services.Sound;

/// <summary>Plays one clip after another. Only the mixer begins it and moves it on, under its lock.</summary>
sealed class Voice
{
    SoundClip clip = null!;
    double at;
    float pitch;
    float pan;
    float heard;

    public volatile bool Loop;
    public volatile float Volume;

    /// <summary>Lets the sound fade out within the next piece that the mixer fills, so that it doesn't end with a click.</summary>
    public volatile bool Stopped;

    public volatile bool Over;

    public void Begin(SoundClip played, SoundSource source)
    {
        (clip, pitch, pan, at) = (played, source.Pitch, source.Pan, 0);
        Loop = source.Loop;
        Volume = heard = source.Loudness;
        Stopped = Over = false;
    }

    /// <summary>Adds its sound to a piece: left, right, left, right.</summary>
    public void Mix(Span<float> into, int rate)
    {
        // Volume changes are spread over the piece, for a jump would click.
        float wanted = Stopped ? 0f : Volume;
        float change = (wanted - heard) / (into.Length / 2);
        float leftShare = Math.Min(1f, 1f - pan), rightShare = Math.Min(1f, 1f + pan);
        double step = pitch * clip.Rate / rate;
        bool loop = Loop;
        for (int i = 0; i + 1 < into.Length && !Over; i += 2)
        {
            heard += change;
            (float left, float right) = clip.At(at, loop);
            into[i] += left * heard * leftShare;
            into[i + 1] += right * heard * rightShare;
            Advance(step);
        }

        heard = wanted;
        Over |= Stopped;
    }

    public void Pass(double seconds)
    {
        Advance(seconds * pitch * clip.Rate);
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
