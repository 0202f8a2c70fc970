namespace Felthaven.Game.Ui.Popups;

/// <summary>Lies above everything while the game waits, with a turning sign or invisibly.</summary>
public sealed class GenericLoading : Component
{
    /// <summary>Touches stop at once. Most answers are there before one could see the sign, which would only flash.</summary>
    const float Late = 0.25f, FadeTime = 0.15f;

    /// <summary>What can't be seen at all stops nothing.</summary>
    const float Unseen = 0.001f;

    readonly Panel panel = new();
    float shown;

    GenericLoading(Widget? background, SceneObject? sign)
    {
        BlackBG = background;
        LoadingAnimation = sign;
        With = [panel, BlackBgCollider = new HitArea()];
        if (background != null) Children = [background];
        if (sign != null) Children = [sign];
    }

    /// <summary>None where only touches are stopped.</summary>
    public Widget? BlackBG { get; }

    /// <summary>Covers the screen; touches stop here while it is on.</summary>
    public HitArea BlackBgCollider { get; }

    public SceneObject? LoadingAnimation { get; }

    [Template("GUI/UI_Global/GenericLoading")]
    public static SceneObject Build() => new GenericLoading(new Box(Palette.Dimmer, Screen.UnitsWide, Screen.UnitsHigh), LoadingSign.Build());

    /// <summary>Waits out of sight until somebody switches it on.</summary>
    [Template("GUI/UI_Global/UI_LoadingScreen")]
    public static SceneObject BuildHidden()
    {
        SceneObject screen = Build();
        screen.On = false;
        return screen;
    }

    [Template("GUI/UI_Global/GenericInputBlock")]
    public static SceneObject BuildInputBlock() => new GenericLoading(null, null);

    protected override void OnStart() => panel.Depth = (int)ListCategory.Loading;

    protected override void OnEnabled() => (panel.Alpha, shown) = (Unseen, 0f);

    protected override void OnFrame()
    {
        if (shown >= Late + FadeTime) return;
        shown += Clock.RealDelta;
        panel.Alpha = Math.Clamp((shown - Late) / FadeTime, Unseen, 1f);
    }
}
