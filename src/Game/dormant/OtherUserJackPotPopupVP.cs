// Dormant until the server tells everybody of a jackpot.
namespace Felthaven.Game.Dormant;

/// <summary>Somebody else's luck drops from the top rail, stays for a moment and is gone for good.</summary>
public sealed class OtherUserJackPotPopupVP : Component
{
    const float SlideTime = 1f;

    static readonly Vector3 upPos = new(0f, 450f, 0f), downPos = new(0f, 280f, 0f);

    readonly PositionTween tweenPos = new() { Enabled = false };

    public OtherUserJackPotPopupVP(string who)
    {
        With = [tweenPos];
        Children = [new Notice(Texts.Get(Say.Jackpot), who)];
    }

    /// <summary>Seconds in which it can be read.</summary>
    public float ShowingTime { get; init; } = 3f;

    protected override void OnStart()
    {
        TweenUtils.Set(tweenPos, upPos, downPos, SlideTime, Curve.EaseOut);
        tweenPos.Finished.AddOnce(() => CallLater(HidePopup, ShowingTime));
    }

    void HidePopup()
    {
        TweenUtils.Set(tweenPos, downPos, upPos, SlideTime, Curve.EaseIn);
        tweenPos.Finished.AddOnce(Object.Destroy);
    }
}
