/*
 * Runs as a chain that starts in OnStart, where the end of each tween sets off the next step:
 * slide in, wait, slide out, destroy.
 */
namespace Felthaven.Game.Ui.Popups;

/// <summary>Announces new mail: an envelope slides in from above and out again.</summary>
public sealed class NewPostPopup : Component
{
    const float SlideTime = 0.25f;
    const float StayTime = 1f;
    const float Place = 286f;

    static readonly Vector3 startPos = new(0f, 126f, 0f);

    readonly PositionTween positionAnimation;
    readonly ScaleTween timer;
    readonly Slab letter = new(Planes.Notice, 96, 84)
    {
        At = new(0f, Place),
        Children = [new PlaceSign("place_mail", 62) { At = new(0f, Look.Depth.L / 2f) }],
    };

    public NewPostPopup()
    {
        With =
        [
            new Panel(),
            positionAnimation = new PositionTween { Enabled = false },
            timer = new ScaleTween { Enabled = false, WhenFinished = Leave },
        ];
        Children = [letter];
    }

    /// <summary>How far the envelope moves down to make room for other notices.</summary>
    public float Below
    {
        // Moves the letter inside the object and not the object itself, so the row holds while the
        // slide runs. A value of 66 puts the letter at 220.
        set => letter.At = new(0f, Place - value);
    }

    [Template("GUI/UI_Global/NewPostPopup")]
    public static SceneObject Build() => new NewPostPopup();

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Notification);
        TweenUtils.Set(positionAnimation, startPos, Vector3.Zero, SlideTime, Curve.EaseIn);
        positionAnimation.Finished.AddOnce(Stay);
    }

    /// <summary>
    /// Scaling from one to one changes nothing visible: the tween only measures the time until
    /// Leave.
    /// </summary>
    void Stay() => TweenUtils.Set(timer, Vector3.One, Vector3.One, StayTime, Curve.Linear);

    void Leave()
    {
        TweenUtils.Set(positionAnimation, Vector3.Zero, startPos, SlideTime, Curve.EaseIn);
        // This is the tween that also did the slide in. AddOnce has dropped Stay by now, so this
        // finish only destroys the object.
        positionAnimation.Finished.AddOnce(Object.Destroy);
    }
}
