namespace Felthaven.Core.Rules.Carom;

/// <summary>The ways of a cue ball that players have names for.</summary>
public enum _3CUSHION_PATTERN
{
    NONE = 0,
    CUT = 1,
    TICKY = 2,
    PLATE = 3,
    RAILBANK = 4,
    BANK1 = 5,
    BANK2 = 6,
    BANK3 = 7,
    GRAND = 8,
    REVERSE = 9,
    OUTSHORT = 10,
    OUTLONG = 11,
    OUTLONG2 = 12,
    INLONG = 13,
    DOUBLERAIL = 14,
    DOUBLE = 15,
}
