/*
 * Names five effects by number; an unset value means EFFECT_NONE.
 */
namespace Felthaven.Core.Data.Records;

public enum SLOTREEL_EFFECT_TYPE
{
    EFFECT_NONE = 0,
    EFFECT_JOKER = 1,
    EFFECT_BIGWIN = 2,
    EFFECT_MEGAWIN = 3,
    EFFECT_ULTRAWIN = 4,
}
