namespace Felthaven.Game.Collection;

/// <summary>Every cue of the game, with the most stars that it can have.</summary>
public sealed class LibraryCueModel : MenuModel<LibraryCueModel>
{
    static readonly CueRareness[] rarenesses = [CueRareness.Normal, CueRareness.Good, CueRareness.Rare, CueRareness.Legend];

    /// <summary>A list for each rareness, from common cues to legends. Cues of an unknown rareness are left out.</summary>
    public IReadOnlyList<CueData>[] LibraryCueDatas { get; } =
    [
        .. rarenesses.Select(static rareness => (IReadOnlyList<CueData>)
        [
            .. TableUtil.All<BS_CUETABLE>().Where(row => KindOf(row) == rareness)
                .DistinctBy(static row => row.index).OrderBy(static row => row.Library_Order)
                .Select(static row => CueModel.CreateLibraryCueData(row, row.Max_Evolution)),
        ]),
    ];

    /// <summary>Keys of the names for the tabs, one for each rareness.</summary>
    public static string[] Names => [.. rarenesses.Select(static rareness => CueUtils.CueRarenessText((int)rareness))];

    /// <summary>A rareness of 2, which the table doesn't use now, counts as common.</summary>
    static CueRareness KindOf(BS_CUETABLE row) => row.Rareness == 2 ? CueRareness.Normal : (CueRareness)row.Rareness;
}
