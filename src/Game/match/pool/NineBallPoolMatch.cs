/*
 * Plays a frame in which both players share the balls and the lowest on the table is the target.
 * Each pot is credited to the player at turn, and a rejoin rebuilds those credits from two bit
 * masks. A 9 still listed as potted when balls are placed is spotted again and its credit
 * withdrawn.
 */
namespace Felthaven.Game.Match.Pool;

/// <summary>A frame of 9-ball: both play the same balls.</summary>
public sealed class NineBallPoolMatch() : PoolMatch("ball9")
{
    public static NineBallPoolMatch? Instant => Current as NineBallPoolMatch;

    public override int PracticeKind => 4;

    public override int TargetBallId => Turn.Table.Lowest;

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        if (Replay == null) DecideBallGroup(GetCurrTurnSerialID, PlayBallType.NineBall);
    }

    /// <summary>
    /// A race takes precedence over practice, and both over the room's rule.
    /// </summary>
    protected override PoolJudge ChooseJudge() => isRaceMatch ? NineBallJudge.Race
        : isExerciseMatch ? NineBallJudge.Instance : PoolJudge.For(MatchHelper.GetRoomMatchRule()) ?? NineBallJudge.Instance;

    protected override void OnPotted(int ball)
    {
        GetCurrTurnPlayer()?.AddHoleinBall(ball);
        // The 9 is only credited, as PlaceBalls may bring it back.
        if (ball != PoolBalls.Nine) base.OnPotted(ball);
    }

    protected override void GiveGroupsBack(MatchRejoinInfo now)
    {
        DecideBallGroup(players[0].serialID, PlayBallType.NineBall);
        for (int ball = 1; ball <= PoolBalls.Nine; ball++)
        {
            // Ball 1 is bit 0: ballState 5 with myBall 4 gives ball 3 to players[0] and ball 1 to
            // players[1].
            int bit = 1 << (ball - 1);
            if ((now.ballState & bit) != 0) players[(now.myBall & bit) != 0 ? 0 : 1].AddHoleinBall(ball);
        }
    }

    /// <summary>A 9 that dropped without ending the frame comes back.</summary>
    protected override void PlaceBalls()
    {
        base.PlaceBalls();
        if (!HoleInBalls.Remove(PoolBalls.Nine)) return;
        TableBalls.Add(PoolBalls.Nine);
        foreach (Player player in players) player.RemoveHoleinBall(PoolBalls.Nine);
        GameManager table = GameManager.Instant!;
        table.PutBack(PoolBalls.Nine, table.Find9BallSpot());
        KWGameManager.Instant?.ShowBall(PoolBalls.Nine);
        InGameUI.Instant?.Explain(isRaceMatch ? Say.The9AlwaysComesBack : Say.The9ComesBack, "ingame_ex_10");
    }
}
