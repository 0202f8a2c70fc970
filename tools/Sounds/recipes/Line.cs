namespace Felthaven.Sounds.Recipes;

/// <summary>
/// One line of a recipe: what to play, its main numbers, then words with the numbers that follow each. The code that plays the line asks for each
/// word it knows; a word that nothing has asked for is a mistake.
/// </summary>
public sealed class Line
{
    readonly string file;
    readonly List<(string Word, List<Amount> Amounts)> groups = [];
    readonly HashSet<string> known = [""];
    List<Amount> main;

    public Line(string file, int number, string text)
    {
        this.file = file;
        Number = number;
        Text = text;
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        Kind = words[0];
        main = [];
        groups.Add(("", main));
        foreach (string word in words.AsSpan(1))
        {
            if (Amount.TryRead(word, out Amount amount)) groups[^1].Amounts.Add(amount);
            else groups.Add((word, []));
        }
    }

    public string Kind { get; }

    public int Number { get; }

    public string Text { get; }

    /// <summary>The line after its first word, unchanged.</summary>
    public string Rest => Text[Kind.Length..].Trim();

    /// <summary>Returns the name after the first word, as in "play ball". The numbers after the name become the main ones.</summary>
    public string Name()
    {
        if (groups.Count < 2 || groups[0].Amounts.Count > 0) throw Mistake($"'{Kind}' wants a name behind it");
        (string name, main) = groups[1];
        known.Add(name);
        return name;
    }

    public double[] Main(Dice dice) => [.. main.Select(amount => amount.Pick(dice))];

    public bool Has(string word) => Find(word) is not null;

    public double Get(string word, double otherwise, Dice dice) => Find(word) is [var first, ..] ? first.Pick(dice) : otherwise;

    /// <summary>Returns as many numbers as asked for; where the line has fewer, its last one is repeated.</summary>
    public double[] Get(string word, double otherwise, int count, Dice dice)
    {
        var amounts = Find(word);
        double[] list = new double[count];
        for (int i = 0; i < count; i++)
            list[i] = amounts is { Count: > 0 } ? amounts[Math.Min(i, amounts.Count - 1)].Pick(dice) : otherwise;
        return list;
    }

    public void RefuseUnknown()
    {
        foreach (var (word, _) in groups)
            if (!known.Contains(word)) throw Mistake($"'{Kind}' doesn't know the word '{word}'");
    }

    public RecipeException Mistake(string text) => new(file, Number, text);

    List<Amount>? Find(string word)
    {
        known.Add(word);
        foreach (var group in groups)
            if (group.Word == word) return group.Amounts;
        return null;
    }
}
