using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.App.Sound;

/// <summary>
/// A sound that fades in or out evenly. The player's volume is kept apart from the fade, so that a change takes effect at once, even during
/// a fade.
/// </summary>
sealed class FadingSound(SoundSource source, float volume, float level)
{
    float level = level;
    float target = level;
    float speed;

    public SoundSource Source => source;

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            source.Volume = volume * level;
        }
    }

    public void FadeTo(float level, float seconds)
    {
        target = level;
        speed = seconds > 0f ? Math.Abs(level - this.level) / seconds : float.PositiveInfinity;
    }

    /// <summary>Returns true once the fade is over.</summary>
    public bool Advance(float seconds)
    {
        if (level == target) return true;
        float step = speed * seconds;
        level = Math.Abs(target - level) <= step ? target : level + Math.Sign(target - level) * step;
        source.Volume = volume * level;
        return level == target;
    }
}
