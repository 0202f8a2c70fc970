// Dormant until several things have to move out of the way together, and come back; a menu moves as one.
namespace Felthaven.Game.Dormant;

/// <summary>Leads groups of tweens there and back again, each group together, and tells when the last one has arrived.</summary>
public sealed class GlideTrigger : Component
{
    readonly Dictionary<string, (float Time, bool IsBack)> playing = [];

    public required IReadOnlyDictionary<string, Tween[]> Groups { get; init; }

    /// <summary>Hears the group's name.</summary>
    public Action<string>? GuiAnimationEnd { get; init; }

    public bool IsPlaying(string group) => playing.ContainsKey(group);

    /// <summary>What is on its way gets there first.</summary>
    public void Play(string group) => playing.TryAdd(group, (0f, false));

    /// <inheritdoc cref="Play"/>
    public void Reverse(string group) => playing.TryAdd(group, (0f, true));

    protected override void OnMotion()
    {
        foreach ((string group, (float time, bool isBack)) in playing.ToArray())
        {
            float now = time + Clock.Delta;
            bool isOver = true;
            foreach (Tween tween in Groups[group])
            {
                float share = Math.Clamp((now - tween.Delay) / tween.Duration, 0f, 1f);
                isOver &= share == 1f;
                tween.Sample(isBack ? 1f - share : share, share == 1f);
            }

            playing[group] = (now, isBack);
            if (!isOver) continue;
            playing.Remove(group);
            GuiAnimationEnd?.Invoke(group);
        }
    }
}
