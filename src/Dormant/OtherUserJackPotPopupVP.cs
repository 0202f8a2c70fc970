// Dormant until the server announces jackpots to everybody.
namespace Felthaven.Game.Dormant;

/// <summary>Announces another player's jackpot. The notice slides in from above, stays for a moment, slides out and is destroyed.</summary>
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

    /// <summary>Seconds for which the notice stays in view.</summary>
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
