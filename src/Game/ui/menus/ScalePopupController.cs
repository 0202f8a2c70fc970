namespace Felthaven.Game.Ui.Menus;

/// <summary>A pop-up that grows from the middle of the screen.</summary>
public abstract class ScalePopupController : VeiledController
{
    const float scaleStart = 0.1f;
    const float Darkness = 0.6f;

    readonly ScaleTween growth;

    protected ScalePopupController() : base(ListCategory.Popup, Darkness) =>
        WindowObject.Components = [growth = new ScaleTween { Enabled = false }];

    /// <summary>Seconds that the dark veil takes to fade in or out.</summary>
    protected float AlphaFadeTime { get; set; } = 0.25f;

    protected float ScaleMoveTime { get; set; } = 0.25f;

    protected override void MoveInAnimation()
    {
        TweenUtils.Set(growth, new Vector3(scaleStart), Vector3.One, ScaleMoveTime, Curve.BounceIn);
        TweenUtils.Set(VeilFade, 0f, Darkness, AlphaFadeTime, Curve.EaseIn);
        Arrive(growth);
    }

    protected override void MoveOutAnimation()
    {
        TweenUtils.Set(growth, Vector3.One, new Vector3(scaleStart), ScaleMoveTime, Curve.EaseIn);
        TweenUtils.Set(VeilFade, Darkness, 0f, AlphaFadeTime, Curve.EaseOut);
        Leave(VeilFade);
    }
}
