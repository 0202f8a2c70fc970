namespace Felthaven.Game.Ui.Popups;

/// <summary>A short message that disappears by itself.</summary>
public sealed class GenericToast : Component
{
    const float toastFadeTime = 0.5f;
    const float delayTime = 1f;

    const float Edge = PopupManager.Edge;

    readonly Notice plane = new();

    /// <summary>Where the money labels begin, which the toast must not cover.</summary>
    float moneyBegins = Edge;
    float idleTime = 1f;

    public GenericToast()
    {
        With =
        [
            new Panel(),
            TweenAlphaFadeIn = new AlphaTween { Enabled = false, WhenFinished = Idle },
            TimerTween = new ScaleTween { Enabled = false, WhenFinished = FadeOut },
            TweenAlphaFadeOut = new AlphaTween { Enabled = false },
        ];
        PopupText = plane.Text;
        Children = [plane];
    }

    public Label PopupText { get; }

    /// <summary>Moves nothing; it measures how long the toast stays.</summary>
    public ScaleTween TimerTween { get; }

    public AlphaTween TweenAlphaFadeIn { get; }

    public AlphaTween TweenAlphaFadeOut { get; }

    [Template("GUI/UI_Global/GenericToast")]
    public static SceneObject Build() => new GenericToast();

    public void SetText(string text) => PopupText.Text = text;

    /// <summary>The height on the screen at which the toast stands.</summary>
    public float Row
    {
        set
        {
            plane.At = new Vector2(0f, value);
            moneyBegins = value == PopupManager.BesideTitle ? PopupManager.FindMoney() : Edge;
        }
    }

    public void SetTime(float toastTime) => idleTime = toastTime;

    /// <summary>Keeps the toast for another second, but only if it is fully visible now.</summary>
    public void ExtendToast()
    {
        if (TimerTween.Enabled) TimerTween.Duration += delayTime;
    }

    /// <summary>Keeps the toast in the middle, or further left where it would cover the player's money.</summary>
    protected override void OnMotion()
    {
        float half = plane.Width / 2f;
        plane.At = plane.At with { X = MathF.Max(half - Edge, MathF.Min(0f, moneyBegins - PopupManager.FromMoney - half)) };
    }

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Toast);
        TweenUtils.Set(TweenAlphaFadeIn, 0f, 1f, toastFadeTime, Curve.EaseIn);
    }

    void Idle() => TweenUtils.Set(TimerTween, Vector3.One, Vector3.One, idleTime, Curve.Linear);

    void FadeOut()
    {
        TweenUtils.Set(TweenAlphaFadeOut, 1f, 0f, toastFadeTime, Curve.EaseOut);
        // Added last, so that the caller's handler runs before the toast is destroyed.
        TweenAlphaFadeOut.Finished.AddOnce(Object.Destroy);
    }
}
