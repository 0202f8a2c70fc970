namespace Felthaven.Game.Game.Cue;

/// <summary>
/// Rings around everything that a player may move while he practises with the balls in hand, and a faint number in the
/// place of a ball that is hidden while a table is edited.
/// </summary>
public sealed class BallMarks : Widget
{
    const float RingSize = 42f;
    const float BallSize = 32f;

    static readonly Colour faint = Colour.White.WithAlpha(50 / 255f);
    static readonly string[] numbers = [.. Enumerable.Range(0, 16).Select(static ball => $"UI_BALL_{ball:00}")];

    protected override void Paint(Canvas canvas)
    {
        if (GameManager.Instant is not { } table || KWGameManager.Instant is not { } scene) return;
        bool rings = KWGameManager.isExerciseFreeball && !IsBusy();
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            if (rings && ball.in_game && ball.in_table_show) Ring(canvas, ball.r);
            if (scene.ballControllers[i].currShow != KWBallController.ShowType.BallGeoHide) continue;
            canvas.Sprite(numbers[i], Around(ball.r, BallSize), faint);
        }

        if (!rings) return;
        foreach (ObstacleType obstacle in table.GetObstaclesType().obs) Ring(canvas, obstacle.r);
    }

    /// <summary>Whoever aims or watches his shot doesn't want to see them.</summary>
    static bool IsBusy() => CueController.Instant?.isCueDrag() == true
        || CuePowerUI.Instant?.isPowerDrag() == true
        || MatchHelper.GetMatchState() == MatchState.Shot;

    static void Ring(Canvas canvas, Vect place) => canvas.Sprite("ball_stroke", Around(place, RingSize));

    static Rect Around(Vect place, float size) => Rect.Centred(TableOnScreen.Place(place), size, size);
}
