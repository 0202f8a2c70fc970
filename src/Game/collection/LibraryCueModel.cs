namespace Felthaven.Game.Collection;

/// <summary>Every cue of the game, as good as it can be, by the stars that it can earn.</summary>
public sealed class LibraryCueModel : MenuModel<LibraryCueModel>
{
    public const int FewestStars = 3;

    const int Lists = 4;

    /// <summary>From three stars to six, each in the collection's order. A cue whose rareness nobody knows is left out.</summary>
    public IReadOnlyList<CueData>[] LibraryCueDatas { get; } =
    [
        .. Enumerable.Range(0, Lists).Select(static list => (IReadOnlyList<CueData>)
        [
            .. TableUtil.All<BS_CUETABLE>().Where(row => ListOf(row.Rareness) == list).DistinctBy(static row => row.index).OrderBy(static row => row.Library_Order)
                .Select(row => CueModel.CreateLibraryCueData(row, list + FewestStars)),
        ]),
    ];

    /// <summary>There are two kinds of ordinary cues.</summary>
    static int ListOf(int rareness) => rareness == 1 ? 0 : rareness - 2;
}
