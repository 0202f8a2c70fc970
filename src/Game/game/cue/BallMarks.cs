namespace Felthaven.Game.Game.Cue;

/// <summary>
/// A ring around the ball that the player would pick up now, while practice lets him move any, and a faint number in the place
/// of a ball that is hidden while a table is edited.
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
        int offered = KWGameManager.isExerciseFreeball && !IsBusy() ? BallInHand.FindBall(Pointer.Position, BallInHand.Exactly) : -1;
        if (offered >= 0) canvas.Sprite("ball_stroke", Around(table.GetBall(offered)!.r, RingSize));
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            if (scene.ballControllers[i].currShow != KWBallController.ShowType.BallGeoHide) continue;
            canvas.Sprite(numbers[i], Around(table.GetBall(i)!.r, BallSize), faint);
        }
    }

    /// <summary>Whoever aims or watches his shot doesn't want to see it.</summary>
    static bool IsBusy() => CueController.Instant?.isCueDrag() == true
        || CuePowerUI.Instant?.isPowerDrag() == true
        || MatchHelper.GetMatchState() == MatchState.Shot;

    static Rect Around(Vect place, float size) => Rect.Centred(TableOnScreen.Place(place), size, size);
}
