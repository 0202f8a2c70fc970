namespace Felthaven.Game.Match;

/// <summary>What drops while the balls roll.</summary>
public sealed partial class BallPoolMatch
{
    /// <summary>Every ball seen dropping or off the table; the cue ball is taken out when a turn begins.</summary>
    readonly List<int> checkBalls = [];

    /// <summary>What left the table in this shot, in that order.</summary>
    readonly List<int> sendHoleInBalls = [];

    /// <summary>Balls on the table.</summary>
    public List<int> TableBalls { get; } = [];

    /// <summary>Balls off the table; the cue ball too while it is in a pocket.</summary>
    public List<int> HoleInBalls { get; } = [];

    /// <summary>Rewards that hang over the pockets in some rooms.</summary>
    public IPocketBonuses? PocketBonuses { get; set; }

    void HoleInCheck()
    {
        BallsType balls = GameManager.Instant!.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            if (balls.ball[i].in_hole != 0 && !HoleInBalls.Contains(i)) OnBallDrops(balls.ball[i], i);
        }

        for (int i = 0; i < balls.nr; i++)
        {
            if (!balls.ball[i].in_game && !HoleInBalls.Contains(i)) OnBallLeaves(i);
        }
    }

    void OnBallDrops(BallType ball, int number)
    {
        AddOnce(checkBalls, number);
        if (PocketBonuses is { } bonuses && !LosesBonus(number)) bonuses.Collect(EightBall.GamePocket(ball.in_hole));
    }

    void OnBallLeaves(int number)
    {
        Player? shooter = GetCurrTurnPlayer();
        if (number == EightBall.CueBall || (number == EightBall.Black && shooter is { Have8Ball: false })) JukeBox.Instant.Play("FOUL", false);
        AddOnce(HoleInBalls, number);
        TableBalls.Remove(number);
        KWGameManager.Instant?.HoleInBall(number);
        AddOnce(sendHoleInBalls, number);
        AddOnce(checkBalls, number);
        exerciseMatch?.HoleInBall(GameManager.Instant!.Physic.first_collision_ball_id(), number);
        if (breakingStep || number == EightBall.CueBall) return;
        if (number == EightBall.Black) shooter?.Remove8Ball();
        else OwnerOf(number).RemoveBall(number);
    }

    Player OwnerOf(int ball) => players[0].CurrPlayBallType == EightBall.GroupOf(ball) ? players[0] : players[1];

    /// <summary>
    /// A shot that breaks a rule takes no reward. The cushions of this shot are only known at its end, so those of the one
    /// before count, for both players alike.
    /// </summary>
    bool LosesBonus(int ball)
    {
        GameManager table = GameManager.Instant!;
        int first = table.Physic.first_collision_ball_id();
        if (first < 0) return true;
        if (ball == EightBall.CueBall && PocketBonuses!.Pockets.Any(pocket => EightBall.PhysicsPocket(pocket) == table.GetCueBall().in_hole)) return true;
        if (breakCueBall && EightBall.IsWeakBreak(cushionBalls)) return true;
        if (breakingStep || GetCurrTurnPlayer() is not { } shooter) return false;
        if (first == EightBall.Black) return !shooter.Have8Ball;
        return EightBall.IsWrongContact(shooter, first)
            || (ball != EightBall.CueBall && EightBall.GroupOf(ball) != shooter.CurrPlayBallType);
    }

    static void AddOnce(List<int> list, int ball)
    {
        if (!list.Contains(ball)) list.Add(ball);
    }
}
