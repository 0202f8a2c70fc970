/*
 * Fades a bubble in over 0.5 seconds, keeps it for 3 and fades it out again, all with one tween.
 * SetGuide starts the fade in, whose end calls HideGuide, and the end of the fade out calls
 * ForceEnd.
 */
namespace Felthaven.Game.Slots.Choice;

/// <summary>Shows for a few seconds how to win a machine's coins.</summary>
sealed class SlotCoinGuide : Component
{
    const float FadeTime = 0.5f, StayTime = 3f;

    readonly Tooltip bubble = new() { Pivot = Pivot.TopLeft };
    readonly AlphaTween tweenAlpha = new() { Enabled = false };

    public SlotCoinGuide()
    {
        On = false;
        bubble.With = [tweenAlpha];
        Children = [bubble];
    }

    public (float Right, float Down) TopLeft
    {
        init => bubble.TopLeft = value;
    }

    public void SetGuide(SlotMachineInfo machine)
    {
        // Drops the callback of an earlier run, which could otherwise end the new one too soon.
        ForceEnd();
        On = true;
        bubble.Label.Text = Say.YouWinInMatches(UIDefine.ServerMoneyTypeToLocalizeName(machine.Currency));
        TweenUtils.Set(tweenAlpha, 0f, 1f, FadeTime, Curve.Linear);
        tweenAlpha.Finished.AddOnce(HideGuide);
    }

    public void ForceEnd()
    {
        tweenAlpha.Finished.Clear();
        On = false;
    }

    void HideGuide()
    {
        TweenUtils.Set(tweenAlpha, 1f, 0f, FadeTime, Curve.Linear);
        tweenAlpha.Delay = StayTime;
        tweenAlpha.Finished.AddOnce(ForceEnd);
    }
}
