namespace Felthaven.Server.World;

/// <summary>
/// Made-up players whom one meets only in rankings. Each week 250 new ones begin in the lowest league, and each country has a hundred who
/// never leave theirs. Like those nearby they follow from their numbers.
/// </summary>
static class RankingBots
{
    public const int ComeEachWeek = 250, InEachCountry = 100;

    /// <summary>Who doesn't play any more has left off in this league.</summary>
    public const int LeftIn = 102;

    /// <summary>Far above all that the server ever counts to.</summary>
    const long FirstTraveller = 1_000_000_000, FirstLocal = 2_000_000_000;

    /// <summary>Weeks before the first one, which a wrong clock may show, are counted behind all others.</summary>
    const int FirstWeek = 105_500, AllWeeks = 1_000_000, Countries = 224, HighestLocalLeague = 106, LowestLevel = 4, LevelsApart = 9;

    /// <summary>Those who begin in this week.</summary>
    public static IEnumerable<long> ComingIn(int week) =>
        Enumerable.Range(0, ComeEachWeek).Select(place => FirstTraveller + ((week - FirstWeek + AllWeeks) % AllWeeks * (long)ComeEachWeek) + place);

    public static IEnumerable<long> In(int country) => Enumerable.Range(0, InEachCountry).Select(place => FirstLocal + (country * (long)InEachCountry) + place);

    /// <summary>Ranked in his country only.</summary>
    public static bool StaysAtHome(long player) => player >= FirstLocal;

    public static bool IsOne(long player) => player >= FirstTraveller;

    public static int CountryOf(long player) =>
        StaysAtHome(player) ? (int)((player - FirstLocal) / InEachCountry) : 1 + (int)(Luck.Of(player, 0) * Countries);

    public static Bot? Find(long player) => IsOne(player) && CountryOf(player) <= Countries ? Make(player) : null;

    public static Bot? Find(string name)
    {
        if (RankingBotNames.Find(name) is not { } number) return null;
        int local = RankingBotNames.Count - 1 - number;
        return Find(local < (Countries + 1) * InEachCountry ? FirstLocal + local : FirstTraveller + number);
    }

    /// <summary>Those who stay at home have the last names, the travellers of all weeks those from the first on.</summary>
    static string NameOf(long player) =>
        RankingBotNames.Of((int)(StaysAtHome(player) ? RankingBotNames.Count - 1 - (player - FirstLocal) : (player - FirstTraveller) % RankingBotNames.Count));

    static Bot Make(long player)
    {
        long number = player - (StaysAtHome(player) ? FirstLocal : FirstTraveller);
        int league = StaysAtHome(player) ? LeftIn + (int)(number % (HighestLocalLeague - LeftIn + 1)) : LeftIn;
        Bot like = Bot.All[(int)(number % Bot.All.Count)];
        return like with
        {
            Serial = player,
            Name = NameOf(player),
            Grade = league,
            Level = LowestLevel + (int)(number % LevelsApart),
            Country = CountryOf(player),
            Club = 0,
            Cue = Bot.CueIn(league, (int)(number % 7)),
        };
    }
}
