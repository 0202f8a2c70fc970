/*
 * Puts the verdict on a shot into a short phrase such as "break: pots, gets a group". Foresee
 * takes the calculated end of the shot in the client's running game, has the match's own judge
 * rule on it, and hands turn and verdict to the Tell overload for pool or carom.
 */
using Felthaven.Core.Rules;

namespace Felthaven.Game.Tests.Together;

/// <summary>Says in a few words what a shot was by the rules.</summary>
static class ShotStory
{
    public static string Tell(in PoolTurn turn, PoolVerdict shot)
    {
        // A foul comes first: a shot that fouls and also pots reads only as the foul.
        string told = shot.Foul != PoolFoul.None ? $"foul, {shot.Foul}" : shot.Scored.IsEmpty ? "misses" : "pots";
        if (turn.IsBreak) told = "break: " + told;
        if (shot.Group != PlayBallType.None) told += ", gets a group";
        if (shot.Returned != null) told += ", the 9 comes back";
        return told + Winner(turn.Seat, shot.Winner);
    }

    public static string Tell(in CaromTurn turn, Rule3CushionType result, CaromJudge judge, int goal, bool isRace)
    {
        CaromVerdict verdict = judge.Judge(turn, result, goal, isRace);
        string worth = result == Rule3CushionType.RuleFoul ? "less than nothing" : $"{verdict.Points}";
        return $"{judge.GetType().Name.Replace("Judge", "")}: {result}, worth {worth}{Winner(turn.Seat, verdict.Winner)}";
    }

    /// <summary>Describes the shot that has just begun in this client's game by its calculated end.</summary>
    public static string Foresee()
    {
        ForeseenShot end = GameManager.Instant!.Foresee();
        if (RunningMatch.Current is PoolMatch pool) return Tell(pool.Turn, pool.Judge.Judge(pool.Turn, PoolReport.Of(end, end.Dropped)));
        Cushion3Match carom = Cushion3Match.Instant!;
        int cueBall = end.GetCueBallIndex(), score = carom.GetCurrTurnPlayer()!.CushionScore;
        CaromReport report = CaromReport.Read(end.Physic.get_3Cushion_events(), cueBall);
        // In a race, a report without a first ball is a foul before the judge is asked. The other
        // cue ball is 1 - cueBall, so 0 gives 1.
        Rule3CushionType result = carom.isRaceMatch && report.FirstBall < 0
            ? Rule3CushionType.RuleFoul
            : carom.Judge.ResultOf(report, 1 - cueBall, isOver: true);
        // The shooter is given seat 0 whoever plays, so a winner of 0 reads as "wins".
        return Tell(new CaromTurn(0, score, 0, SuddenDeath: false), result, carom.Judge, MatchHelper.GetGoalScore(), carom.isRaceMatch);
    }

    static string Winner(int shooter, int? winner) => winner == null ? "" : winner == shooter ? ", wins" : ", loses";
}
