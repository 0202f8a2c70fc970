/*
 * Turns the verdict on a practice shot into the next turn: TurnEnd notes the group and the winner
 * and passes the verdict's next turn on, and BeginTurn then sets the match to it.
 */
namespace Felthaven.Game.Match.Pool;

public class PoolPractice(PoolMatch match) : Practice<PoolTurn>(match, match.Game.PracticeKind)
{
    protected PoolMatch Match { get; } = match;

    protected override float TurnTime => 31;

    protected override PoolTurn FirstTurn => Match.Judge.Begin(seat: 0);

    /// <summary>Called when all balls of a shot have come to rest.</summary>
    public virtual void TurnEnd(PoolVerdict verdict)
    {
        if (verdict.Group != PlayBallType.None)
        {
            // The group goes to whoever has the turn now, so this comes before GiveTurn.
            Match.DecideBallGroup(Match.GetCurrTurnSerialID, verdict.Group);
            NotifyDisplayUI.Instant?.DecideBallGroup(verdict.Group);
        }

        Winner = verdict.Winner;
        GiveTurn(verdict.Next);
    }

    protected override PoolTurn TimeOut() => Match.TimeOut().Next;

    protected override void BeginTurn()
    {
        Match.NextTurn(RunningMatch.FirstPractiser + Next.Seat, Next.IsBreak, Next.BallInHand, TurnTime - 1, comboCount: 0);
        base.BeginTurn();
    }
}
