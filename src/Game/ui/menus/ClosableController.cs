namespace Felthaven.Game.Ui.Menus;

/// <summary>Whatever the back key closes, the newest first. Its tree stands in <see cref="Window"/>, which moves in and out.</summary>
public abstract class ClosableController : Controller
{
    readonly bool popUp;

    private protected ClosableController(bool popUp = false)
    {
        this.popUp = popUp;
        On = false;
        With = [new Panel()];
        WindowObject.Components = [new ScreenInMotion()];
        Children = [WindowObject];
    }

    /// <summary>The menu's tree. What stands in <see cref="Component.Children"/> stays where it is while the rest moves.</summary>
    protected IReadOnlyList<SceneObject> Window
    {
        get => WindowObject.Children;
        set => WindowObject.Children = value;
    }

    /// <summary>On its way in; it can't be closed meanwhile.</summary>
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
        Opened.Remove(this);
        Opened.Add(this);
        base.ShowView();
    }

    public override void HideView()
    {
        if (MovingIn || !IsActive) return;
        Opened.Remove(this);
        base.HideView();
    }

    private protected override void Arrived()
    {
        MovingIn = false;
        base.Arrived();
    }

    private protected override void Left()
    {
        InFocus = false;
        base.Left();
    }
}
