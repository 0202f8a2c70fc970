/*
 * Plans the computer player's pool shots: Think reads what it needs from the match at once and
 * returns the search, and OnPlanned later takes the pocket to call from the finished plan.
 */
using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

public sealed class BallPoolPlayerAI(PoolMatch match) : ComputerPlayer(match)
{
    ShotTrial? table;

    protected override Func<ShotPlan> Think(BallsType balls, Random random)
    {
        // A search that outlasted its turn still works on the old table, so the next one gets its
        // own; otherwise the table is reused.
        if (table == null || IsThinking) table = new(balls.gametype);
        PoolPlayer mind = new(table, random, Handicap);
        (PoolJudge judge, PoolTurn turn) = (match.Judge, match.Turn);
        (float speed, float spin) = (Speed(turn.IsBreak), PAM.Instant.GetAbilitySpinY(Stat, 0));
        return () => mind.Plan(balls, judge, turn, speed, spin);
    }

    protected override bool IsEasy(ShotPlan plan) => plan is PoolPlan { Worth: > 0.6 };

    /// <summary>Calls a pocket before the cue moves, where the rules ask for it.</summary>
    protected override void OnPlanned(ShotPlan plan)
    {
        if (match.Judge.MustCall(match.Turn) && plan is PoolPlan { Pocket: { } pocket }) match.UXCallPocketSelect(pocket);
    }
}
