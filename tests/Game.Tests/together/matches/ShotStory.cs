/*
 * Words the outcome of a shot in one short phrase, for pool and for carom alike. The Describe
 * overloads only phrase a verdict. Foresee takes the calculated end of the shot now running,
 * builds a report from it, has the current match's own judge rule on it and hands the result to
 * the fitting overload.
 */
using Felthaven.Core.Rules;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Says in a few words what a shot was by the rules.</summary>
static class ShotStory
{
    public static string Describe(in PoolTurn turn, PoolVerdict shot)
    {
        // A foul outranks a pot: a shot that does both reads "foul, ..." and the potted balls go
        // unmentioned.
        string text = shot.Foul != PoolFoul.None ? $"foul, {shot.Foul}" : shot.Scored.IsEmpty ? "misses" : "pots";
        if (turn.IsBreak) text = "break: " + text;
        if (shot.Group != PlayBallType.None) text += ", gets a group";
        if (shot.Returned != null) text += ", the 9 comes back";
        return text + Winner(turn.Seat, shot.Winner);
    }

    public static string Describe(in CaromTurn turn, Rule3CushionType result, CaromJudge judge, int goal, bool isRace)
    {
        CaromVerdict verdict = judge.Judge(turn, result, goal, isRace);
        string worth = result == Rule3CushionType.RuleFoul ? "less than nothing" : $"{verdict.Points}";
        return $"{judge.GetType().Name.Replace("Judge", "")}: {result}, worth {worth}{Winner(turn.Seat, verdict.Winner)}";
    }

    /// <summary>Describes the shot that has just begun in this client's game by its calculated end.</summary>
    public static string Foresee()
    {
        ForeseenShot end = GameManager.Instant!.Foresee();
        if (RunningMatch.Current is PoolMatch pool)
            return Describe(pool.Turn, pool.Judge.Judge(pool.Turn, PoolReport.Of(end, end.Dropped)));
        Cushion3Match carom = Cushion3Match.Instant!;
        int cueBall = end.GetCueBallIndex(), score = carom.GetCurrTurnPlayer()!.CushionScore;
        CaromReport report = CaromReport.Read(end.Physic.get_3Cushion_events(), cueBall);
        // In a race a shot that reaches no ball (FirstBall below 0) is a RuleFoul decided here,
        // before ResultOf is asked. The object ball is 1 - cueBall, so cue ball 0 gives 1 and the
        // reverse.
        Rule3CushionType result = carom.isRaceMatch && report.FirstBall < 0
            ? Rule3CushionType.RuleFoul
            : carom.Judge.ResultOf(report, 1 - cueBall, isOver: true);
        return Describe(new CaromTurn(0, score, 0, SuddenDeath: false), result, carom.Judge, MatchHelper.GetGoalScore(), carom.isRaceMatch);
    }

    static string Winner(int shooter, int? winner) => winner == null ? "" : winner == shooter ? ", wins" : ", loses";
}
