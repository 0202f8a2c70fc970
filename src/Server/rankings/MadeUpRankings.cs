namespace Felthaven.Server.Rankings;

/// <summary>
/// The made-up players of each ranking. What they have won only changes once a second, so it isn't computed more often, however many
/// players look at the ranking.
/// </summary>
sealed class MadeUpRankings : TransientEntity
{
    readonly Dictionary<string, (double Passed, ScoreList Players)> known = [];

    /// <param name="ranking">The name of the list in which the ranking's real players stand.</param>
    /// <param name="passed">Share of the week that has passed.</param>
    /// <param name="compute">Finds the made-up players of the ranking, with what they have won by then.</param>
    public ScoreList Take(string ranking, double passed, Func<IEnumerable<ScoreEntry>> compute)
    {
        if (!known.TryGetValue(ranking, out var last) || last.Passed != passed)
            known[ranking] = last = (passed, new([.. compute().Where(static row => row.Score > 0)]));
        return last.Players;
    }

    /// <summary>Called when a new week begins; rankings of the last one are made again if anybody looks at them.</summary>
    public void Clear() => known.Clear();
}
