namespace Felthaven.Server.World;

/// <summary>A club that was there before the first player.</summary>
public sealed record SeededClub(int Serial, string Name, int Emblem, int Country)
{
    /// <summary>Below it the game shows the mark of its own club.</summary>
    const int FirstEmblem = 1001;

    const int Emblems = 9;

    static readonly string[] places = ["Harbour", "Mill Lane", "Old Town", "Lighthouse", "Station", "Orchard", "Bridge Street", "Hillside"];
    static readonly string[] kinds = ["Cues", "Chalkers", "Regulars", "Nine", "Cushions"];

    /// <summary>What the game shows where no club holds a room.</summary>
    public static SeededClub None { get; } = new(0, "QuellmoorClub", 1, 224);

    public static IReadOnlyList<SeededClub> All { get; } =
    [
        .. Enumerable.Range(0, places.Length * kinds.Length).Select(place =>
            new SeededClub(place + 1, $"{places[place % places.Length]} {kinds[place / places.Length]}", FirstEmblem + (place % Emblems), (place * 5 % 200) + 1)),
    ];
}
