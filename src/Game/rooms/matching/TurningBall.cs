using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>The ball between the two players. During the search for an opponent it turns once a second.</summary>
sealed class TurningBall : Component
{
    const float Radius = 86f;

    readonly SphereRenderer ball = new(TableView.Skins(pool: true)[8]) { Radius = Radius };
    readonly SphereShadow shadow = new() { Radius = Radius };
    readonly RotationTween turn = new() { To = new Vector3(0f, -360f, 0f), Style = TweenStyle.Loop, Enabled = false };

    /// <param name="on">The widget right above which the ball is drawn.</param>
    public TurningBall(Widget on)
    {
        With = [turn];
        Children = [shadow, ball];
        // The picture of a ball lies on its side.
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
