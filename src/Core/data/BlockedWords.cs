namespace Felthaven.Core.Data;

/// <summary>
/// Words that aren't allowed as names, from "Table/BlockWord_Table.csv": below a headline each line holds one word in several languages.
/// Lines that begin with "~" are remarks; an empty line ends the list.
/// </summary>
public sealed class BlockedWords(TextAsset file)
{
    readonly HashSet<string> words = new(
        file.Text.ReplaceLineEndings("\n").Split('\n').Skip(1).TakeWhile(line => line != "")
            .Where(line => line[0] != '~').SelectMany(line => line.Split(',')),
        StringComparer.OrdinalIgnoreCase);

    /// <summary>Compares the whole name, since harmless names may contain such a word.</summary>
    public bool Holds(string name) => words.Contains(name);
}
