namespace Felthaven.Server.World;

/// <summary>
/// Bots that fill rankings and clubs, besides those of <see cref="Bot.All"/>. Each week 250 new ones begin in the lowest league, and each
/// country has a hundred that are ranked only there. All about them follows from their serials.
/// </summary>
static class RankingBots
{
    public const int ComeEachWeek = 250, InEachCountry = 100;

    /// <summary>The league in which some bots stop playing each week.</summary>
    public const int LeftIn = 102;

    /// <summary>Serials of these bots begin here, far above all that the server ever gives to anything else.</summary>
    const long FirstTraveller = 1_000_000_000, FirstLocal = 2_000_000_000;

    /// <summary>The first serial above those of all bots. Clients may ask for any number.</summary>
    const long End = FirstLocal + ((Countries + 1) * InEachCountry);

    /// <summary>
    /// Weeks are counted from <see cref="FirstWeek"/> on. A wrong clock may show an earlier one, which is counted after all others.
    /// </summary>
    const int FirstWeek = 105_500, AllWeeks = 1_000_000, Countries = 224, HighestLocalLeague = 106, LowestLevel = 4, LevelsApart = 9;

    /// <summary>Serials of the bots that begin in this week.</summary>
    public static IEnumerable<long> ComingIn(int week) =>
        Enumerable.Range(0, ComeEachWeek)
            .Select(place => FirstTraveller + ((week - FirstWeek + AllWeeks) % AllWeeks * (long)ComeEachWeek) + place);

    public static IEnumerable<long> In(int country) =>
        Enumerable.Range(0, InEachCountry).Select(place => FirstLocal + (country * (long)InEachCountry) + place);

    /// <summary>Whether the bot is ranked only in its country.</summary>
    public static bool StaysAtHome(long player) => player >= FirstLocal;

    public static bool IsOne(long player) => player is >= FirstTraveller and < End;

    public static int CountryOf(long player) =>
        StaysAtHome(player) ? (int)((player - FirstLocal) / InEachCountry) : 1 + (int)(SeededRandom.Of(player, 0) * Countries);

    public static Bot? Find(long player) => IsOne(player) ? Make(player) : null;

    public static Bot? Find(string name)
    {
        if (RankingBotNames.Find(name) is not { } number) return null;
        int local = RankingBotNames.Count - 1 - number;
        return Find(local < (Countries + 1) * InEachCountry ? FirstLocal + local : FirstTraveller + number);
    }

    /// <summary>Bots ranked only in their country have the last names of the list; the others begin with the first.</summary>
    static string NameOf(long player) =>
        RankingBotNames.Of((int)(StaysAtHome(player)
            ? RankingBotNames.Count - 1 - (player - FirstLocal)
            : (player - FirstTraveller) % RankingBotNames.Count));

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
