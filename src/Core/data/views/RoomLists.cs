using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>The rooms of each game, as players choose among them. The number of a room decides in which list it is.</summary>
public sealed class RoomLists
{
    readonly List<BS_GAMETABLE> open;

    public RoomLists(DocumentTable tables, PAM parameters)
    {
        open = [.. tables.Rows<BS_GAMETABLE>().Where(room => parameters.isAllInMatchRoomEnable || !room.IsAllIn)];
        GameTable8Ball = Sorted(1101, 1199);
        GameTable9Ball = Sorted(4101, 4199);
        GameTable3Cushions = Sorted(2101, 2199);
        GameTable8Ball_Combo = Sorted(5101, 5198);
        GameTable9Ball_Combo = Sorted(5201, 5298);
        GameTable3Cushions_Combo = Sorted(5301, 5398);
        if (!parameters.isComboMatchRoomEnable)
            return;
        _8BallComboFirst = Lead(GameTable8Ball_Combo, GameTable8Ball);
        _9BallComboFirst = Lead(GameTable9Ball_Combo, GameTable9Ball);
        _3CushionComboFirst = Lead(GameTable3Cushions_Combo, GameTable3Cushions);
    }

    /// <summary>If combo rooms are enabled, the first one leads this list and stands for all of them.</summary>
    public List<BS_GAMETABLE> GameTable8Ball { get; }

    public List<BS_GAMETABLE> GameTable9Ball { get; }

    public List<BS_GAMETABLE> GameTable3Cushions { get; }

    public List<BS_GAMETABLE> GameTable8Ball_Combo { get; }

    public List<BS_GAMETABLE> GameTable9Ball_Combo { get; }

    public List<BS_GAMETABLE> GameTable3Cushions_Combo { get; }

    /// <summary>Number of the combo room that leads the list of 8-ball rooms; 0 for none.</summary>
    public int _8BallComboFirst { get; }

    public int _9BallComboFirst { get; }

    public int _3CushionComboFirst { get; }

    static int Lead(List<BS_GAMETABLE> combos, List<BS_GAMETABLE> rooms)
    {
        if (combos.Count == 0)
            return 0;
        rooms.Insert(0, combos[0]);
        return combos[0].index;
    }

    List<BS_GAMETABLE> Sorted(int first, int last) =>
    [
        .. open.Where(room => room.index >= first && room.index <= last)
            .OrderBy(static room => room.game_RoomEntranceLv).ThenBy(static room => room.index),
    ];
}
