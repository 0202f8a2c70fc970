using Felthaven.Server.Clubs;

namespace Felthaven.Server.World;

/// <summary>A club that was there before the first player. From its first day on it lives like any other, see <see cref="Club"/>.</summary>
public sealed record SeededClub(int Serial, string Name, int Emblem, int Country)
{
    /// <summary>Below it the game shows the mark of its own club.</summary>
    const int FirstEmblem = 1001;

    const int Emblems = 9;

    static readonly string[] places = ["Harbour", "Mill Lane", "Old Town", "Lighthouse", "Station", "Orchard", "Bridge Street", "Hillside"];
    static readonly string[] kinds = ["Cues", "Chalkers", "Regulars", "Nine", "Cushions"];

    /// <summary>Texts of what these clubs say of themselves, and of what their members read.</summary>
    const int FirstWords = 70840001, Words = 7, FirstNotice = 70840011, Notices = 5;

    /// <summary>What the game shows where no club holds a room.</summary>
    public static SeededClub None { get; } = new(0, "QuellmoorClub", 1, 224);

    public static IReadOnlyList<SeededClub> All { get; } =
    [
        .. Enumerable.Range(0, places.Length * kinds.Length).Select(place =>
            new SeededClub(place + 1, $"{places[place % places.Length]} {kinds[place / places.Length]}", FirstEmblem + (place % Emblems), (place * 5 % 200) + 1)),
    ];

    /// <summary>From its own country, besides those who live nearby.</summary>
    IEnumerable<long> Guests => Stranger.In(Country).Take(4 + (Serial * 7 % 15));

    /// <summary>The club in which a made-up player was on its first day; 0 for none.</summary>
    public static int Of(long player) => Stranger.IsOne(player)
        ? All.FirstOrDefault(club => club.Country == Stranger.CountryOf(player) && club.Guests.Contains(player))?.Serial ?? 0
        : Neighbour.Find(player)?.Club ?? 0;

    /// <summary>Its first day.</summary>
    internal void Begin(Club club)
    {
        (club.Name, club.Emblem, club.Country) = (Name, Emblem, Country);
        (club.Description, club.Notice) = ($"@{FirstWords + (Serial % Words)}", $"@{FirstNotice + (Serial % Notices)}");
        club.IsOpen = Serial % 4 != 3;
        club.Members = [.. Neighbour.All.Where(one => one.Club == Serial).Select(static one => one.Serial).Concat(Guests).Select(NewMember)];
        club.Points = club.Members.Sum(static member => member.Points);
        club.Leader = club.Members.MaxBy(static member => member.Points)!.Player;
    }

    static ClubMember NewMember(long player)
    {
        // Who comes from far has not been here for long.
        const int Share = 6;
        int wins = Neighbour.Find(player)!.Won.Sum() / (Stranger.IsOne(player) ? Share : 1);
        return new() { Player = player, Points = wins * Club.PointsPerWin, WeekPoints = wins % 40 * Club.PointsPerWin };
    }
}
