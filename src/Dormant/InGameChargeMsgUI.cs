// Dormant until a cue loses its power and has to be charged.
namespace Felthaven.Game.Dormant;

/// <summary>Asks at the table whether the cue is to be charged. It slides in from below, and out again with either answer.</summary>
public sealed class InGameChargeMsgUI : Component
{
    const float SlideTime = 0.25f;

    static readonly Vector3 below = new(0f, -600f, 0f);

    readonly PositionTween slide = new() { Enabled = false };

    public InGameChargeMsgUI()
    {
        Name = "ChargeMsgUI";
        On = false;
        BoxPlane box = new();
        box.Buttons.Children =
        [
            new MenuButton(Say.Cancel, ButtonKind.OnChalk) { Name = "Cancel", Clicked = Hide },
            new MenuButton(Say.Ok, ButtonKind.Primary) { Name = "OK", Clicked = Accept },
        ];
        With = [new Panel { Depth = 400 }, slide];
        Children = [box];
        box.Speak(Texts.Get(Say.ChargeYourCue));
    }

    public Action? Charges { get; init; }

    public void Show()
    {
        slide.Finished.Clear();
        On = true;
        TweenUtils.Set(slide, below, Vector3.Zero, SlideTime, Curve.EaseOut);
    }

    public void Hide()
    {
        slide.Finished.AddOnce(() => On = false);
        TweenUtils.Set(slide, Vector3.Zero, below, SlideTime, Curve.EaseIn);
    }

    void Accept()
    {
        Hide();
        Charges?.Invoke();
    }
}
