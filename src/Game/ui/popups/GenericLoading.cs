namespace Felthaven.Game.Ui.Popups;

/// <summary>Covers everything while the game waits, with a turning sign or invisibly. It can block touches.</summary>
public sealed class GenericLoading : Component
{
    /// <summary>
    /// Seconds until the sign begins to appear, so that it doesn't flash during a short wait, and seconds that it takes to fade in.
    /// </summary>
    const float Late = 0.25f, FadeTime = 0.15f;

    /// <summary>Nearly invisible. At an alpha of 0 the cover wouldn't block touches.</summary>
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

    /// <summary>Null if the cover only blocks touches.</summary>
    public Widget? BlackBG { get; }

    /// <summary>Covers the screen, and blocks touches while it is on.</summary>
    public HitArea BlackBgCollider { get; }

    public SceneObject? LoadingAnimation { get; }

    [Template("GUI/UI_Global/GenericLoading")]
    public static SceneObject Build() =>
        new GenericLoading(new Box(Palette.Dimmer, Screen.UnitsWide, Screen.UnitsHigh), LoadingSign.Build());

    /// <summary>Builds a loading screen that is switched off at first.</summary>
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
