namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// A full screen below the bar that these menus share: the <see cref="ClosableController.Window"/> fades in, a row of its own
/// slides down with the bar. Once it has closed, the menu that it was opened from comes back, or the home screen.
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

    /// <summary>In the shared bar; a text's key or a text.</summary>
    protected string Title { get; set; } = "";

    /// <summary>Counters in the shared bar.</summary>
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
        // All component menus hear the one way back; only the open one closes.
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
        // It may be opened again while it still fades.
        InFocus = false;
        ComponentVP.Instant?.MoveOut(AnimationDuration);
        TweenUtils.Set(body, 1f, 0f, AnimationDuration, Curve.Linear);
        TweenUtils.Set(bottom, outsideBotTo, outsideBotFrom, AnimationDuration, Curve.EaseOut);
        Leave(body);
    }

    /// <summary>Another menu takes its place, as a rule the one that it was opened from.</summary>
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
