namespace Felthaven.Game.Rooms;

/// <summary>What the search for an opponent knows.</summary>
public sealed class Matching1v1Model
{
    static Matching1v1Model? instant;

    static Matching1v1Model() => Stage.Ended += static () => instant = null;

    public static Matching1v1Model Instant => instant ??= new Matching1v1Model();

    public int RoomNumber { get; private set; }

    public void SetRoomNumber(int number) => RoomNumber = number;
}
