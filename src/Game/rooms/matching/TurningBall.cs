using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>The ball that the two will play for. It turns once a second as long as somebody waits.</summary>
sealed class TurningBall : Component
{
    const float Radius = 86f;

    readonly SphereRenderer ball = new(TableView.Skins(pool: true)[8]) { Radius = Radius };
    readonly SphereShadow shadow = new() { Radius = Radius };
    readonly RotationTween turn = new() { To = new Vector3(0f, -360f, 0f), Style = TweenStyle.Loop, Enabled = false };

    /// <param name="on">What it is drawn over.</param>
    public TurningBall(Widget on)
    {
        With = [turn];
        Children = [shadow, ball];
        // The art of a ball lies on its side.
        ball.Object.Angles = new Vector3(0f, 0f, -90f);
        shadow.StandOn(on);
        ball.StandOn(on, above: 2);
    }

    public void Show(SphereSkin skin, Colour cloth) => (ball.Skin, ball.Ground) = (skin, cloth);

    public void Turn(bool on)
    {
        turn.Enabled = on;
        if (!on) Object.Angles = Vector3.Zero;
    }
}
