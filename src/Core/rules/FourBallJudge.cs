using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>4-ball: the cue ball has to meet both red balls, but not the opponent's ball.</summary>
public sealed class FourBallJudge : CaromJudge
{
    readonly bool endsWithThreeCushions, countsOnlyThem;

    FourBallJudge(bool endsWithThreeCushions, bool countsOnlyThem = false) =>
        (this.endsWithThreeCushions, this.countsOnlyThem) = (endsWithThreeCushions, countsOnlyThem);

    public static FourBallJudge Standard { get; } = new(false);

    /// <summary>A player who has all points still needs a shot over three cushions to win.</summary>
    public static FourBallJudge EndsWithThreeCushions { get; } = new(true);

    /// <summary>For a player who needs only a shot over three cushions to win: other shots bring no points.</summary>
    public static FourBallJudge LastShot { get; } = new(true, countsOnlyThem: true);

    public override PhysicGameType Table => PhysicGameType.GAME_4BALL;

    public override Rule3CushionType ResultOf(CaromReport shot, int rival, bool isOver)
    {
        if (shot.HasMet(rival) || (isOver && shot.FirstBall < 0)) return Rule3CushionType.RuleFoul;
        return isOver && shot.SecondBall >= 0 ? ByCushions(shot) : Rule3CushionType.RuleNone;
    }

    protected override int PlainPointsOf(Rule3CushionType result, bool isRace) => result switch
    {
        Rule3CushionType.RuleNone => 0,
        Rule3CushionType.RuleFoul => -1,
        < Rule3CushionType.Rule3Cushion when countsOnlyThem => 0,
        _ => 1,
    };

    protected override bool IsInVain(int before, Rule3CushionType result, int goal) =>
        endsWithThreeCushions && before >= goal && result is > Rule3CushionType.RuleNone and < Rule3CushionType.Rule3Cushion;

    protected override bool HasWon(int before, int score, Rule3CushionType result, int goal) => endsWithThreeCushions
        ? before >= goal && result is >= Rule3CushionType.Rule3Cushion and not Rule3CushionType.RuleFoul
        : score >= goal;
}
