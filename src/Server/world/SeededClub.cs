using Felthaven.Server.Clubs;

namespace Felthaven.Server.World;

/// <summary>A club that exists before the first player comes. From then on it changes like any other <see cref="Club"/>.</summary>
public sealed record SeededClub(int Serial, string Name, int Emblem, int Country)
{
    /// <summary>The first of the emblems that clubs can choose.</summary>
    const int FirstEmblem = 1001;

    const int Emblems = 9;

    /// <summary>The order must never change: a club's members and battles depend on its place here.</summary>
    static readonly string[] names =
    [
        "Seven Corners", "Odd Socks", "Last Stop", "Paper Lanterns", "The Long Rack", "Left Pocket", "Night Rails", "Harbour Chalk",
        "Tall Stories", "Blue Hour", "Seven Chairs", "Low Tide", "Paper Moon", "Night Bus", "Second Breakfast", "Thin Cuts", "Rainy Monday",
        "Lamp and Felt", "The Quiet Break", "Copper Kettle", "Off Season", "Two Rails Down", "Green Baize", "Wrong Umbrella",
        "Corner Table", "Warm Beer", "Slow Rollers", "Old Lighthouse", "Missing Cue", "Cold Chalk", "Half Past Nine", "Long Coats",
        "Last Ferry", "Bent Nails", "Window Seat", "Sunday Eight", "Spare Keys", "North Pier", "The Good Cloth", "Tin Roof",
    ];

    // The clubs' names in the first versions consisted of these.
    static readonly string[] formerPlaces =
        ["Harbour", "Mill Lane", "Old Town", "Lighthouse", "Station", "Orchard", "Bridge Street", "Hillside"];
    static readonly string[] formerKinds = ["Cues", "Chalkers", "Regulars", "Nine", "Cushions"];

    /// <summary>
    /// Countries where the clubs' English names are usual: the United Kingdom, the United States, Canada, Australia, Ireland, New Zealand,
    /// South Africa and Jamaica.
    /// </summary>
    static readonly int[] countries = [212, 213, 36, 12, 98, 146, 186, 102];

    /// <summary>Keys of the texts for the clubs' descriptions and notices.</summary>
    const int FirstWords = 70840001, Words = 7, FirstNotice = 70840011, Notices = 5;

    /// <summary>What the game shows where no club holds a room.</summary>
    public static SeededClub None { get; } = new(0, "QuellmoorClub", 1, 224);

    public static IReadOnlyList<SeededClub> All { get; } =
        [.. names.Select(static (name, place) =>
            new SeededClub(place + 1, name, FirstEmblem + (place % Emblems), countries[place % countries.Length]))];

    /// <summary>The club's name in the first versions, which may still be stored.</summary>
    string FormerName => $"{formerPlaces[(Serial - 1) % formerPlaces.Length]} {formerKinds[(Serial - 1) / formerPlaces.Length]}";

    /// <summary>The club's country in the first versions, which may still be stored.</summary>
    int FormerCountry => ((Serial - 1) * 5 % 200) + 1;

    /// <summary>Members from the club's own country, besides those of <see cref="Bot.All"/>. No two clubs have the same ones.</summary>
    IEnumerable<long> Guests
    {
        get
        {
            const int Fewest = 4, Most = 18;
            return RankingBots.In(Country).Skip((Serial - 1) / countries.Length * Most).Take(Fewest + (Serial * 7 % (Most - Fewest + 1)));
        }
    }

    /// <summary>
    /// Serials of the clubs that may have a made-up player as a first member; none for a real player. Only the clubs themselves know,
    /// since they keep the members of the version in which they began.
    /// </summary>
    public static IEnumerable<int> Of(long player) => Bot.Find(player) is not { } bot ? []
        : !RankingBots.IsOne(player) ? [bot.Club]
        : All.Where(club => bot.Country == club.Country || bot.Country == club.FormerCountry).Select(static club => club.Serial);

    /// <summary>
    /// Founds the club, with its first members. One from a former release gets a new name, unless its leader has chosen another.
    /// </summary>
    internal void Begin(Club club)
    {
        if (club.Name != "")
        {
            if (club.Name == FormerName) club.Name = Name;
            return;
        }

        (club.Name, club.Emblem, club.Country) = (Name, Emblem, Country);
        (club.Description, club.Notice) = ($"@{FirstWords + (Serial % Words)}", $"@{FirstNotice + (Serial % Notices)}");
        club.IsOpen = Serial % 4 != 3;
        club.Members = [.. Bot.All.Where(one => one.Club == Serial).Select(static one => one.Serial).Concat(Guests).Select(NewMember)];
        club.Points = club.Members.Sum(static member => member.Points);
        club.Leader = club.Members.MaxBy(static member => member.Points)!.Player;
    }

    static ClubMember NewMember(long player)
    {
        // Members from the club's country joined later than the others: only a sixth of their wins counts for the club.
        const int Share = 6;
        int wins = Bot.Find(player)!.Won.Sum() / (RankingBots.IsOne(player) ? Share : 1);
        return new() { Player = player, Points = wins * Club.PointsPerWin, WeekPoints = wins % 40 * Club.PointsPerWin };
    }
}
