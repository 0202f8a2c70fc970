using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

/// <summary>Lowest and highest room of a game; 0 when it has none.</summary>
public readonly record struct RoomRange(int First, int Last)
{
    internal static RoomRange Of(IEnumerable<BS_GAMETABLE> rooms) =>
        new(rooms.Select(room => room.index).DefaultIfEmpty().Min(), rooms.Select(room => room.index).DefaultIfEmpty().Max());

    public bool Holds(int room) => room >= First && room <= Last;
}
