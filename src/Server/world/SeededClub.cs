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

    static readonly string[] words =
    [
        "We play late and we play fair.",
        "Coffee first, then the break.",
        "Everybody learns here, and somebody always explains.",
        "Three tables, one kettle, no hurry.",
        "We lose with style and win by accident.",
        "Beginners welcome. So are their grandparents.",
        "Quiet people, loud breaks.",
    ];

    static readonly string[] notices =
    [
        "Room battle tonight: bring your good cue.",
        "Whoever took the blue chalk: please bring it back.",
        "Don't forget to check in.",
        "New cloth on table two. Be kind to it.",
        "Sunday is carom day.",
    ];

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
        (club.Description, club.Notice) = (words[Serial % words.Length], notices[Serial % notices.Length]);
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
