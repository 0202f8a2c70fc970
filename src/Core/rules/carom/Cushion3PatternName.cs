/*
 * Maps each pattern to its lower-case tag. NONE gives "none", while a number outside the enum
 * falls through to the upper-case "NONE", so the two stay distinguishable; a new enum member needs
 * its own arm here.
 */
using static Felthaven.Core.Rules.Carom._3CUSHION_PATTERN;

namespace Felthaven.Core.Rules.Carom;

/// <summary>The tag of a pattern in stages and stored shots.</summary>
public static class Cushion3PatternName
{
    public static string GetTag(_3CUSHION_PATTERN pattern) => pattern switch
    {
        NONE => "none",
        CUT => "cut",
        TICKY => "ticky",
        PLATE => "plate",
        RAILBANK => "railbank",
        BANK1 => "bank1",
        BANK2 => "bank2",
        BANK3 => "bank3",
        GRAND => "grand",
        REVERSE => "reverse",
        OUTSHORT => "outshort",
        OUTLONG => "outlong",
        OUTLONG2 => "outlong2",
        INLONG => "inlong",
        DOUBLERAIL => "doublerail",
        DOUBLE => "double",
        _ => "NONE",
    };
}
