namespace Felthaven.Sounds.Recipes;

/// <summary>
/// One line of a recipe: what to play, its main numbers, then words with the numbers that follow each. The code that plays the line asks
/// for each word it knows; a word that nothing has asked for is a mistake.
/// </summary>
public sealed class Line
{
    readonly string file;
    readonly List<Group> groups = [new("") { IsKnown = true }];
    List<Amount> main;

    public Line(string file, int number, string text)
    {
        this.file = file;
        Number = number;
        Text = text;
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        Kind = words[0];
        main = groups[0].Amounts;
        foreach (string word in words.AsSpan(1))
        {
            if (Amount.TryRead(word, out Amount amount)) groups[^1].Amounts.Add(amount);
            else groups.Add(new(word));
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
        main = groups[1].Amounts;
        groups[1].IsKnown = true;
        return groups[1].Word;
    }

    public double[] Main(SeededRandom random) => [.. main.Select(amount => amount.Pick(random))];

    public bool Has(string word) => Find(word) is not null;

    public double Get(string word, double otherwise, SeededRandom random) => Find(word) is [var first, ..] ? first.Pick(random) : otherwise;

    /// <summary>Returns as many numbers as asked for; where the line has fewer, its last one is repeated.</summary>
    public double[] Get(string word, double otherwise, int count, SeededRandom random)
    {
        var amounts = Find(word);
        double[] list = new double[count];
        for (int i = 0; i < count; i++)
            list[i] = amounts is { Count: > 0 } ? amounts[Math.Min(i, amounts.Count - 1)].Pick(random) : otherwise;
        return list;
    }

    public void RefuseUnknown()
    {
        if (groups.Find(group => !group.IsKnown) is not { Word: var word }) return;
        throw Mistake(groups.Exists(group => group.IsKnown && group.Word == word)
            ? $"the word '{word}' stands here twice"
            : $"'{Kind}' doesn't know the word '{word}'");
    }

    public RecipeException Mistake(string text) => new(file, Number, text);

    List<Amount>? Find(string word)
    {
        if (groups.Find(group => group.Word == word) is not { } found) return null;
        found.IsKnown = true;
        return found.Amounts;
    }

    /// <summary>A word with its numbers.</summary>
    sealed class Group(string word)
    {
        public string Word => word;

        public List<Amount> Amounts { get; } = [];

        /// <summary>Set by all sounds that play the line, on several threads at once: it only ever becomes true.</summary>
        public bool IsKnown { get; set; }
    }
}
