namespace Felthaven.Game.Ui.Layers;

/// <summary>
/// Fades the screen to black and back, even while game time stands still. While it is on, touches don't reach what lies below.
/// </summary>
public sealed class UIBlind : Component
{
    const float ShortTime = 0.1f;

    readonly AlphaTween tween;

    public UIBlind()
    {
        With = [new Panel(), new HitArea()];
        Children =
        [
            new Box(Colour.Black, Screen.UnitsWide, Screen.UnitsHigh)
            {
                With = [tween = new AlphaTween { Enabled = false, RealTime = true, WhenFinished = ActiveBlackPanel }],
            },
        ];
    }

    /// <summary>Whether the last fade was to black.</summary>
    public bool IsFadeOut { get; private set; }

    [Template("GUI/BlindResource")]
    public static SceneObject Build() => new UIBlind();

    /// <summary>Fades the screen to black and returns how many seconds that takes.</summary>
    public float FadeOut(float time = ShortTime) => ShowBlackPanel(true, time);

    /// <summary>Fades the screen in from black and returns how many seconds that takes.</summary>
    public float FadeIn(float time = ShortTime) => ShowBlackPanel(false, time);

    public float ShowBlackPanel(bool show, float playTime)
    {
        IsFadeOut = show;
        On = true;
        DepthManage();
        TweenUtils.Set(tween, show ? 0f : 1f, show ? 1f : 0f, playTime, Curve.Linear);
        return playTime;
    }

    /// <summary>
    /// Covers the screen with black of this opacity, and keeps touches from what lies below. By default the cover can't be seen.
    /// </summary>
    public void Lock(float alpha = 0f)
    {
        tween.Enabled = false;
        On = true;
        tween.Value = alpha;
        DepthManage();
    }

    public void Unlock() => On = false;

    public void DepthManage()
    {
        if (DepthManager.Verify) DepthManager.Instant.MoveToFront(Object, ListCategory.Popup);
    }

    public void ActiveBlackPanel() => On = IsFadeOut;
}
