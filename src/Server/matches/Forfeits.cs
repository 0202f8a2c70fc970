namespace Felthaven.Server.Matches;

/// <summary>
/// Matches that other people have given up to a player. A few a day bring what others bring, but no more: else he could make guest after guest, and
/// win all that they get from the house.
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
    /// <param name="match">Which.</param>
    /// <param name="prize">What it brings to who has won it by playing.</param>
    /// <param name="staked">By all who played for it.</param>
    /// <returns>What he gets, and whether it counts like a match that he has played to its end.</returns>
    public (long Prize, bool IsEarned) Take(Match match, long prize, long staked)
    {
        // Before a cup's final there is nothing to win yet.
        if (!Count()) return (Math.Min(prize, match.Fee), false);
        return match.Now - match.FirstTurn < shortestMatch ? (Math.Min(prize, staked), false) : (prize, true);
    }

    /// <returns>False when he has had enough for today.</returns>
    public bool Count()
    {
        if (Day != Work.Now.Date) (Day, Had) = (Work.Now.Date, 0);
        return ++Had <= ADay;
    }
}
