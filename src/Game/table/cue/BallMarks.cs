namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Draws a ring around the ball that a press would pick up, where practice lets the player move any ball; rings around the balls to hit,
/// where these aren't a group; and a faint number in place of a ball that is hidden while a table is edited.
/// </summary>
public sealed class BallMarks : Widget
{
    const float RingSize = 42f;
    const float BallSize = 32f;

    /// <summary>The ring around a target grows and shrinks by this share of its size, <see cref="Beats"/> times a second.</summary>
    const float Beat = 0.12f, Beats = 0.9f;

    static readonly Colour faint = Colour.White.WithAlpha(50 / 255f);
    static readonly string[] numbers = [.. Enumerable.Range(0, 16).Select(static ball => $"UI_BALL_{ball:00}")];

    protected override void Paint(Canvas canvas)
    {
        if (GameManager.Instant is not { } table || KWGameManager.Instant is not { } scene) return;
        int offered = KWGameManager.isExerciseFreeball && !IsBusy() ? BallInHand.FindBall(Pointer.Position, BallInHand.Exactly) : -1;
        if (offered >= 0) canvas.Sprite("ball_stroke", Around(table.GetBall(offered)!.r, RingSize));
        if (MatchHelper.GetMatchState() == MatchState.ShotWait && !IsBusy() && !MatchHelper.isVideoReplay()) MarkTargets(canvas, table);
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            if (scene.ballControllers[i].currShow != KWBallController.ShowType.BallGeoHide) continue;
            canvas.Sprite(numbers[i], Around(table.GetBall(i)!.r, BallSize), faint);
        }
    }

    /// <summary>Marks the lowest ball at 9-ball, or the balls of the player's own cards, fainter during the opponent's turn.</summary>
    static void MarkTargets(Canvas canvas, GameManager table)
    {
        bool byCards = MatchHelper.is8BallCardRule();
        int lowest = MatchHelper.GetMode9BallTargetBallId();
        BallSet targets = byCards ? MatchHelper.GetPlayer(0)?.Cards ?? default : lowest > 0 ? BallSet.One(lowest) : default;
        if (targets.IsEmpty) return;
        bool beats = !byCards || MatchHelper.isMyTurn();
        float size = RingSize * (beats ? 1f + Beat * MathF.Sin(Clock.Game * Beats * MathF.Tau) : 1f);
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (targets.Contains(i) && !table.isBallInHole(i))
                canvas.Sprite("ball_stroke", Around(table.GetBall(i)!.r, size), Colour.White.WithAlpha(beats ? 1f : 0.5f));
        }
    }

    /// <summary>Whether the player is aiming or balls roll: marks would be in the way.</summary>
    static bool IsBusy() => CueController.Instant?.isCueDrag() == true
        || CuePowerUI.Instant?.isPowerDrag() == true
        || MatchHelper.GetMatchState() == MatchState.Shot;

    static Rect Around(Vect place, float size) => Rect.Centred(TableOnScreen.Place(place), size, size);
}
