namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// A bar at an edge of the screen that slides in and out with the screen it belongs to. If it is opened and closed in quick succession, the
/// last call counts.
/// </summary>
public abstract class LobbyMenuController : Controller
{
    readonly PositionTween slide = new() { Enabled = false };

    protected LobbyMenuController()
    {
        On = false;
        With = [new ScreenInMotion(), slide];
    }

    /// <summary>Whether the bar is on the screen or sliding in.</summary>
    public bool IsInside { get; private set; }

    protected float AnimationDuration { get; set; } = 0.2f;

    /// <summary>How far the bar has to move to be off the screen.</summary>
    protected Vector3 OutsidePos { get; set; }

    protected override void MoveInAnimation()
    {
        IsInside = true;
        TweenUtils.Set(slide, OutsidePos, Vector3.Zero, AnimationDuration, Curve.EaseOut);
        Arrive(slide);
    }

    protected override void MoveOutAnimation()
    {
        IsInside = false;
        TweenUtils.Set(slide, Vector3.Zero, OutsidePos, AnimationDuration, Curve.EaseOut);
        Leave(slide);
    }
}
