using Felthaven.Server.Clubs;

namespace Felthaven.Server.World;

/// <summary>A club that was there before the first player. From its first day on it lives like any other, see <see cref="Club"/>.</summary>
public sealed record SeededClub(int Serial, string Name, int Emblem, int Country)
{
    /// <summary>Below it the game shows the mark of its own club.</summary>
    const int FirstEmblem = 1001;

    const int Emblems = 9;

    /// <summary>In this order for good: members and battles go by the place.</summary>
    static readonly string[] names =
    [
        "Seven Corners", "Odd Socks", "Last Stop", "Paper Lanterns", "The Long Rack", "Left Pocket", "Night Rails", "Harbour Chalk",
        "Tall Stories", "Blue Hour", "Seven Chairs", "Low Tide", "Paper Moon", "Night Bus", "Second Breakfast", "Thin Cuts",
        "Rainy Monday", "Lamp and Felt", "The Quiet Break", "Copper Kettle", "Off Season", "Two Rails Down", "Green Baize", "Wrong Umbrella",
        "Corner Table", "Warm Beer", "Slow Rollers", "Old Lighthouse", "Missing Cue", "Cold Chalk", "Half Past Nine", "Long Coats",
        "Last Ferry", "Bent Nails", "Window Seat", "Sunday Eight", "Spare Keys", "North Pier", "The Good Cloth", "Tin Roof",
    ];

    // What they were called in the first versions.
    static readonly string[] formerPlaces = ["Harbour", "Mill Lane", "Old Town", "Lighthouse", "Station", "Orchard", "Bridge Street", "Hillside"];
    static readonly string[] formerKinds = ["Cues", "Chalkers", "Regulars", "Nine", "Cushions"];

    /// <summary>Texts of what these clubs say of themselves, and of what their members read.</summary>
    const int FirstWords = 70840001, Words = 7, FirstNotice = 70840011, Notices = 5;

    /// <summary>What the game shows where no club holds a room.</summary>
    public static SeededClub None { get; } = new(0, "QuellmoorClub", 1, 224);

    public static IReadOnlyList<SeededClub> All { get; } =
        [.. names.Select(static (name, place) => new SeededClub(place + 1, name, FirstEmblem + (place % Emblems), (place * 5 % 200) + 1))];

    /// <summary>Accounts from before may have stored it under this one.</summary>
    string FormerName => $"{formerPlaces[(Serial - 1) % formerPlaces.Length]} {formerKinds[(Serial - 1) / formerPlaces.Length]}";

    /// <summary>From its own country, besides those who live nearby.</summary>
    IEnumerable<long> Guests => RankingBots.In(Country).Take(4 + (Serial * 7 % 15));

    /// <summary>The club in which a made-up player was on its first day; 0 for none.</summary>
    public static int Of(long player) => RankingBots.IsOne(player)
        ? All.FirstOrDefault(club => club.Country == RankingBots.CountryOf(player) && club.Guests.Contains(player))?.Serial ?? 0
        : Bot.Find(player)?.Club ?? 0;

    /// <summary>Its first day.</summary>
    internal void Begin(Club club)
    {
        (club.Name, club.Emblem, club.Country) = (Name, Emblem, Country);
        (club.Description, club.Notice) = ($"@{FirstWords + (Serial % Words)}", $"@{FirstNotice + (Serial % Notices)}");
        club.IsOpen = Serial % 4 != 3;
        club.Members = [.. Bot.All.Where(one => one.Club == Serial).Select(static one => one.Serial).Concat(Guests).Select(NewMember)];
        club.Points = club.Members.Sum(static member => member.Points);
        club.Leader = club.Members.MaxBy(static member => member.Points)!.Player;
    }

    /// <summary>Whoever leads it may have given it a name of his own; that one stays.</summary>
    internal void Rename(Club club)
    {
        if (club.Name == FormerName) club.Name = Name;
    }

    static ClubMember NewMember(long player)
    {
        // Who comes from far has not been here for long.
        const int Share = 6;
        int wins = Bot.Find(player)!.Won.Sum() / (RankingBots.IsOne(player) ? Share : 1);
        return new() { Player = player, Points = wins * Club.PointsPerWin, WeekPoints = wins % 40 * Club.PointsPerWin };
    }
}
