/*
 * Numbers the places in PAM.ContentsUnlockLevels, so values must keep matching that list; End
 * closes the range and has no level.
 */
namespace Felthaven.Core.Data.Parameters;

public enum ContentsUnlockType
{
    Event = 0,
    Ball8 = 1,
    Ball9 = 2,
    Cushion3 = 3,
    Practice = 4,
    Club = 5,
    End = 6,
}
