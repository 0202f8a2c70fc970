using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Services.Sound;

/// <summary>Plays one clip at a time; silent without one. Several sources may play the same clip.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float volume = 1f;
    bool mute;
    bool loop;

    public SoundClip? Clip { get; set; }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            voice?.Loop = value;
        }
    }

    /// <summary>0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0f, 1f);
            voice?.Volume = Loudness;
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            voice?.Volume = Loudness;
        }
    }

    /// <summary>How fast the next sound plays: at 2 it is an octave higher and takes half the time.</summary>
    public float Pitch { get; set; } = 1f;

    /// <summary>Where the next sound comes from: -1 is left, 1 right.</summary>
    public float Pan { get; set; }

    public bool IsPlaying => voice is { Stopped: false, Over: false };

    internal float Loudness => mute ? 0f : volume;

    /// <summary>From the beginning, also when it plays already.</summary>
    public void Play()
    {
        // A voice that has ended begins again, so that the many sounds of a table leave no garbage.
        Voice next = voice is { Over: true } ? voice : new Voice();
        Stop();
        if (Clip is not { Length: > 0 } || !ActiveAndEnabled) return;
        voice = next;
        Stage.Sound.Begin(voice, Clip, this);
    }

    public void Stop()
    {
        voice?.Stopped = true;
        voice = null;
    }

    protected internal override void OnDisabled() => Stop();

    // A copy starts silent: the playing sound belongs to the original.
    protected internal override void OnBuilt() => voice = null;
}
