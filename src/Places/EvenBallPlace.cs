/*
 * Shows one ball that rolls along the table's Z axis, to judge how evenly frames follow each
 * other. Build sets up the camera, the table and the ball; from then on RollOn alone moves the
 * ball.
 */
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Places;

static class EvenBallPlace
{
    [Place("even-ball", "a ball that rolls at a steady speed; pictures taken in a row show how smoothly the game runs")]
    public static SceneObject Build()
    {
        TableView view = new(TableSet.Chalk, Cloth.EightBall, pockets: true);
        SceneObject ball = view.Ball(TableView.Skins(pool: true)[0]);
        ball.Name = "Ball0";
        ball.Add(TableView.Shadow());
        ball.Add(new RollOn());
        return new SceneObject { Children = [TableCamera.Create(), view.Table, ball] };
    }

    /// <summary>Rolls the ball from left to right again and again, in fixed steps like all balls.</summary>
    sealed class RollOn : Component
    {
        const float Speed = 14f;
        const float HalfWay = 15f;

        protected override void OnCreated() => Object.Position = TableCamera.TableMiddle + new Vector3(0f, 0f, -HalfWay);

        protected override void OnFixedStep()
        {
            float along = Object.Position.Z - TableCamera.TableMiddle.Z + Speed * Clock.FixedStep;
            // Takes off the whole path of 30 instead of jumping to -15, so the overshoot is kept:
            // 15.1 becomes -14.9, and the ball covers the same distance in each step.
            if (along > HalfWay) along -= 2f * HalfWay;
            Object.Position = Object.Position with { Z = TableCamera.TableMiddle.Z + along };
        }
    }
}
