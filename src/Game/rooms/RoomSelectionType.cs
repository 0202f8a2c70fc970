namespace Felthaven.Game.Rooms;

/// <summary>Which rooms the player chooses from.</summary>
public enum RoomSelectionType
{
    Room3Cushion,
    Room8Ball,

    /// <summary>Players nearby.</summary>
    RoomClosePvP,
    Room9Ball,
}

/// <summary>What lies behind each of these doors.</summary>
static class RoomPages
{
    /// <summary>As menus list the games.</summary>
    public static readonly RoomSelectionType[] All = [RoomSelectionType.Room8Ball, RoomSelectionType.Room9Ball, RoomSelectionType.Room3Cushion];

    extension(RoomSelectionType page)
    {
        public string Title => page switch
        {
            RoomSelectionType.Room9Ball => Say.NineBall,
            RoomSelectionType.Room3Cushion => Say.ThreeCushion,
            RoomSelectionType.Room8Ball or RoomSelectionType.RoomClosePvP => Say.EightBall,
        };

        public List<BS_GAMETABLE> Rooms => page switch
        {
            RoomSelectionType.Room9Ball => TableUtil.Rooms.GameTable9Ball,
            RoomSelectionType.Room3Cushion => TableUtil.Rooms.GameTable3Cushions,
            RoomSelectionType.Room8Ball or RoomSelectionType.RoomClosePvP => TableUtil.Rooms.GameTable8Ball,
        };
    }
}
