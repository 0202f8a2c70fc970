/*
 * Numbers the stats from 0 without gaps; UNDEFINED lies below them.
 */
namespace Felthaven.Core.Data;

public enum CueStat
{
    UNDEFINED = -1,
    POWER = 0,
    AIM = 1,
    SPIN = 2,
    TIME = 3,
}
