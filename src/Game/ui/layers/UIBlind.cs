namespace Felthaven.Game.Ui.Layers;

/// <summary>Covers the screen in black, in real time, and keeps touches from what lies below as long as it is on.</summary>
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

    /// <summary>To black, or black already.</summary>
    public bool IsFadeOut { get; private set; }

    [Template("GUI/BlindResource")]
    public static SceneObject Build() => new UIBlind();

    /// <summary>To black; answers how long it takes.</summary>
    public float FadeOut(float time = ShortTime) => ShowBlackPanel(true, time);

    /// <summary>From black.</summary>
    public float FadeIn(float time = ShortTime) => ShowBlackPanel(false, time);

    public float ShowBlackPanel(bool show, float playTime)
    {
        IsFadeOut = show;
        On = true;
        DepthManage();
        TweenUtils.Set(tween, show ? 0f : 1f, show ? 1f : 0f, playTime, Curve.Linear);
        return playTime;
    }

    /// <summary>Stops all touches; transparent unless said otherwise.</summary>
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
