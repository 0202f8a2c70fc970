namespace Felthaven.Server.Matches;

/// <summary>
/// Matches won because the opponent gave up. Only a few a day pay in full: otherwise a player could create guest after guest and win the
/// coins that each starts with.
/// </summary>
[StorageName("Forfeits")]
public sealed class Forfeits : PlayerPart
{
    const int MostADay = 5;

    /// <summary>A match given up sooner pays only what was staked.</summary>
    static readonly TimeSpan shortestMatch = TimeSpan.FromMinutes(1);

    public DateTime Day { get; set; }

    public int Had { get; set; }

    /// <summary>Counts a match that the opponent has just given up.</summary>
    /// <param name="prize">For a match that is played out.</param>
    /// <param name="staked">By all players together.</param>
    /// <returns>What the player gets, and whether the match counts as played out.</returns>
    public (long Prize, bool IsEarned) Take(Match match, long prize, long staked)
    {
        // The prize is 0 before a cup's final.
        if (!Count()) return (Math.Min(prize, match.Fee), false);
        return match.Now - match.FirstTurn < shortestMatch ? (Math.Min(prize, staked), false) : (prize, true);
    }

    /// <returns>Whether this forfeit still pays in full: only the first few of a day do.</returns>
    public bool Count()
    {
        if (Day != Context.Today) (Day, Had) = (Context.Today, 0);
        return ++Had <= MostADay;
    }
}
