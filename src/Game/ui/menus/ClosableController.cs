namespace Felthaven.Game.Ui.Menus;

/// <summary>Whatever the back key closes, the newest first. Its tree stands in <see cref="Window"/>, which moves in and out.</summary>
public abstract class ClosableController : Controller
{
    readonly bool popUp;
    readonly Panel panel = new();
    bool closesSoon;

    private protected ClosableController(bool popUp = false)
    {
        this.popUp = popUp;
        On = false;
        With = [panel];
        WindowObject.Components = [new ScreenInMotion()];
        Children = [WindowObject];
    }

    /// <summary>The menu's tree. What stands in <see cref="Component.Children"/> stays where it is while the rest moves.</summary>
    protected IReadOnlyList<SceneObject> Window
    {
        get => WindowObject.Children;
        set => WindowObject.Children = value;
    }

    /// <summary>It still shows when this is raised.</summary>
    public event Action? HidingView;

    /// <summary>On its way in. Whoever closes it meanwhile is heard as soon as it is there.</summary>
    protected bool MovingIn { get; set; }

    /// <summary>It can't be opened again.</summary>
    protected bool InFocus { get; set; }

    private protected SceneObject WindowObject { get; } = new("Window");

    List<Controller> Opened => popUp ? BackButtonManager.Instant.ActivePopups : BackButtonManager.Instant.ActiveMenus;

    public override void Unsubscribe()
    {
        MovingIn = InFocus = false;
        if (BackButtonManager.Verify) Opened.Remove(this);
        base.Unsubscribe();
        On = false;
    }

    public override void ShowView()
    {
        if (InFocus) return;
        MovingIn = InFocus = true;
        closesSoon = panel.IsShut = false;
        Opened.Remove(this);
        Opened.Add(this);
        base.ShowView();
    }

    public sealed override void HideView()
    {
        closesSoon = MovingIn;
        if (MovingIn || !IsActive) return;
        HidingView?.Invoke();
        Opened.Remove(this);
        panel.IsShut = true;
        // A second Enter would send once more what has just been taken.
        if (Pointer.Selected?.Get<TextInput>() is { Focused: true } field && field.Object.Above<ClosableController>() == this) field.Focused = false;
        base.HideView();
        AfterClose();
    }

    /// <summary>What comes next, once for each closing. Nothing does where the lobby ends.</summary>
    protected virtual void AfterClose() { }

    private protected override void Arrived()
    {
        MovingIn = false;
        if (closesSoon) HideView();
        else base.Arrived();
    }

    private protected override void Left()
    {
        InFocus = false;
        base.Left();
    }
}
