// Dormant until something turns without end.
namespace Felthaven.Game.Dormant;

/// <summary>Turns its widget on and on, which is darker on one part of its way than on another.</summary>
public sealed class RotationSpriteLoop : Component
{
    readonly AlphaTween fade = new() { Enabled = false };

    float alpha = -1f;

    /// <summary>Degrees in a second.</summary>
    public float Speed { get; init; } = 25f;

    /// <summary>Seconds from one alpha to the next.</summary>
    public float FadeTime { get; init; } = 0.5f;

    /// <summary>Each for an equal part of the circle.</summary>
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
