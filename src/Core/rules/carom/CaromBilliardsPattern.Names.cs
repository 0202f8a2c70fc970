namespace Felthaven.Core.Rules.Carom;

/// <summary>Names a shot, for stages that ask for a certain kind.</summary>
public sealed partial class CaromBilliardsPattern
{
    public _3CUSHION_PATTERN GetFixedPattern(_3CUSHION_PATTERN pattern) =>
        pattern == _3CUSHION_PATTERN.INLONG && Facts.IsCutShot ? _3CUSHION_PATTERN.CUT : pattern;

    /// <summary>The recognised pattern. A shot without one is named by its number of cushions before the first ball.</summary>
    public _3CUSHION_PATTERN Get3CushionPatterns() => recognised != _3CUSHION_PATTERN.NONE ? recognised : Facts.BankCount switch
    {
        0 => _3CUSHION_PATTERN.NONE,
        1 => _3CUSHION_PATTERN.BANK1,
        2 => _3CUSHION_PATTERN.BANK2,
        _ => _3CUSHION_PATTERN.BANK3,
    };

    /// <summary>The pattern that the shot still fits, if it has made at least three steps of it; otherwise NONE.</summary>
    public _3CUSHION_PATTERN Get3CushionCandidate()
    {
        const int Far = 3;
        (int most, _3CUSHION_PATTERN candidate) = (Far, _3CUSHION_PATTERN.NONE);
        foreach (PatternDef one in catalogue)
        {
            if (!one.IsMatchFailed && one.GetStep >= most) (most, candidate) = (one.GetStep, GetFixedPattern(one.Pattern));
        }

        return candidate;
    }

    public string GetPatternTag(_3CUSHION_PATTERN pattern) => Cushion3PatternName.GetTag(pattern) + (Facts.IsGrandRotation ? "-grand" : "");

    public string GetMatchPatternTag()
    {
        if (recognised != _3CUSHION_PATTERN.NONE)
        {
            bool isKissShot = Facts.IsKissShot && recognised is (_3CUSHION_PATTERN.INLONG or _3CUSHION_PATTERN.OUTSHORT);
            return GetPatternTag(recognised) + (isKissShot ? "-kissshot" : "");
        }

        return Facts.TriedPattern != _3CUSHION_PATTERN.NONE
            ? GetPatternTag(Facts.TriedPattern)
            : Cushion3PatternName.GetTag(Get3CushionPatterns());
    }

    public bool IsShot(string kind) => kind switch
    {
        "drawshot" => Facts.IsDrawShot,
        "followshot" => Facts.IsFollowShot,
        "cutshot" => Facts.IsCutShot,
        "kissshot" => Facts.IsKissShot,
        "grandshot" => Facts.IsGrandRotation,
        _ => false,
    };

    /// <param name="wanted">Tags with commas between them; one that fits is enough.</param>
    public bool IsPatternMatch(string wanted, bool is4ball)
    {
        if (wanted == "") return true;
        string tag = GetMatchPatternTag();
        return wanted.Split(',').Any(one => one == tag || (tag.Contains('-') && tag.Contains(one)) || (is4ball && IsShot(one)));
    }
}
