namespace Felthaven.Game.Ui.Popups;

/// <summary>A message that fades in, stays a while, and then fades out as it floats up.</summary>
public abstract class FloatingToast : Component
{
    static readonly Vector3 top = new(0f, 202f, 0f);

    readonly AlphaTween fade = new() { Enabled = false };
    readonly PositionTween rise = new() { Enabled = false };
    readonly float fadeIn, stay, leave;

    /// <param name="fadeIn">Seconds that it takes to fade in.</param>
    /// <param name="stay">Seconds for which it is fully visible.</param>
    /// <param name="leave">Seconds that it takes to fade out.</param>
    protected FloatingToast(float fadeIn, float stay, float leave)
    {
        (this.fadeIn, this.stay, this.leave) = (fadeIn, stay, leave);
        With = [new Panel(), fade, rise];
    }

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Toast);
        TweenUtils.Set(fade, 0f, 1f, fadeIn, Curve.EaseIn);
        CallLater(Leave, fadeIn + stay);
    }

    /// <summary>Called when the toast has faded out.</summary>
    protected virtual void End() => Object.Destroy();

    void Leave()
    {
        TweenUtils.Set(fade, 1f, 0f, leave, Curve.EaseOut);
        TweenUtils.Set(rise, Vector3.Zero, top, leave, Curve.EaseOut);
        rise.Finished.AddOnce(End);
    }
}
