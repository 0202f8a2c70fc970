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

    public bool IsPlaying => voice is { Stopped: false, Over: false };

    float Loudness => mute ? 0f : volume;

    /// <summary>From the beginning, also when it plays already.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not { Length: > 0 } || !ActiveAndEnabled) return;
        voice = new Voice(Clip, Loudness) { Loop = loop };
        Stage.Sound.Add(voice);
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
