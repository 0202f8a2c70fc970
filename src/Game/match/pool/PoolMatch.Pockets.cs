using Felthaven.Game.Table.Effects;

namespace Felthaven.Game.Match.Pool;

/// <summary>Notices which balls drop during a shot.</summary>
public sealed partial class PoolMatch
{
    /// <summary>Balls that left the table in this shot, the first one first.</summary>
    readonly List<int> sendHoleInBalls = [];

    public List<int> TableBalls { get; } = [];

    /// <summary>Balls off the table; among them the cue ball while it is in a pocket.</summary>
    public List<int> HoleInBalls { get; } = [];

    void HoleInCheck()
    {
        BallsType balls = GameManager.Instant!.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            if (HoleInBalls.Contains(i)) continue;
            BallType ball = balls.ball[i];
            if (ball.in_hole != 0) OnBallDrops(i, ball);
            if (!ball.in_game) OnBallLeaves(i);
        }
    }

    void OnBallDrops(int number, BallType ball)
    {
        PottedBall drops = new(number, Pockets.OnScreen(ball.in_hole));
        // The light starts only while the ball is still at the rim: the fall takes longer than the light lasts, and would start it again.
        if (ball.in_hole_store == 0) HoleInBallEffect.Instant?.ShowHoleInEffect(drops.Pocket, true);
        if (Judge.WinsBonus(struck, GameManager.Instant!.Physic.first_collision_ball_id(), drops))
            HoleBonusUI.Instant?.CheckHoleInBonus(drops.Pocket);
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

    void OnPotted(int ball)
    {
        if (Judge.SharesBalls)
        {
            GetCurrTurnPlayer()?.AddHoleinBall(ball);
            // The winning ball may be spotted again.
            if (ball == Judge.WinningBall) return;
        }
        else if (ball == Judge.WinningBall && !isBreakingStep)
        {
            GetCurrTurnPlayer()?.Remove8Ball();
        }

        foreach (Player player in players) player.RemoveBall(ball);
    }
}
