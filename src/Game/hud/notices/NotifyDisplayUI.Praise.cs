namespace Felthaven.Game.Hud.Notices;

/// <summary>Shows a word of praise, a moment after the shot.</summary>
public sealed partial class NotifyDisplayUI
{
    public enum ShotEmoType
    {
        Good = 0,
        Nice = 1,
        Great = 2,
        Excellent = 3,
        Brilliant = 4,
        Awesome = 5,
        Perfect = 6,
        Unbelivable = 7,
    }

    const float PraiseDelay = 1.5f;

    readonly Label praise = new("", TextStyles.LeadCard)
    {
        Name = "Praise",
        At = new(0f, 24f),
        On = false,
        With =
        [
            new ScaleTween { From = new Vector3(1.3f, 1.3f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 1.2f, Duration = 0.2f, Enabled = false },
        ],
    };

    ShotEmoType? waitingPraise;
    float praiseWaited;

    /// <summary>Shows a word of praise after a moment, in place of one that still waits.</summary>
    public void ShowEmojiNotify(ShotEmoType type) => (waitingPraise, praiseWaited) = (type, 0f);

    void UpdatePraise()
    {
        if (waitingPraise is not { } type) return;
        praiseWaited += Clock.Delta;
        if (praiseWaited < PraiseDelay) return;
        waitingPraise = null;
        // The two highest kinds of praise share a word.
        praise.Text = Texts.Get(11100190 + Math.Min((int)type, (int)ShotEmoType.Perfect));
        praise.On = true;
        praise.Object.RestartTweens();
    }
}
