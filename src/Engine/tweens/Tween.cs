using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Tweens;

public enum TweenStyle
{
    Once,
    Loop,
    PingPong,
}

/// <summary>
/// Leads a value from a start to an end. Its switch is its play button: it plays while it is on, and switches itself
/// off at the end. All settings may change while it runs.
/// </summary>
public abstract class Tween : Component
{
    float time;
    long startFrame;

    public float Duration { get; set; } = 1f;

    /// <summary>Seconds in which nothing is written, so that tweens of one object can follow each other.</summary>
    public float Delay { get; set; }

    public Curve Curve { get; set; }

    public TweenStyle Style { get; set; }

    /// <summary>Goes on while game time stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>Set when the object is built, and kept by copies; runs before <see cref="Finished"/>.</summary>
    public Action? WhenFinished { get; set; }

    public HandlerList Finished { get; private set; } = new();

    /// <summary>Writes the start value at once and begins anew, delay included. Plays on if it is switched on.</summary>
    public void Reset()
    {
        time = 0f;
        startFrame = Clock.FrameNumber;
        Sample(0f, false);
    }

    public void PlayForward() => Enabled = true;

    /// <summary>Writes the value that belongs to a share of the duration.</summary>
    public void Sample(float share, bool finished) => Write(Curve.At(Math.Clamp(share, 0f, 1f)), finished);

    /// <summary>Sets the value that lies at <paramref name="factor"/> between the start (0) and the end (1).</summary>
    protected abstract void Write(float factor, bool finished);

    protected internal override void OnEnabled() => startFrame = Clock.FrameNumber;

    protected internal override void OnMotion()
    {
        // Time counts from the frame after the start.
        if (startFrame == Clock.FrameNumber) return;
        time += RealTime ? Clock.RealDelta : Clock.Delta;
        if (time < Delay) return;

        float share = Duration <= 0f ? 1f : (time - Delay) / Duration;
        if (share >= 1f && Style == TweenStyle.Once)
        {
            End();
            return;
        }

        if (Style == TweenStyle.PingPong)
        {
            share %= 2f;
            if (share > 1f) share = 2f - share;
        }
        else if (Style == TweenStyle.Loop)
        {
            share %= 1f;
        }

        Sample(share, false);
    }

    void End()
    {
        time = 0f;
        Sample(1f, true);
        // Off before the handlers run, so that a handler may set and restart it.
        Enabled = false;
        if (WhenFinished != null)
        {
            try { WhenFinished(); }
            catch (Exception problem) { ErrorLog.Report(problem, this); }
        }

        Finished.Run(this);
    }
}

/// <summary>A tween between two values of one type.</summary>
public abstract class Tween<T> : Tween
{
    public T From { get; set; } = default!;

    public T To { get; set; } = default!;

    /// <summary>What the tween moves, as it is now.</summary>
    public abstract T Value { get; set; }

    protected abstract T Between(T from, T to, float factor);

    protected override void Write(float factor, bool finished) => Value = factor switch
    {
        0f => From,
        1f => To,
        _ => Between(From, To, factor),
    };

    /// <summary>
    /// Finds the tween on an object or adds it, and sends the value from where it is to <paramref name="to"/>. A
    /// duration of 0 or less is over at once.
    /// </summary>
    public static TTween Begin<TTween>(SceneObject target, float duration, T to) where TTween : Tween<T>, new()
    {
        TTween tween = target.Get<TTween>() ?? target.Add(new TTween { Enabled = false });
        tween.From = tween.Value;
        tween.To = to;
        tween.Duration = duration;
        tween.Reset();
        tween.Enabled = duration > 0f;
        if (duration <= 0f) tween.Sample(1f, true);
        return tween;
    }
}
