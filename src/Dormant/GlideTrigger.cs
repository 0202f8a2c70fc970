// Dormant until several objects have to slide away and back together; a menu moves as a whole.
namespace Felthaven.Game.Dormant;

/// <summary>Plays groups of tweens, forwards or backwards, and reports when a whole group has arrived.</summary>
public sealed class GlideTrigger : Component
{
    readonly Dictionary<string, (float Time, bool IsBack)> playing = [];

    public required IReadOnlyDictionary<string, Tween[]> Groups { get; init; }

    /// <summary>Called with the name of a group when its last tween has arrived.</summary>
    public Action<string>? GuiAnimationEnd { get; init; }

    public bool IsPlaying(string group) => playing.ContainsKey(group);

    /// <summary>Ignored while the group is still moving.</summary>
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
