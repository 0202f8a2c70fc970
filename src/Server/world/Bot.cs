namespace Felthaven.Server.World;

/// <summary>
/// A made-up player, so that rankings, clubs and tables aren't empty on a machine with a single player. All these values follow from the
/// serial, and aren't stored.
/// </summary>
/// <param name="Serial">From 1 on; real accounts begin far above.</param>
/// <param name="Grade">The league at first, 101 to 107. The week's ranking knows the current one.</param>
/// <param name="Level">At first; see <see cref="LevelIn"/>.</param>
/// <param name="Country">Row of the country table.</param>
/// <param name="Club">Serial of the first club, or 0.</param>
/// <param name="Cue">Row of the cue table.</param>
/// <param name="Played">Matches by kind, like those of a real player.</param>
/// <param name="Won">Matches won, by kind.</param>
public sealed record Bot(
    long Serial, string Name, int Grade, int Level, int Country, int Club, int Cue, IReadOnlyList<int> Played, IReadOnlyList<int> Won)
{
    const int FirstCue = 1101, FirstRareCue = 1301, FirstEpicCue = 1401;

    static readonly string[] kinds =
        ["Quiet", "Copper", "Early", "Velvet", "Lucky", "Northern", "Salty", "Amber", "Slow", "Bright", "Second", "Hazel"];
    static readonly string[] animals = ["Heron", "Fox", "Magpie", "Otter", "Hare", "Badger", "Wren", "Marten", "Toad", "Lynx"];

    /// <summary>
    /// Rows of countries where players often choose English names: ar, au, at, be, br, ca, cl, co, cz, dk, fi, fr, de, ie, it, jm, mx, nl,
    /// nz, no, pl, pt, za, es, se, ch, gb and us.
    /// </summary>
    static readonly int[] countries =
        [9, 12, 13, 20, 28, 36, 41, 43, 54, 55, 69, 70, 76, 98, 101, 102, 132, 144, 146, 152, 162, 163, 186, 189, 193, 194, 212, 213];

    public static IReadOnlyList<Bot> All { get; } = [.. Enumerable.Range(1, kinds.Length * animals.Length).Select(Make)];

    public static Bot? Find(long serial) => serial >= 1 && serial <= All.Count ? All[(int)serial - 1] : RankingBots.Find(serial);

    /// <summary>Quicker than finding the whole bot.</summary>
    public static int CountryOf(long serial) => RankingBots.IsOne(serial) ? RankingBots.CountryOf(serial) : All[(int)serial - 1].Country;

    /// <summary>Bots that only fill rankings and clubs rise by six levels with each league; the others keep theirs.</summary>
    public int LevelIn(int league) => RankingBots.IsOne(Serial) ? Level + ((league - 101) * 6) : Level;

    public static Bot? Find(string name) =>
        All.FirstOrDefault(one => one.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? RankingBots.Find(name);

    /// <summary>
    /// Row of a cue for a bot; higher leagues have better ones. In the lowest league bots play with the same cue as new players.
    /// </summary>
    /// <param name="choice">From 0 to 6.</param>
    public static int CueIn(int league, int choice) => league switch
    {
        101 => FirstCue,
        < 104 => FirstCue + choice,
        < 107 => FirstRareCue + choice,
        _ => FirstEpicCue + choice,
    };

    /// <summary>The grade at which the shop sells the cue.</summary>
    public int CueGrade => Cue >= FirstEpicCue ? 2 : 1;

    static Bot Make(int serial)
    {
        Random random = new(serial);
        int grade = 101 + (serial % 7);
        int level = ((grade - 101) * 6) + random.Next(1, 10);
        int[] played = [.. Enumerable.Range(0, 6).Select(_ => random.Next(level * 12))];
        return new(
            serial,
            // Consecutive serials get different animals, or a new player's first friends would all be herons.
            kinds[serial % kinds.Length] + animals[(serial / kinds.Length + serial) % animals.Length],
            grade,
            level,
            countries[random.Next(countries.Length)],
            serial % 3 == 0 ? 0 : SeededClub.All[serial % SeededClub.All.Count].Serial,
            CueIn(grade, random.Next(7)),
            played,
            [.. played.Select(games => games * random.Next(35, 65) / 100)]);
    }
}
