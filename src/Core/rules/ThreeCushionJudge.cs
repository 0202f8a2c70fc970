using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>3-cushion: the cue ball has to touch three cushions before it meets the second ball.</summary>
public sealed class ThreeCushionJudge : CaromJudge
{
    readonly bool needsBank;

    ThreeCushionJudge(bool needsBank) => this.needsBank = needsBank;

    public static ThreeCushionJudge Standard { get; } = new(false);

    /// <summary>Only shots that meet a cushion before any ball count.</summary>
    public static ThreeCushionJudge BankShotsOnly { get; } = new(true);

    public override PhysicGameType Table => PhysicGameType.GAME_3CUSHION;

    public override Rule3CushionType ResultOf(CaromReport shot, int rival, bool isOver) =>
        shot.SecondBall < 0 ? Rule3CushionType.RuleNone : ByCushions(shot);

    protected override int PlainPointsOf(Rule3CushionType result, bool isRace) => result switch
    {
        < Rule3CushionType.Rule3Cushion => 0,
        Rule3CushionType.Rule3Cushion => needsBank ? 0 : 1,
        Rule3CushionType.RuleFoul => isRace ? -1 : 0,
        _ => 2,
    };
}
