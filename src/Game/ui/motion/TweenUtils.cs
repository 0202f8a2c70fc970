namespace Felthaven.Game.Ui.Motion;

/// <summary>Restarts a tween in one line: <code>TweenUtils.Set(slide, from: left, to: middle, 0.25f, Curve.EaseOut)</code></summary>
public static class TweenUtils
{
    const float FadeTime = 0.4f;
    const float HalfTurnTime = 0.25f;

    static readonly Vector3 turnedAway = new(0f, -90f, 0f);
    static readonly Vector3 turningIn = new(0f, 90f, 0f);

    /// <summary>Restarts a tween from its start value, without a delay.</summary>
    public static void Set<T>(Tween<T> tween, T from, T to, float duration, Curve curve)
    {
        tween.Curve = curve;
        tween.Delay = 0f;
        Restart(tween, from, to, duration);
    }

    public static void TweenAlphaFadeIn(AlphaTween tween, float endAlpha)
    {
        tween.Delay = 0f;
        Restart(tween, 0f, endAlpha, FadeTime);
    }

    public static void TweenAlphaFadeOut(AlphaTween tween, float startAlpha)
    {
        tween.Delay = 0f;
        Restart(tween, startAlpha, 0f, FadeTime);
    }

    /// <summary>Turns a card until only its edge shows; <see cref="TweenRotationLast"/> then turns the other side in.</summary>
    public static void TweenRotationFirst(RotationTween tween) => Restart(tween, Vector3.Zero, turnedAway, HalfTurnTime);

    public static void TweenRotationLast(RotationTween tween) => Restart(tween, turningIn, Vector3.Zero, HalfTurnTime);

    /// <summary>Swaps start and end of a tween and plays it, so that each call reverses the last movement.</summary>
    public static void ReverseTweenScalePlay(ScaleTween tween, Curve curve)
    {
        tween.Curve = curve;
        Restart(tween, tween.To, tween.From, tween.Duration);
    }

    static void Restart<T>(Tween<T> tween, T from, T to, float duration)
    {
        tween.From = from;
        tween.To = to;
        tween.Duration = duration;
        tween.Reset();
        tween.Enabled = true;
    }
}
