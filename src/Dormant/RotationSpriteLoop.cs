// Dormant until something turns without end.
namespace Felthaven.Game.Dormant;

/// <summary>Rotates its widget endlessly. The widget's alpha depends on the angle.</summary>
public sealed class RotationSpriteLoop : Component
{
    readonly AlphaTween fade = new() { Enabled = false };

    float alpha = -1f;

    /// <summary>Degrees in a second.</summary>
    public float Speed { get; init; } = 25f;

    /// <summary>Seconds from one alpha to the next.</summary>
    public float FadeTime { get; init; } = 0.5f;

    /// <summary>The alphas for equal parts of a full turn.</summary>
    public float[] Alphas { get; init; } = [0.5f, 0.75f, 1f];

    protected override void OnCreated() => Object.Add(fade);

    protected override void OnFrame()
    {
        float angle = (Object.Angles.Z + Speed * Clock.Delta) % 360f;
        Object.Angles = new Vector3(0f, 0f, angle);
        float now = Alphas[(int)(angle / 360f * Alphas.Length)];
        if (now == alpha) return;
        TweenUtils.Set(fade, fade.Value, alpha = now, FadeTime, Curve.Linear);
    }
}
