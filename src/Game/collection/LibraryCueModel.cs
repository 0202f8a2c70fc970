namespace Felthaven.Game.Collection;

/// <summary>Every cue of the game, with as many stars as one can get it with.</summary>
public sealed class LibraryCueModel : MenuModel<LibraryCueModel>
{
    static readonly CueRareness[] rarenesses = [CueRareness.Normal, CueRareness.Good, CueRareness.Rare, CueRareness.Legend];

    /// <summary>From common cues to legends, each in the collection's order. A cue whose rareness nobody knows is left out.</summary>
    public IReadOnlyList<CueData>[] LibraryCueDatas { get; } =
    [
        .. rarenesses.Select(static rareness => (IReadOnlyList<CueData>)
        [
            .. TableUtil.All<BS_CUETABLE>().Where(row => KindOf(row) == rareness).DistinctBy(static row => row.index).OrderBy(static row => row.Library_Order)
                .Select(static row => CueModel.CreateLibraryCueData(row, row.Max_Evolution)),
        ]),
    ];

    /// <summary>What their tabs are called.</summary>
    public static string[] Names => [.. rarenesses.Select(static rareness => CueUtils.CueRarenessText((int)rareness))];

    /// <summary>There are two kinds of ordinary cues.</summary>
    static CueRareness KindOf(BS_CUETABLE row) => row.Rareness == 2 ? CueRareness.Normal : (CueRareness)row.Rareness;
}
