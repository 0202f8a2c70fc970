using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules;

/// <summary>The rules of a carom game: what a shot was, and how many points that is worth.</summary>
public abstract class CaromJudge : GameJudge
{
    const int MostCushionsBefore = 10;

    /// <summary>Null for the rules of pool, and for unknown ones.</summary>
    public static CaromJudge? For(EGAME_ROOM_RULE1 rule) => Of(rule) as CaromJudge;

    /// <summary>What a shot counts as so far. Some results are only known when all balls rest.</summary>
    /// <param name="rival">The opponent's cue ball.</param>
    public abstract Rule3CushionType ResultOf(CaromReport shot, int rival, bool isOver);

    /// <param name="isRace">Each player plays alone, against the clock.</param>
    /// <param name="isLegend">The shooter has a legendary cue, which earns one point more for three or more cushions before the first
    /// ball.</param>
    public int PointsOf(Rule3CushionType result, bool isRace = false, bool isLegend = false)
    {
        bool earnsMore = isLegend && result is >= Rule3CushionType.Rule3OutsideRail and not Rule3CushionType.RuleFoul;
        return PlainPointsOf(result, isRace) + (earnsMore ? 1 : 0);
    }

    /// <param name="goal">Points that win the match.</param>
    public CaromVerdict Judge(CaromTurn turn, Rule3CushionType result, int goal, bool isRace = false, bool isLegend = false)
    {
        int score = IsInVain(turn.Score, result, goal) ? turn.Score : Math.Max(0, turn.Score + PointsOf(result, isRace, isLegend));
        CaromTurn after = turn with { Score = score };
        bool wins = HasWon(turn.Score, score, result, goal) || (turn.SuddenDeath && score > turn.OpponentsScore);
        int? winner = wins ? turn.Seat : turn.SuddenDeath && score < turn.OpponentsScore ? 1 - turn.Seat : null;
        bool playsOn = isRace || PlainPointsOf(result, isRace) > 0;
        return new CaromVerdict(score - turn.Score, winner, playsOn ? after : after.Passed());
    }

    /// <summary>Judges a match whose time is over: the leader wins, and a tie goes on until somebody leads.</summary>
    public static CaromVerdict JudgeTimeUp(CaromTurn turn) => turn.Score == turn.OpponentsScore
        ? new CaromVerdict(0, null, turn with { SuddenDeath = true })
        : new CaromVerdict(0, turn.Score > turn.OpponentsScore ? turn.Seat : 1 - turn.Seat, turn);

    protected abstract int PlainPointsOf(Rule3CushionType result, bool isRace);

    /// <summary>Whether a shot is worth nothing because the shooter has all points, and needs another kind of shot to win.</summary>
    protected virtual bool IsInVain(int before, Rule3CushionType result, int goal) => false;

    protected virtual bool HasWon(int before, int score, Rule3CushionType result, int goal) => score >= goal;

    /// <summary>The result of a shot whose cue ball has met two balls.</summary>
    protected static Rule3CushionType ByCushions(CaromReport shot) => shot.Cushions < 3
        ? Rule3CushionType.Rule0Cushion + shot.Cushions
        : Rule3CushionType.Rule3Cushion + Math.Min(shot.CushionsBefore, MostCushionsBefore);
}
