namespace Felthaven.Core.Rules;

/// <summary>What a carom shot was, by its cushions. The numbers are sent in messages.</summary>
public enum Rule3CushionType
{
    /// <summary>The cue ball hasn't met two balls, or a 4-ball shot isn't over yet.</summary>
    RuleNone = 0,
    Rule0Cushion = 1,
    Rule1Cushion = 2,
    Rule2Cushion = 3,

    /// <summary>Three or more cushions, all of them after the first ball.</summary>
    Rule3Cushion = 4,

    /// <summary>
    /// Three or more cushions, one of them before the first ball. The next values stand for two before it, up to ten or more.
    /// </summary>
    Rule1OutsideRail = 5,
    Rule2OutsideRail = 6,
    Rule3OutsideRail = 7,
    Rule4OutsideRail = 8,
    Rule5OutsideRail = 9,
    Rule6OutsideRail = 10,
    Rule7OutsideRail = 11,
    Rule8OutsideRail = 12,
    Rule9OutsideRail = 13,
    Rule10OutsideRail = 14,
    RuleFoul = 100,
}
