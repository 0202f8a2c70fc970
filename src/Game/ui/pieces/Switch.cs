/*
 * Keeps the value in a Toggle, while way follows it from 0 for off to 1 for on. OnMotion moves
 * way, OnLayout turns it into the ball's place, and Paint blends the planes by it. A value set by
 * code therefore rolls the ball, too.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>A switch with a ball that lies on the right when it is on. <code>new Switch(true) { Changed = view.SetMusic }</code></summary>
public sealed class Switch : Widget
{
    const float RollTime = 0.14f;
    const float Edge = 18f;

    readonly Toggle toggle;
    readonly Sprite ball;
    float way;

    public Switch(bool on = false)
    {
        Size = (66, 36);
        // Starts at its goal, so a new switch doesn't roll.
        way = on ? 1f : 0f;
        With = [new HitArea(), toggle = new Toggle { Value = on }];
        Children = [ball = new Sprite("UI_BALL_00", 30, 30)];
    }

    public bool Value
    {
        get => toggle.Value;
        set => toggle.Value = value;
    }

    public Action<bool>? Changed
    {
        set => toggle.WhenChanged = value;
    }

    protected override void OnMotion()
    {
        float goal = Value ? 1f : 0f;
        // The factor is 1 or -1, so 0.035 seconds move way by 0.25. Clamping lands it exactly on
        // the goal, which ends the motion.
        if (way != goal) way = Math.Clamp(way + (goal * 2f - 1f) * Clock.RealDelta / RollTime, 0f, 1f);
    }

    protected override void OnLayout()
    {
        float place = Curve.EaseInOut.At(way);
        ball.At = new Vector2(float.Lerp(Area.Left + Edge, Area.Right - Edge, place), Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas)
    {
        if (way < 1f) canvas.Plane(Planes.SwitchOff, Area, Colour);
        if (way > 0f) canvas.Plane(Planes.SwitchOn, Area, Colour.Faded(way));
    }
}
