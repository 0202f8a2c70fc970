/*
 * Ranks the rareness in a CueNeed, which Parameter reads by name, not number.
 */
namespace Felthaven.Core.Data.Parameters;

public enum PAMCueRareness
{
    CueNormal = 0,
    CueHigh = 1,
    CueRare = 2,
    CueLegend = 3,
}
