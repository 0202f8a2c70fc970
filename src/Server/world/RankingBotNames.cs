namespace Felthaven.Server.World;

/// <summary>
/// Names for a quarter of a million bots. Each number has a name of its own, and can be found by it. The names of consecutive numbers have
/// nothing in common.
/// </summary>
static class RankingBotNames
{
    public const int Count = 128 * 64 * 32;

    /// <summary>
    /// Scatters numbers over the names. It has to be odd: only then does each number get another name, and an inverse lead back.
    /// </summary>
    const int Stride = 108_213;

    static readonly string[] firstNames =
    [
        "Sena", "Lotte", "Dario", "Henrik", "Olek", "Ines", "Tomasz", "Amara", "Joao", "Priya", "Kenji", "Freya", "Mateo", "Zola", "Emre",
        "Nadia", "Luca", "Signe", "Omar", "Yuki", "Rosa", "Viktor", "Leila", "Bruno", "Katya", "Diego", "Maren", "Tariq", "Elisa", "Jonas",
        "Noor", "Pablo", "Aiko", "Bela", "Carla", "Davor", "Edith", "Farid", "Greta", "Hugo", "Irene", "Jana", "Karim", "Lena", "Milo",
        "Nils", "Olga", "Pia", "Quinn", "Rafael", "Sofia", "Timo", "Uma", "Vera", "Willem", "Xenia", "Yara", "Zeno", "Alma", "Boris",
        "Cleo", "Denis", "Elin", "Felix", "Ada", "Anton", "Asha", "Astrid", "Ayla", "Basil", "Bianca", "Birgit", "Camila", "Cyrus", "Dalia",
        "Dmitri", "Dora", "Eero", "Emil", "Esra", "Fabio", "Fiona", "Gita", "Goran", "Halima", "Hanna", "Ida", "Igor", "Ilse", "Imre",
        "Iris", "Ivo", "Jorge", "Judit", "Kaito", "Kasper", "Kira", "Lars", "Linnea", "Lucien", "Mads", "Magda", "Marek", "Mei", "Mirko",
        "Moira", "Nestor", "Nina", "Oskar", "Otto", "Paloma", "Pedro", "Petra", "Ramon", "Ravi", "Renata", "Rhea", "Rune", "Sami", "Selma",
        "Silvia", "Soren", "Stella", "Sven", "Tessa", "Theo", "Ulla", "Wanda",
    ];

    static readonly string[] beginnings =
    [
        "Ash", "Birch", "Black", "Brad", "Brent", "Clay", "Cold", "Cole", "Crow", "Dal", "Dun", "East", "Ebon", "Elm", "Fair", "Fern",
        "Fox", "Gar", "Glen", "Gold", "Green", "Hal", "Har", "Hart", "Hay", "Heath", "High", "Hol", "Iron", "Kings", "Lang", "Lin",
        "Lock", "Long", "Mal", "Mar", "Mill", "Moor", "Nor", "Oak", "Old", "Pem", "Pen", "Rad", "Reed", "Red", "Rock", "Rose",
        "Row", "Rush", "Sand", "Shel", "Snow", "Stan", "Sun", "Thorn", "Wal", "West", "Whit", "Wild", "Win", "Wolf", "Yar", "Tarn",
    ];

    static readonly string[] endings =
    [
        "wood", "ford", "field", "well", "ley", "ton", "worth", "by", "man", "son", "stone", "ridge", "land", "mere", "dale", "berg",
        "brook", "burn", "combe", "den", "gate", "ham", "hill", "house", "hurst", "more", "port", "shaw", "side", "wick", "water", "ward",
    ];

    static readonly int back = Inverse(Stride);

    public static string Of(int number)
    {
        int place = Mixed(number, Stride);
        return firstNames[place % firstNames.Length] + beginnings[place / firstNames.Length % beginnings.Length]
            + endings[place / firstNames.Length / beginnings.Length];
    }

    /// <summary>The number that has this name, in upper or lower case; null if there is none.</summary>
    public static int? Find(string name)
    {
        for (int first = 0; first < firstNames.Length; first++)
        {
            if (!name.StartsWith(firstNames[first], StringComparison.OrdinalIgnoreCase)) continue;
            ReadOnlySpan<char> last = name.AsSpan(firstNames[first].Length);
            for (int beginning = 0; beginning < beginnings.Length; beginning++)
            {
                if (!last.StartsWith(beginnings[beginning], StringComparison.OrdinalIgnoreCase)) continue;
                string end = last[beginnings[beginning].Length..].ToString();
                int ending = Array.FindIndex(endings, one => one.Equals(end, StringComparison.OrdinalIgnoreCase));
                if (ending >= 0) return Mixed(first + (firstNames.Length * (beginning + (beginnings.Length * ending))), back);
            }
        }

        return null;
    }

    static int Mixed(int number, int factor) => (int)((long)number * factor % Count);

    static int Inverse(int factor)
    {
        // Each round doubles the number of bits that are right.
        int inverse = factor;
        for (int round = 0; round < 5; round++) inverse = unchecked(inverse * (2 - (factor * inverse)));
        return inverse & (Count - 1);
    }
}
