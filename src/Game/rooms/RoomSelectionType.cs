namespace Felthaven.Game.Rooms;

/// <summary>Which rooms the player chooses from.</summary>
public enum RoomSelectionType
{
    Room3Cushion,
    Room8Ball,

    /// <summary>Matches against players nearby.</summary>
    RoomClosePvP,
    Room9Ball,
}

/// <summary>Title and rooms of each list.</summary>
static class RoomPages
{
    /// <summary>In the order in which menus list the games.</summary>
    public static readonly RoomSelectionType[] All =
        [RoomSelectionType.Room8Ball, RoomSelectionType.Room9Ball, RoomSelectionType.Room3Cushion];

    extension(RoomSelectionType page)
    {
        public string Title => page switch
        {
            RoomSelectionType.Room9Ball => Say.NineBall,
            RoomSelectionType.Room3Cushion => Say.Carom,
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
