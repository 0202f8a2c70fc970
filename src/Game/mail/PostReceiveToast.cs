namespace Felthaven.Game.Mail;

/// <summary>A line that floats up and is gone. Several may be on their way at once.</summary>
public sealed class PostReceiveToast : Component
{
    const float FadeInTime = 0.25f, StayTime = 0.5f, FloatTime = 1f;

    static readonly Vector3 top = new(0f, 202f, 0f);

    readonly AlphaTween fade = new() { Enabled = false };
    readonly PositionTween rise = new() { Enabled = false };

    public PostReceiveToast(string text)
    {
        Label words = new(text, Letters.Number.OnChalk()) { At = new(0f, 3f) };
        With = [new Panel(), fade, rise];
        Children = [new Slab(Planes.Notice, words.Width + 56, 56), words];
    }

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Toast);
        TweenUtils.Set(fade, 0f, 1f, FadeInTime, Curve.EaseIn);
        CallLater(Leave, FadeInTime + StayTime);
    }

    void Leave()
    {
        TweenUtils.Set(fade, 1f, 0f, FloatTime, Curve.EaseOut);
        TweenUtils.Set(rise, Vector3.Zero, top, FloatTime, Curve.EaseOut);
        rise.Finished.AddOnce(Object.Parent!.Destroy);
    }
}
