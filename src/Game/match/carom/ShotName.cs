using static Felthaven.Core.Rules.Carom._3CUSHION_PATTERN;

namespace Felthaven.Game.Match.Carom;

/// <summary>What players call a 3-cushion shot.</summary>
static class ShotName
{
    /// <summary>
    /// Names the recognised pattern or, if the shot met a ball before any cushion, the one that it still fits. Otherwise empty: the result
    /// names the cushions before the first ball already.
    /// </summary>
    public static string Of(CaromBilliardsPattern shot)
    {
        _3CUSHION_PATTERN pattern = shot.Get3CushionPatterns();
        string name = NameOf(pattern == NONE ? shot.Get3CushionCandidate() : pattern);
        return name != "" && shot.Facts.IsGrandRotation ? $"{name} {Texts.Get(Say.GrandTour)}" : name;
    }

    static string NameOf(_3CUSHION_PATTERN pattern) => pattern switch
    {
        CUT => Texts.Get(Say.Cut),
        TICKY => Texts.Get(Say.Ticky),
        PLATE => Texts.Get(Say.Plate),
        RAILBANK => Texts.Get(Say.RailBank),
        REVERSE => Texts.Get(Say.Reverse),
        OUTSHORT => Texts.Get(Say.ShortAngleOutside),
        OUTLONG => Texts.Get(Say.LongAngleOutside),
        OUTLONG2 => Texts.Get(Say.LongWayRound),
        INLONG => Texts.Get(Say.LongAngleInside),
        DOUBLERAIL => Texts.Get(Say.DoubleRail),
        DOUBLE => Texts.Get(Say.Double),
        _ => "",
    };
}
