namespace Felthaven.Game.Table.Cue;

/// <summary>A ball that is being put somewhere else: by this player's finger, or by the opponent.</summary>
sealed class BallInHand
{
    /// <summary>How near to a ball's middle a finger has to be, in pixels of a screen that is 1280 wide.</summary>
    public const float Exactly = 35f;
    public const float Roughly = 60f;

    /// <summary>In metres. When the next step of the opponent's ball would be no longer than this, the ball jumps to its goal.</summary>
    const double LastStep = 0.0002f;

    Vect coming;
    Vect remaining;

    /// <summary>-1 while no ball is held.</summary>
    public int Index { get; private set; } = -1;

    public bool IsHeld => Index >= 0;

    /// <summary>The finger's place on the screen, in pixels.</summary>
    public Vector2 Finger { get; set; }

    /// <summary>Whether the cue ball is still on its way to where the opponent has put it.</summary>
    public bool IsComing { get; private set; }

    /// <summary>The ball in play that is nearest to a finger and within its reach, or -1.</summary>
    public static int FindBall(Vector2 finger, float reach)
    {
        int nearest = -1;
        for (int i = 0; i < GameManager.Instant!.GetBallCount(); i++)
        {
            float distance = Distance(i, finger);
            if (distance < reach) (nearest, reach) = (i, distance);
        }

        return nearest;
    }

    public static bool IsNear(int ball, Vector2 finger, float reach) => Distance(ball, finger) < reach;

    /// <summary>In pixels of a screen that is 1280 wide; infinite for a ball that isn't in play.</summary>
    static float Distance(int ball, Vector2 finger) => GameManager.Instant!.GetBall(ball) is { in_game: true, in_hole: 0 }
        ? Vector2.Distance(BPUIHelper.BallToScreenPosition(ball), finger) * Screen.UnitsWide / Screen.Width
        : float.PositiveInfinity;

    public void PickUp(int ball, Vector2 finger) => (Index, Finger) = (ball, finger);

    public void PutDown() => Index = -1;

    public void FollowFinger()
    {
        if (Index >= GameManager.Instant!.GetBallCount()) PutDown();
        else Place(Index, BPUIHelper.ScreenToWorldPosition(new Vector3(Finger, 0f)));
    }

    /// <summary>Moves a ball as near to a point of the scene as its area and other balls and obstacles allow.</summary>
    public static void Place(int ball, Vector3 wanted)
    {
        GameManager table = GameManager.Instant!;
        double inside = BallPoolDef.BALL_R * MatchHelper.GetGameModeBallScale();
        // In practice other balls, too, can be moved before the break. Only the cue ball has to stay in the break area.
        VRect area = MatchHelper.isBreakCueBall() && ball == MatchHelper.GetCurrCueBallIndex()
            ? table.GetBreakBallArea(inside)
            : table.GetFreeBallArea(inside);
        BallType moved = table.GetBall(ball)!;
        moved.r = FreePlace.Find(moved, wanted, area) ?? table.GetInitCueBallCenter();
    }

    /// <summary>Called when the opponent has moved the cue ball, which then follows in small steps.</summary>
    public void Expect(double x, double y)
    {
        Vect now = CueBall.r;
        (coming, remaining, IsComing) = (new Vect(x, y, 0), new Vect(x - now.x, y - now.y, 0), true);
    }

    public void ComeNearer()
    {
        Vect step = remaining * 0.1;
        if (Math.Abs(step.x) <= LastStep && Math.Abs(step.y) <= LastStep)
        {
            Arrive();
            return;
        }

        Move(CueBall.r + step);
        remaining -= step;
    }

    /// <summary>Puts the cue ball at once where the opponent has moved it, because they shoot or their turn is over.</summary>
    public void Arrive()
    {
        if (!IsComing) return;
        Move(coming);
        IsComing = false;
    }

    static BallType CueBall => GameManager.Instant!.GetBall(MatchHelper.GetCurrCueBallIndex())!;

    static void Move(Vect place) => (CueBall.r.x, CueBall.r.y) = (place.x, place.y);
}
