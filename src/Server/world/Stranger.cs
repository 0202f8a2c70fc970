namespace Felthaven.Server.World;

/// <summary>
/// Made-up players whom one meets only in rankings. Each week 250 new ones begin in the lowest league, and each country has a hundred who
/// never leave theirs. Like those nearby they follow from their numbers.
/// </summary>
static class Stranger
{
    public const int ComeEachWeek = 250, InEachCountry = 100;

    /// <summary>Who doesn't play any more has left off in this league.</summary>
    public const int LeftIn = 102;

    /// <summary>Far above all that the server ever counts to.</summary>
    const long FirstTraveller = 1_000_000_000, FirstLocal = 2_000_000_000;

    const int FirstWeek = 105_500, Countries = 224, HighestLocalLeague = 106, LevelsApart = 9;

    static readonly string[] names =
    [
        "Sena", "Lotte", "Dario", "Henrik", "Olek", "Ines", "Tomasz", "Amara", "Joao", "Priya", "Kenji", "Freya", "Mateo", "Zola", "Emre", "Nadia",
        "Luca", "Signe", "Omar", "Yuki", "Rosa", "Viktor", "Leila", "Bruno", "Katya", "Diego", "Maren", "Tariq", "Elisa", "Jonas", "Noor", "Pablo",
        "Aiko", "Bela", "Carla", "Davor", "Edith", "Farid", "Greta", "Hugo", "Irene", "Jana", "Karim", "Lena", "Milo", "Nils", "Olga", "Pia",
        "Quinn", "Rafael", "Sofia", "Timo", "Uma", "Vera", "Willem", "Xenia", "Yara", "Zeno", "Alma", "Boris", "Cleo", "Denis", "Elin", "Felix",
    ];

    static readonly string[] animals = ["Otter", "Heron", "Puma", "Gecko", "Raven", "Bison", "Koala", "Tern", "Ibex", "Moth"];

    /// <summary>Those who begin in this week.</summary>
    public static IEnumerable<long> ComingIn(int week) =>
        Enumerable.Range(0, ComeEachWeek).Select(place => FirstTraveller + ((week - FirstWeek) * (long)ComeEachWeek) + place);

    public static IEnumerable<long> In(int country) => Enumerable.Range(0, InEachCountry).Select(place => FirstLocal + (country * (long)InEachCountry) + place);

    /// <summary>Ranked in his country only.</summary>
    public static bool StaysAtHome(long player) => player >= FirstLocal;

    public static bool IsOne(long player) => player >= FirstTraveller;

    public static int CountryOf(long player) =>
        StaysAtHome(player) ? (int)((player - FirstLocal) / InEachCountry) : 1 + (int)(Luck.Of(player, 0) * Countries);

    public static Neighbour? Find(long player) => IsOne(player) && CountryOf(player) <= Countries ? Make(player) : null;

    public static Neighbour? Find(string name)
    {
        string word = name.TrimEnd([.. "0123456789"]);
        if (!long.TryParse(name.AsSpan(word.Length), out long number)) return null;
        int place = Array.FindIndex(names, one => one.Equals(word, StringComparison.OrdinalIgnoreCase));
        Neighbour? found = Find(place >= 0 ? FirstTraveller + (number * names.Length) + place : FirstLocal + number);
        return name.Equals(found?.Name, StringComparison.OrdinalIgnoreCase) ? found : null;
    }

    static Neighbour Make(long player)
    {
        long number = player - (StaysAtHome(player) ? FirstLocal : FirstTraveller);
        int league = StaysAtHome(player) ? LeftIn + (int)(number % (HighestLocalLeague - LeftIn + 1)) : LeftIn;
        Neighbour like = Neighbour.All[(int)(number % Neighbour.All.Count)];
        return like with
        {
            Serial = player,
            Name = StaysAtHome(player) ? $"{animals[number % animals.Length]}{number}" : $"{names[number % names.Length]}{number / names.Length}",
            Grade = league,
            Level = 1 + (int)(number % LevelsApart),
            Country = CountryOf(player),
            Club = 0,
            Cue = Neighbour.CueIn(league, (int)(number % 7)),
        };
    }
}
