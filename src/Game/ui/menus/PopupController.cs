namespace Felthaven.Game.Ui.Menus;

/// <summary>A pop-up that slides in, in front of what is open.</summary>
public abstract class PopupController : VeiledController
{
    readonly PositionTween slide;

    protected PopupController() : base(ListCategory.Popup, 0.4f) =>
        WindowObject.Components = [slide = new PositionTween { Enabled = false }];

    /// <summary>Opacity of the dark veil behind the pop-up.</summary>
    protected float AlphaFadeValue { get; set; } = 0.4f;

    protected float PositionMoveTime { get; set; } = 0.25f;

    /// <summary>Where the pop-up slides in from. If null, it appears in place, and can be closed at once.</summary>
    protected Vector3? FromPos { get; set; } = new(0f, -Screen.UnitsHigh, 0f);

    protected override void MoveInAnimation()
    {
        Veil.DarkestAt = AlphaFadeValue;
        TweenUtils.TweenAlphaFadeIn(VeilFade, AlphaFadeValue);
        if (FromPos is not { } from)
        {
            Arrive();
            return;
        }

        TweenUtils.Set(slide, from, Vector3.Zero, PositionMoveTime, Curve.BounceIn);
        Arrive(slide);
    }

    protected override void MoveOutAnimation()
    {
        TweenUtils.TweenAlphaFadeOut(VeilFade, AlphaFadeValue);
        if (FromPos is { } from) TweenUtils.Set(slide, Vector3.Zero, from, PositionMoveTime, Curve.BounceIn);
        Leave(VeilFade);
    }
}
