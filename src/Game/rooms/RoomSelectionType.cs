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
