using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Shows where the cue ball goes: a line to the first thing that it meets, a ghost ball there, and lines for both balls after the contact.
/// At pool the next shot sends the object ball exactly along its line.
/// </summary>
sealed class AimLine
{
    /// <summary>The longest line behind a contact with a plain cue.</summary>
    const float UsualWay = 72f;

    const float LeastShare = 0.02f;
    const float BallRadius = 16f;

    /// <summary>From the middle of the ball to the tip of the shortest arrow, which still shows some of its shaft.</summary>
    const float WholeArrow = 50f;

    /// <summary>Balls with less room between them count as touching, as in a rack.</summary>
    const float Touching = 1f;

    const float OpponentsStrength = 0.3f;

    readonly AimStroke way = new(2.5f) { Name = "Way", Before = BallRadius + 4f, After = BallRadius };
    readonly AimStroke cueBallWay = new(3f, 0.55f) { Name = "Way of the cue ball", Before = BallRadius };
    readonly AimStroke objectBallWay = new(4f) { Name = "Way of the object ball", Before = BallRadius + 3f, HasHead = true };
    readonly Sprite ghost = new("ball_stroke", 33, 33) { Name = "Ghost ball" };
    readonly Sprite forbidden = new("aim_forbidden", 36, 36) { Name = "Forbidden ball" };

    public AimLine()
    {
        Whole = new SceneObject("Aim line") { Children = [way, cueBallWay, objectBallWay, ghost, forbidden] };
        Hide();
    }

    public SceneObject Whole { get; }

    public void Hide() => way.On = cueBallWay.On = objectBallWay.On = ghost.On = forbidden.On = false;

    public void Draw(int cueBall, double angle, bool isMine)
    {
        GameManager table = GameManager.Instant!;
        (double sine, double cosine) = Math.SinCos(angle * Math.PI / 180);
        FirstTouch touch = table.FindFirstTouch(cueBall, new Vect(-sine, cosine, 0));
        foreach (Widget widget in (ReadOnlySpan<Widget>)[way, cueBallWay, objectBallWay, ghost, forbidden])
        {
            widget.Alpha = isMine ? 1f : OpponentsStrength;
        }

        Vector2 from = BPUIHelper.BallToUIPosition(cueBall);
        Vector2 to = OnScreen(touch.Place);
        bool isForbidden = touch.What == TouchKind.Ball && !MatchHelper.MayHitFirst(touch.Number);
        if (isMine) InGameUI.Instant?.GetPlayerUIComponent(0).CardManager.CardFocus(touch.What == TouchKind.Ball ? touch.Number : 0);
        Place(
            way, from, (float)angle,
            touch.What == TouchKind.Nothing ? Screen.UnitsWide : Vector2.Distance(from, to) * Screen.UnitsPerScene);
        ghost.On = touch.What != TouchKind.Nothing && !isForbidden;
        forbidden.On = isForbidden;
        ghost.Object.ScenePosition = new Vector3(to, 0f);
        // The mark lies where the cue ball would touch the forbidden ball. If it would cover the cue ball there, it lies on the forbidden
        // ball itself.
        bool hidesCueBall = Vector2.Distance(from, to) * Screen.UnitsPerScene < 2f * BallRadius;
        forbidden.Object.ScenePosition = new Vector3(isForbidden && hidesCueBall ? BPUIHelper.BallToUIPosition(touch.Number) : to, 0f);
        bool showsWays = touch.What == TouchKind.Ball && !isForbidden;
        if (showsWays) ShowWays(table, touch, (float)angle);
        else if (!MatchHelper.isVideoReplay()) table.SetWhiteBallFCV(default);
        // A table without guide lines only hides them: the next shot sends the object ball the same way.
        cueBallWay.On = objectBallWay.On = showsWays && (table.IsCarom || !KWGameManager.isTableNoLine);
    }

    void ShowWays(GameManager table, FirstTouch touch, float angle)
    {
        Vect first = default, second = default;
        table.SimulSecondBallVelocity(touch.Place, touch.Number, ref first, ref second, 0.5, PAM.Instant.B8_QBMinSpeed);
        float firstAngle = ScreenAngle(first), secondAngle = ScreenAngle(second);
        // 0 for a full hit, 1 for the thinnest cut. The more speed one ball gets, the less is left for the other.
        float cut = Math.Clamp(MathF.Abs(MathF.IEEERemainder(secondAngle - angle, 360f)) / 90f, 0f, 1f);
        (float ofFirst, float ofSecond) = (cut, 1f - cut);
        float least = Discipline.Current.LeastWay;
        (ofFirst, ofSecond) = (ofFirst * (1f - least) + least, ofSecond * (1f - least) + least);
        (ofFirst, ofSecond) = (MathF.Max(ofFirst, LeastShare), MathF.Max(ofSecond, LeastShare));
        if (table.IsCarom) ofFirst *= AimRate();
        else ofSecond *= AimRate();
        // Lines end at the rails, and the object ball's also at the next ball, since its way after that is uncertain.
        BallType ball = table.GetBall(touch.Number)!;
        FirstTouch next = table.FindFirstTouch(touch.Number, second);
        float free = (float)(Vect.Distance(ball.r, next.Place) * TableCamera.UnitsPerMetre);
        // Even where the object ball's way is short, the player has to see its direction. In a rack, though, the arrow would lie across the
        // other balls.
        float shortest = free < Touching && MatchHelper.isBreakCueBall() ? 0f : WholeArrow;
        Place(
            objectBallWay, BPUIHelper.BallToUIPosition(touch.Number), secondAngle,
            MathF.Max(shortest, MathF.Min(BallRadius + ofSecond * UsualWay, free)));
        free = (float)(table.FindEdge(touch.Place, first, ball.d) * TableCamera.UnitsPerMetre);
        Place(cueBallWay, OnScreen(touch.Place), firstAngle, MathF.Min(BallRadius + ofFirst * UsualWay, free));
    }

    /// <summary>
    /// Better cues and characters make one line longer, up to three times: the object ball's at pool, the cue ball's at carom.
    /// </summary>
    static float AimRate() => !NetworkSession.isActivated || MatchHelper.GetCurrTurnPlayer() == null ? 1f
        : PAM.GetAbilityAimRate(PAM.AimRate, MatchHelper.GetCurrCue().CurrStats[(int)CueStat.AIM], MatchHelper.GetCurrTunrPlayer_CharAim());

    static Vector2 OnScreen(Vect place) => BPUIHelper.WorldToUIPosition(BPCoordinateConverter.FooToViewPosition(place));

    /// <summary>The table lies on its side on the screen: its y runs to the right, its x downwards.</summary>
    static float ScreenAngle(Vect direction) => (float)(Math.Atan2(-direction.x, direction.y) * 180 / Math.PI);

    static void Place(AimStroke stroke, Vector2 from, float angle, float length)
    {
        stroke.On = true;
        stroke.Object.ScenePosition = new Vector3(from, 0f);
        stroke.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle * MathF.PI / 180f);
        stroke.Width = (int)length;
    }
}
