namespace Felthaven.Game.Ui.Menus;

/// <summary>A menu that fills the screen and slides in from the side, with its own background.</summary>
public abstract class MenuController : VeiledController
{
    protected const float AlphaFadeTime = 0.6f;
    protected const float PositionMoveTime = 0.3f;

    readonly PositionTween slide;

    protected MenuController() : base(ListCategory.UI, AlphaFadeTime)
    {
        WindowObject.Components = [slide = new PositionTween { Enabled = false }];
        Window = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground" }];
    }

    /// <summary>Where the menu slides in from, and out to.</summary>
    protected Vector3 FromPos { get; set; } = new(Screen.UnitsWide, 0f, 0f);

    protected override void MoveInAnimation()
    {
        TweenUtils.TweenAlphaFadeIn(VeilFade, AlphaFadeTime);
        TweenUtils.Set(slide, FromPos, Vector3.Zero, PositionMoveTime, Curve.BounceIn);
        Arrive(slide);
    }

    protected override void MoveOutAnimation()
    {
        // The menu may be opened again while it still slides out.
        InFocus = false;
        TweenUtils.TweenAlphaFadeOut(VeilFade, AlphaFadeTime);
        TweenUtils.Set(slide, Vector3.Zero, FromPos, PositionMoveTime, Curve.EaseOut);
        Leave(slide);
    }
}
