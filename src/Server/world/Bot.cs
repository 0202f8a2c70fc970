namespace Felthaven.Server.World;

/// <summary>
/// A made-up player. There are 120, always the same, so that rankings, clubs and tables aren't empty on a machine with a single player.
/// Nothing of them is kept: all follows from the serial.
/// </summary>
/// <param name="Serial">From 1 on; real accounts begin far above.</param>
/// <param name="Name">As others see it.</param>
/// <param name="Grade">The first league, 101 to 107. Where one plays now, the week's ranking knows.</param>
/// <param name="Level">Fits that league.</param>
/// <param name="Country">Row of the country table.</param>
/// <param name="Club">Serial of the club, or 0.</param>
/// <param name="Cue">Row of the cue table.</param>
/// <param name="Played">Games by kind, like those of a real player.</param>
/// <param name="Won">Those won.</param>
public sealed record Bot(
    long Serial, string Name, int Grade, int Level, int Country, int Club, int Cue, IReadOnlyList<int> Played, IReadOnlyList<int> Won)
{
    const int FirstEpicCue = 1401;

    static readonly string[] kinds = ["Quiet", "Copper", "Early", "Velvet", "Lucky", "Northern", "Salty", "Amber", "Slow", "Bright", "Second", "Hazel"];
    static readonly string[] animals = ["Heron", "Fox", "Magpie", "Otter", "Hare", "Badger", "Wren", "Marten", "Toad", "Lynx"];

    public static IReadOnlyList<Bot> All { get; } = [.. Enumerable.Range(1, kinds.Length * animals.Length).Select(Make)];

    public static Bot? Find(long serial) => serial >= 1 && serial <= All.Count ? All[(int)serial - 1] : RankingBots.Find(serial);

    /// <summary>Quicker than to find all of him.</summary>
    public static int CountryOf(long serial) => RankingBots.IsOne(serial) ? RankingBots.CountryOf(serial) : All[(int)serial - 1].Country;

    /// <summary>Who comes from far grows with his league.</summary>
    public int LevelIn(int league) => RankingBots.IsOne(Serial) ? Level + ((league - 101) * 6) : Level;

    public static Bot? Find(string name) =>
        All.FirstOrDefault(one => one.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? RankingBots.Find(name);

    /// <summary>Whoever has come far has won or bought a better one.</summary>
    /// <param name="league">Where he plays.</param>
    /// <param name="choice">From 0 to 6.</param>
    public static int CueIn(int league, int choice) => choice + league switch
    {
        < 104 => 1101,
        < 107 => 1301,
        _ => FirstEpicCue,
    };

    /// <summary>As the shop sells it.</summary>
    public int CueGrade => Cue >= FirstEpicCue ? 2 : 1;

    static Bot Make(int serial)
    {
        Random chance = new(serial);
        int grade = 101 + (serial % 7);
        int level = ((grade - 101) * 6) + chance.Next(1, 10);
        int[] played = [.. Enumerable.Range(0, 6).Select(_ => chance.Next(level * 12))];
        return new(
            serial,
            // Whoever follows is another animal, or the first friends would all be herons.
            kinds[serial % kinds.Length] + animals[(serial / kinds.Length + serial) % animals.Length],
            grade,
            level,
            chance.Next(1, 200),
            serial % 3 == 0 ? 0 : SeededClub.All[serial % SeededClub.All.Count].Serial,
            CueIn(grade, chance.Next(7)),
            played,
            [.. played.Select(games => games * chance.Next(35, 65) / 100)]);
    }
}
