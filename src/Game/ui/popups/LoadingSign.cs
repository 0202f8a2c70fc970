/*
 * Spaces one sprite for each picture name evenly on a circle around a parent, whose looping tween
 * turns them all together.
 */
namespace Felthaven.Game.Ui.Popups;

/// <summary>Three balls that roll around each other while the player waits.</summary>
static class LoadingSign
{
    const float Distance = 30f;
    const int BallSide = 44;
    const float TurnTime = 1.6f;

    static readonly string[] balls = ["UI_BALL_01", "UI_BALL_02", "UI_BALL_03"];

    public static SceneObject Build() => new("LoadingAnimation")
    {
        Components = [new RotationTween { To = new(0f, 0f, -360f), Duration = TurnTime, Style = TweenStyle.Loop }],
        Children = [.. balls.Select(Ball)],
    };

    /// <summary>
    /// With three balls the angles are 0, 120 and 240 degrees, so the first sits at (0, 30) and the
    /// second near (26, -15).
    /// </summary>
    static SceneObject Ball(string picture, int place)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * place / balls.Length);
        return new Sprite(picture, BallSide, BallSide) { At = new Vector2(sine, cosine) * Distance };
    }
}
