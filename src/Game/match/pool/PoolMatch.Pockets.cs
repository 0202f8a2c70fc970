namespace Felthaven.Game.Match.Pool;

/// <summary>What drops while the balls roll.</summary>
public abstract partial class PoolMatch
{
    /// <summary>What left the table in this shot, in that order.</summary>
    readonly List<int> sendHoleInBalls = [];

    /// <summary>Balls on the table.</summary>
    public List<int> TableBalls { get; } = [];

    /// <summary>Balls off the table; the cue ball too while it is in a pocket.</summary>
    public List<int> HoleInBalls { get; } = [];

    void HoleInCheck()
    {
        BallsType balls = GameManager.Instant!.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            if (HoleInBalls.Contains(i)) continue;
            if (balls.ball[i].in_hole != 0) CollectBonus(new PottedBall(i, Pockets.OnScreen(balls.ball[i].in_hole)));
            if (!balls.ball[i].in_game) OnBallLeaves(i);
        }
    }

    void CollectBonus(PottedBall drops)
    {
        if (Judge.WinsBonus(struck, GameManager.Instant!.Physic.first_collision_ball_id(), drops)) HoleBonusUI.Instant?.CheckHoleInBonus(drops.Pocket);
    }

    void OnBallLeaves(int number)
    {
        if (number == PoolBalls.CueBall) JukeBox.Instant.Play("FOUL", false);
        HoleInBalls.Add(number);
        TableBalls.Remove(number);
        sendHoleInBalls.Add(number);
        KWGameManager.Instant?.HoleInBall(number);
        if (number != PoolBalls.CueBall) OnPotted(number);
    }

    protected virtual void OnPotted(int ball)
    {
        foreach (Player player in players) player.RemoveBall(ball);
    }
}
