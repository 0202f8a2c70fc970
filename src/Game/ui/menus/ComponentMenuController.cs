namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// A menu that fills the screen below a bar shared by all such menus. The <see cref="ClosableController.Window"/> fades in, and a row of
/// the menu's own slides down with the bar. When it has closed, the menu that it was opened from comes back, or the home screen.
/// </summary>
public abstract class ComponentMenuController : ClosableController
{
    const float AnimationDuration = 0.2f;

    static readonly Vector3 outsideBotFrom = new(0f, 720f, 0f);
    static readonly Vector3 outsideBotTo = new(0f, 550f, 0f);

    readonly AlphaTween body = new() { Enabled = false };
    readonly PositionTween bottom = new() { Enabled = false };
    readonly SceneObject row = new("Row");

    protected ComponentMenuController()
    {
        WindowObject.Components = [new Panel { Alpha = 0f }, body];
        Window = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground", With = [new HitArea()] }];
        row.Position = -outsideBotTo;
        row.Components = [new ScreenInMotion()];
        Children = [new SceneObject("Bottom") { Components = [new Panel(), bottom], Children = [row] }];
    }

    /// <summary>The title in the shared bar: a text or its key.</summary>
    protected string Title { get; set; } = "";

    /// <summary>The currencies that the shared bar shows.</summary>
    protected IReadOnlyList<ServerMoneyType> Money { get; set; } = [ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal];

    /// <summary>What slides down with the bar, such as the menu's tabs.</summary>
    protected IReadOnlyList<SceneObject> Row
    {
        get => row.Children;
        set => row.Children = value;
    }

    public override void Subscribe()
    {
        base.Subscribe();
        // All component menus hear the bar's back button; only the open one closes.
        if (ComponentVP.Instant is { } top) top.ExitPressed += LeaveByBar;
    }

    public override void Unsubscribe()
    {
        if (ComponentVP.Instant is { } top) top.ExitPressed -= LeaveByBar;
        base.Unsubscribe();
    }

    protected override void MoveInAnimation()
    {
        ComponentVP.Instant?.MoveIn(Title, Money, AnimationDuration);
        TweenUtils.Set(body, 0f, 1f, AnimationDuration, Curve.Linear);
        TweenUtils.Set(bottom, outsideBotFrom, outsideBotTo, AnimationDuration, Curve.EaseInOut);
        Arrive(body);
    }

    protected override void MoveOutAnimation()
    {
        // The menu may be opened again while it still fades out.
        InFocus = false;
        ComponentVP.Instant?.MoveOut(AnimationDuration);
        TweenUtils.Set(body, 1f, 0f, AnimationDuration, Curve.Linear);
        TweenUtils.Set(bottom, outsideBotTo, outsideBotFrom, AnimationDuration, Curve.EaseOut);
        Leave(body);
    }

    /// <summary>Opens what follows when this menu has closed: by default the menu that it was opened from, or the home screen.</summary>
    protected virtual void OpenNext() => BackButtonManager.Instant.OpenNextAfter(this);

    void LeaveByBar()
    {
        if (IsActive) GoBack();
    }

    private protected override void Left()
    {
        if (ComponentVP.Instant is { } top) top.On = false;
        base.Left();
        OpenNext();
    }
}
