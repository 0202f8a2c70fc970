namespace Felthaven.Game.Ui.Popups;

/// <summary>A short message that goes by itself.</summary>
public sealed class GenericToast : Component
{
    const float toastFadeTime = 0.5f;
    const float delayTime = 1f;

    const float Edge = PopupManager.Edge;

    readonly Notice plane = new();

    /// <summary>What it must not lie on.</summary>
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

    /// <summary>How high it stands.</summary>
    public float Row
    {
        set
        {
            plane.At = new Vector2(0f, value);
            moneyBegins = value == PopupManager.BesideTitle ? PopupManager.FindMoney() : Edge;
        }
    }

    public void SetTime(float toastTime) => idleTime = toastTime;

    /// <summary>A second more, as long as it is fully shown.</summary>
    public void ExtendToast()
    {
        if (TimerTween.Enabled) TimerTween.Duration += delayTime;
    }

    /// <summary>It stands in the middle, unless it would cover what the player has.</summary>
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
        // Last in the list, so that the maker's callback still finds the toast.
        TweenAlphaFadeOut.Finished.AddOnce(Object.Destroy);
    }
}
