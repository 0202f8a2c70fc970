using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.App.Sound;

/// <summary>
/// A sound whose volume rises or falls evenly. The volume that the player chose stays apart from the fade, so that it
/// counts at once, also in the middle of one.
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

    /// <summary>True when it has reached where it was going.</summary>
    public bool Advance(float seconds)
    {
        if (level == target) return true;
        float step = speed * seconds;
        level = Math.Abs(target - level) <= step ? target : level + Math.Sign(target - level) * step;
        source.Volume = volume * level;
        return level == target;
    }
}
