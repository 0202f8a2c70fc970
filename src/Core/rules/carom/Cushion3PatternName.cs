using Felthaven.Core.Data;
using static Felthaven.Core.Rules.Carom._3CUSHION_PATTERN;

namespace Felthaven.Core.Rules.Carom;

/// <summary>The name of a pattern for players, and its tag in stages and stored shots.</summary>
public static class Cushion3PatternName
{
    public static string GetName(_3CUSHION_PATTERN pattern) => KeyOf(pattern) is { } key ? Texts.Get(key) : "NONE";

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

    static string? KeyOf(_3CUSHION_PATTERN pattern) => pattern switch
    {
        NONE => "11100086",
        CUT => "11100074",
        TICKY => "11100075",
        PLATE => "11100077",
        RAILBANK => "11100076",
        BANK1 => "11100078",
        BANK2 => "11100079",
        BANK3 => "11100080",
        GRAND => "11100082",
        REVERSE => "11100083",
        OUTSHORT => "11100070",
        OUTLONG => "11100071",
        OUTLONG2 => "11100072",
        INLONG => "11100073",
        DOUBLERAIL => "11100084",
        DOUBLE => "11100085",
        _ => null,
    };
}
