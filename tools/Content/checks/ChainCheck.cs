using Felthaven.Content.Rows;

namespace Felthaven.Content.Checks;

/// <summary>
/// Checks that levels, grades and pages count up from 1 without a gap: the game would have nothing to show for a missing one.
/// </summary>
static class ChainCheck
{
    /// <summary>
    /// The column that groups rows into chains (null: the whole table is one chain), the column that counts, and the number that a chain
    /// must reach.
    /// </summary>
    static readonly (string Table, string? Group, string Step, int Last)[] chains =
    [
        ("CueEvolution", "Evolution_ID", "Grade", 6),
        ("CueLevelUp", "LvlUp_ID", "Lvl", 60),
        ("StatPower", "LvlUp_ID", "Lvl", 60),
        ("StatAim", "LvlUp_ID", "Lvl", 60),
        ("StatSpin", "LvlUp_ID", "Lvl", 60),
        ("StatTime", "LvlUp_ID", "Lvl", 60),
        ("CharLevelUp", "LvlUp_ID", "Lvl", 10),
        ("Level", null, "index", 150),
        ("LeagueVipInfo", null, "index", 7),
        ("CountryCode", null, "index", 224),
        ("GuideInfo", null, "index", 1),
    ];

    public static void Run(Sources sources)
    {
        foreach (var (table, group, step, last) in chains)
        {
            foreach (var chain in sources.Tables[table].GroupBy(row => group == null ? 0 : row[group][0].Number))
            {
                var name = group == null ? table : $"{table}, {group} {chain.Key}";
                Check(sources, chain.ToList(), name, step, last);
            }
        }
    }

    static void Check(Sources sources, List<Row> chain, string name, string step, int last)
    {
        var steps = chain.Select(row => row[step][0].Number).ToHashSet();
        for (var next = 1; next <= Math.Max(last, steps.Max()); next++)
        {
            if (!steps.Contains(next))
            {
                // A missing row has no line of its own, so the row before it is reported.
                var before = chain.LastOrDefault(row => row[step][0].Number < next) ?? chain[0];
                sources.Problems.Add(before.Place, $"{name}: {step} {next} is missing.");
                return;
            }
        }
        if (steps.Count < chain.Count)
            sources.Problems.Add(chain[0].Place, $"{name}: a {step} is there twice.");
    }
}
