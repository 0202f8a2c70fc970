using BenchmarkDotNet.Attributes;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;

namespace Felthaven.Benchmarks.Data;

/// <summary>Reading the longest table, as at the start of the game, and the look-up that menus make for every cue card.</summary>
[MemoryDiagnoser]
public class TablesBenchmark
{
    const int Cues = 50;
    const int Levels = 60;
    readonly DocumentTable tables = new();
    readonly CueChains cues;
    readonly byte[] file = new byte[44 * Cues * Levels];

    public TablesBenchmark()
    {
        tables.Put(Enumerable.Range(1, Cues).Select(cue => new BS_CUETABLE { index = cue, LvlUp_ID = cue }));
        tables.Put(
            from cue in Enumerable.Range(1, Cues)
            from level in Enumerable.Range(1, Levels)
            select new BS_CUE_LVLUP { LvlUp_ID = cue, Lvl = level });
        cues = new(tables);
    }

    [Benchmark]
    public int ReadLevels() => BS_CUE_LVLUP.Form.ReadRows(file).Count;

    [Benchmark]
    public object? FindLevel() => cues.LevelUpTable(Cues / 2, Levels);
}
