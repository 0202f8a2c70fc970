using Felthaven.Core.Data;

namespace Felthaven.Core.Rules.Carom;

/// <summary>The names of a shot: for players, and for stages that ask for a certain one.</summary>
public sealed partial class CaromBilliardsPattern
{
    public _3CUSHION_PATTERN GetFixedPattern(_3CUSHION_PATTERN pattern) =>
        pattern == _3CUSHION_PATTERN.INLONG && Facts.IsCutShot ? _3CUSHION_PATTERN.CUT : pattern;

    /// <summary>A way without a name is known by the cushions before the first ball.</summary>
    public _3CUSHION_PATTERN Get3CushionPatterns() => recognised != _3CUSHION_PATTERN.NONE ? recognised : Facts.BankCount switch
    {
        0 => _3CUSHION_PATTERN.NONE,
        1 => _3CUSHION_PATTERN.BANK1,
        2 => _3CUSHION_PATTERN.BANK2,
        _ => _3CUSHION_PATTERN.BANK3,
    };

    /// <summary>What the shot was going to be when it left the way; none where it hadn't come far.</summary>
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

    public string GetPatternName(_3CUSHION_PATTERN pattern) =>
        Cushion3PatternName.GetName(pattern) + (Facts.IsGrandRotation ? " " + Texts.Get("11100082") : "");

    public string GetMatchPatternName() => recognised != _3CUSHION_PATTERN.NONE ? GetPatternName(recognised) : Texts.Get(Facts.BankCount switch
    {
        0 => "22020117",
        1 => "22020116",
        2 => "22020115",
        _ => "22020114",
    });

    /// <summary>
    /// What the players read: what the way was, or what it was going to be. Empty where only the cushions before the first ball are
    /// known: those have been counted to them already.
    /// </summary>
    public string GetShotName() => recognised != _3CUSHION_PATTERN.NONE ? GetPatternName(recognised)
        : Facts.BankCount == 0 && Get3CushionCandidate() is var tried and not _3CUSHION_PATTERN.NONE ? GetPatternName(tried) : "";

    public string GetPatternTag(_3CUSHION_PATTERN pattern) => Cushion3PatternName.GetTag(pattern) + (Facts.IsGrandRotation ? "-grand" : "");

    public string GetMatchPatternTag()
    {
        if (recognised != _3CUSHION_PATTERN.NONE)
        {
            bool isKissShot = Facts.IsKissShot && recognised is (_3CUSHION_PATTERN.INLONG or _3CUSHION_PATTERN.OUTSHORT);
            return GetPatternTag(recognised) + (isKissShot ? "-kissshot" : "");
        }

        return Facts.TriedPattern != _3CUSHION_PATTERN.NONE ? GetPatternTag(Facts.TriedPattern) : Cushion3PatternName.GetTag(Get3CushionPatterns());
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

    /// <param name="wanted">Tags with commas between them; any of them will do.</param>
    public bool IsPatternMatch(string wanted, bool is4ball)
    {
        if (wanted == "") return true;
        string tag = GetMatchPatternTag();
        return wanted.Split(',').Any(one => one == tag || (tag.Contains('-') && tag.Contains(one)) || (is4ball && IsShot(one)));
    }
}
