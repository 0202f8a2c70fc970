/*
 * Builds a pool table with sixteen balls that roll in small circles, to show the table's look and
 * the balls' skins from all sides. Build places the balls, and a RollInCircles on each moves and
 * turns it on every frame without any physics.
 */
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Places;

static class TablePlace
{
    [Place("table", "an empty pool table and sixteen turning balls")]
    public static SceneObject Build()
    {
        TableView view = new(TableSet.Chalk, Cloth.EightBall, pockets: true);
        SceneObject scene = new() { Children = [TableCamera.Create(), view.Table] };
        for (int number = 0; number < 16; number++)
        {
            SceneObject ball = view.Ball(TableView.Skins(pool: true)[number]);
            ball.Name = $"Ball{number}";
            ball.Add(TableView.Shadow());
            // Two columns of eight: ball 0 circles around (-4, -14.35) from the table's middle,
            // ball 15 around (4, 14.35). The phase grows by 0.7 per ball, so they don't move in
            // step.
            ball.Add(new RollInCircles
            {
                Middle = TableCamera.TableMiddle + new Vector3((number / 8 - 0.5f) * 8f, 0f, (number % 8 - 3.5f) * 4.1f),
                Phase = number * 0.7f,
            });
            scene.Add(ball);
        }

        return scene;
    }

    /// <summary>Rolls without slipping, so that every side of the ball comes up.</summary>
    sealed class RollInCircles : Component
    {
        const float Way = 1.3f;
        const float Speed = 0.9f;

        public Vector3 Middle { get; init; }

        public float Phase { get; init; }

        protected override void OnStart() => Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2f);

        protected override void OnFrame()
        {
            // The position is worked out afresh from the clock, so it can't drift off the circle.
            // Only the rotation builds up from frame to frame.
            float angle = Phase + Clock.Game * Speed;
            (float sine, float cosine) = MathF.SinCos(angle);
            Object.Position = Middle + new Vector3(cosine, 0f, sine) * Way;
            // The direction of travel, at right angles to the line from the circle's middle to the
            // ball.
            Vector3 course = new(-sine, 0f, cosine);
            // Distance covered in this frame divided by the ball's radius gives the angle in
            // radians, which is what rolling without slipping means.
            float turn = Way * Speed * Clock.Delta / TableView.BallRadius;
            // The axis lies flat, across the course. The new turn stands on the left so that it
            // applies in the scene's axes after the old rotation; normalizing keeps rounding
            // errors from piling up.
            Object.Rotation = Quaternion.Normalize(
                Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, course), turn) * Object.Rotation);
        }
    }
}
