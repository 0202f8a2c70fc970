using Felthaven.Engine.Spheres;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>A 3D ball that rolls up over a plane to its place, and stops with its front towards the player.</summary>
sealed class RollingBall : Component
{
    const float RollTime = 0.5f;

    readonly SphereRenderer ball;
    readonly PositionTween way = new() { Enabled = false };
    readonly RotationTween roll = new() { Enabled = false };
    readonly Vector3 place;

    /// <param name="on">The plane that the ball rolls over.</param>
    public RollingBall(Vector2 place, float radius, Widget on)
    {
        this.place = new(place, 0f);
        At = place;
        With = [way];
        ball = new SphereRenderer(WinLook.Wild.Ball) { Radius = radius, Ground = Palette.Chalk, With = [roll] };
        SphereShadow shadow = new() { Radius = radius, Alpha = 0.6f };
        Children = [shadow, ball];
        shadow.StandOn(on);
        ball.StandOn(on, above: 2);
    }

    public SphereSkin Skin
    {
        set => ball.Skin = value;
    }

    /// <summary>Rolls the ball from below the screen to its place.</summary>
    public void Roll(float delay, Action? then = null)
    {
        Vector3 from = place with { Y = -Screen.UnitsHigh / 2f - 2f * ball.Radius };
        float turned = float.RadiansToDegrees((place.Y - from.Y) / ball.Radius);
        TweenUtils.Set(way, from, place, RollTime, Curve.EaseOut);
        TweenUtils.Set(roll, new Vector3(turned, 0f, 0f), Vector3.Zero, RollTime, Curve.EaseOut);
        way.Delay = roll.Delay = delay;
        way.Finished.Clear();
        if (then != null) way.Finished.AddOnce(then);
    }
}
