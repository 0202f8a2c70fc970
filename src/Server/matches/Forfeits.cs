namespace Felthaven.Server.Matches;

/// <summary>
/// Matches that other people have given up to a player. Mostly the house adds its share as to any other, but else two accounts could win from it
/// without end: one of them leaves each time.
/// </summary>
[KeptAs("Forfeits")]
public sealed class Forfeits : PlayerPart
{
    const int ADay = 5;

    /// <summary>Who leaves sooner has hardly played.</summary>
    static readonly TimeSpan shortestMatch = TimeSpan.FromMinutes(1);

    public DateTime Day { get; set; }

    public int Had { get; set; }

    /// <summary>Somebody has just given up this match to the player.</summary>
    /// <returns>Whether the house adds anything; what the two have staked is his in any case.</returns>
    public bool Earn(Match match)
    {
        if (match.Now - match.FirstTurn < shortestMatch) return false;
        if (Day != Work.Now.Date) (Day, Had) = (Work.Now.Date, 0);
        return ++Had <= ADay;
    }
}
