namespace Felthaven.Game.Ui.Menus;

/// <summary>A menu or pop-up that the back key can close. Its content is the <see cref="Window"/>, which moves in and out.</summary>
public abstract class ClosableController : Controller
{
    readonly bool popUp;
    readonly Panel panel = new();
    bool closesSoon;
    bool closesByItself;

    /// <summary>What was open below this menu when it closed.</summary>
    Controller? below;

    private protected ClosableController(bool popUp = false)
    {
        this.popUp = popUp;
        On = false;
        With = [panel];
        WindowObject.Components = [new ScreenInMotion()];
        Children = [WindowObject];
    }

    /// <summary>
    /// The menu's content. What is added to <see cref="Component.Children"/> instead stays in place while the window moves.
    /// </summary>
    protected IReadOnlyList<SceneObject> Window
    {
        get => WindowObject.Children;
        set => WindowObject.Children = value;
    }

    /// <summary>
    /// A button that Enter presses, too, such as the OK of a message. Only for buttons that neither cost nor give away anything.
    /// </summary>
    public MenuButton? MainButton { get; protected set; }

    /// <summary>Whether Enter closes this pop-up. For one that only tells something, and has no button but its cross.</summary>
    public virtual bool IsOnlyRead => false;

    /// <summary>Raised when the menu begins to close, while it is still visible.</summary>
    public event Action? HidingView;

    /// <summary>Whether the menu is still moving in. If it is closed meanwhile, it closes as soon as it has arrived.</summary>
    protected bool MovingIn { get; set; }

    /// <summary>While true, <see cref="ShowView"/> does nothing, because the menu is open or still closing.</summary>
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
        (closesByItself, below) = (Pointer.IsIdle, BackButtonManager.Instant.Foremost);
        if (closesByItself) Pointer.IgnorePresses();
        // If the field kept the focus, a second Enter would send its text again.
        if (Pointer.Selected?.Get<TextInput>() is { Focused: true } field && field.Object.GetInParents<ClosableController>() == this)
            field.Focused = false;
        base.HideView();
        AfterClose();
    }

    /// <summary>Called whenever the menu begins to close, but not when the end of the lobby closes it.</summary>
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
        // If another menu has opened meanwhile, the player may have read that one already.
        if (closesByItself && BackButtonManager.Instant.Foremost == below) Pointer.IgnorePresses();
        base.Left();
    }
}
