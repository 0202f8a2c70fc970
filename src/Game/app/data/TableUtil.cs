using Felthaven.Core;
using Felthaven.Core.Data.Views;

namespace Felthaven.Game.App.Data;

/// <summary>
/// The tables of the running game: single rows, and views that are sorted in advance for frequent look-ups. Until the tables are loaded and
/// sorted, everything is empty. The server has tables of its own.
/// </summary>
public static class TableUtil
{
    static readonly TableViews none = new(new(), new());

    static DocumentTable? sorted;
    static TableViews views = none;

    public static CueChains Cues => Views.Cues;

    public static CharacterChains Characters => Views.Characters;

    public static ShopShelves Shop => Views.Shop;

    public static RoomLists Rooms => Views.Rooms;

    public static SlotViews Slots => Views.Slots;

    /// <summary>Empty again when the game starts over with new tables, until these are sorted.</summary>
    static TableViews Views => sorted == Document.Instant.Table ? views : none;

    /// <summary>The row with this index, or null.</summary>
    public static T? Find<T>(int index) where T : BS_BASE_DATA => Document.Instant.Table.FindData<T>(index);

    /// <summary>The row at this position; the first row if the table has no such position.</summary>
    public static T? At<T>(int position) where T : BS_BASE_DATA
    {
        var tables = Document.Instant.Table;
        if (tables.GetData<T>(position) is { } row)
            return row;
        Log.Error($"Data number {position} of {typeof(T).Name} not found. Returning dummy (first element) data in list");
        return tables.GetData<T>(0);
    }

    /// <summary>All rows of a table; none while it is not loaded.</summary>
    public static IReadOnlyList<T> All<T>() where T : BS_BASE_DATA => Document.Instant.Table.Rows<T>();

    /// <summary>The extras for players of a league, which is given by its row in <see cref="BS_LEAGUETABLE"/>, from 101 on.</summary>
    public static BS_LEAGUE_VIP? leagueVIPTable(int league) => Find<BS_LEAGUE_VIP>(league - 100);

    public static BS_MISSIONSTAGE? missionStageTable(int group, int stage) => Find<BS_MISSIONSTAGE>((group << 16) | stage);

    /// <summary>
    /// Sorts the loaded tables into the views. Further calls do nothing until the game starts over, because menus hold on to their rows.
    /// </summary>
    public static void SortData()
    {
        var tables = Document.Instant.Table;
        if (sorted == tables)
            return;
        sorted = tables;
        views = new(tables, PAM.Instant);
    }
}
