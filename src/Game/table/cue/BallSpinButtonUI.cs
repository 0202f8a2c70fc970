namespace Felthaven.Game.Table.Cue;

/// <summary>A small cue ball beside the table that always shows the spin; pressed, it opens the spin picker.</summary>
public sealed class BallSpinButtonUI : Pressable
{
    /// <summary>How far the mark moves from the middle.</summary>
    const float MAX_SPIN_VALUE = 28f;

    const int Side = 80;

    readonly Sprite ball;
    readonly Sprite mark;

    public BallSpinButtonUI()
    {
        Name = "BallSpinButton";
        Size = (Side, Side);
        Object.Scale = new Vector3(0.8f);
        Clicked = static () => BallSpinUI.Instant?.Show();
        Children =
        [
            ball = new Sprite("UI_BALL_00", Side, Side) { Name = "Ball" },
        ];
        ball.Children = [new Sprite("spin_ring", 56, 56) { Name = "Ring" }, mark = new Sprite("spin_mark", 20, 20) { Name = "Mark" }];
    }

    /// <summary>Null outside a match.</summary>
    public static BallSpinButtonUI? Instant { get; private set; }

    public void TurnOn() => Usable = true;

    /// <summary>Also closes the picker, which would otherwise set the next player's spin.</summary>
    public void TurnOff()
    {
        Usable = false;
        BallSpinUI.Instant?.Hide();
    }

    /// <summary>Called at the stroke, after which the spin can't change any more.</summary>
    public void CueShot() => TurnOff();

    public void Reset() => mark.At = Vector2.Zero;

    /// <summary>Shows the spin that belongs to a point of the spin picker.</summary>
    public void SetSpinPosition(Vector2 point) => mark.At = point * (MAX_SPIN_VALUE / SpinLimits.MAX_BALL_SPIN_VALUE);

    /// <summary>Shows a spin, in metres from the ball's middle, on this button and on the picker.</summary>
    public void SetSpin(double spinX, double spinY)
    {
        Vector2 point = SpinLimits.ToPoint(new Vector2((float)spinX, (float)spinY));
        SetSpinPosition(point);
        BallSpinUI.Instant?.SetSpinPosition(point);
    }

    protected override void OnCreated()
    {
        Instant = this;
        TurnOff();
    }

    protected override void OnDestroyed() => Instant = null;

    protected override void OnFrame()
    {
        ball.Object.Angles = new Vector3(0f, 0f, BallSpinUI.PictureAngle);
        ball.Alpha = Usable ? 1f - 0.15f * Sunk : 0.45f;
    }

    protected override void Paint(Canvas canvas) { }
}
