namespace Felthaven.Engine.Services.Sound;

/// <summary>One playing of a clip. The mixer alone moves it on, under its lock.</summary>
sealed class Voice(SoundClip clip)
{
    int at;
    float heard;

    public volatile bool Loop;
    public volatile float Volume;

    /// <summary>Has a last bit of sound to give, so that it doesn't end with a click.</summary>
    public volatile bool Stopped;

    public volatile bool Over;

    public void Mix(Span<float> into)
    {
        // Volume changes are spread over the piece, for a jump would click.
        float wanted = Stopped ? 0f : Volume;
        float step = (wanted - heard) / (into.Length / 2);
        short[] samples = clip.Samples;
        for (int i = 0; i + 1 < into.Length && !Over; i += 2)
        {
            heard += step;
            into[i] += samples[at] * heard / 32768f;
            into[i + 1] += samples[at + 1] * heard / 32768f;
            at += 2;
            if (at >= samples.Length) Turn(0);
        }

        heard = wanted;
        Over |= Stopped;
    }

    public void Pass(long pairs)
    {
        long place = at / 2 + pairs;
        if (place >= clip.Length) Turn((int)(place % clip.Length) * 2);
        else at = (int)place * 2;
        Over |= Stopped;
    }

    public void Begin(float volume) => heard = Volume = volume;

    void Turn(int place)
    {
        at = place;
        Over = !Loop;
    }
}
