namespace Felthaven.Game.Ui.Popups;

/// <summary>Lies above everything while the game waits, with a turning sign or invisibly.</summary>
public sealed class GenericLoading : Component
{
    GenericLoading(Widget? background, SceneObject? sign)
    {
        BlackBG = background;
        LoadingAnimation = sign;
        With = [new Panel(), BlackBgCollider = new HitArea()];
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

    protected override void OnStart() => Object.Get<Panel>()!.Depth = (int)ListCategory.Loading;
}
