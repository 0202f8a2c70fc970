/*
 * Loads the recipes of a folder and its subfolders, finds them by name and computes a fingerprint
 * that tells whether a sound must be made anew. The constructor passes each file to Read, which
 * starts a recipe at each unindented line and adds the indented lines below to it. Names are
 * shared by all files, so a repeated one is refused.
 */
using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Sounds.Recipes;

/// <summary>All recipes of a folder.</summary>
public sealed class RecipeBook
{
    readonly Dictionary<string, Recipe> recipes = [];

    public RecipeBook(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Read(file, File.ReadAllLines(file));
    }

    public IEnumerable<Recipe> Sounds => recipes.Values.Where(recipe => recipe.Use != Use.Piece);

    public Recipe? Find(string name) => recipes.GetValueOrDefault(name);

    /// <summary>Changes with the recipe, with the pieces that it plays and with this program.</summary>
    public string Fingerprint(Recipe recipe)
    {
        // The module's id stands first, so a changed build of the program changes each
        // fingerprint.
        var text = new StringBuilder(typeof(RecipeBook).Module.ModuleVersionId.ToString());
        Write(recipe, text, []);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..32];
    }

    void Write(Recipe recipe, StringBuilder text, HashSet<Recipe> written)
    {
        // A piece is written once, which also ends the recursion when pieces play each other.
        if (!written.Add(recipe)) return;
        text.Append(recipe.Head.Text).Append('\n');
        foreach (Line line in recipe.Lines)
        {
            text.Append(line.Text).Append('\n');
            // The lines hold no comments or indentation, so editing those leaves the fingerprint
            // as it was.
            if (line.Kind == "play" && Find(line.Name()) is { } part) Write(part, text, written);
        }
    }

    void Read(string file, string[] lines)
    {
        // Starts empty for each file, so an indented line can't join a recipe from the file
        // before.
        Recipe? current = null;
        for (int i = 0; i < lines.Length; i++)
        {
            // A comment's # begins the line or follows a blank; that of a sharp note follows a letter.
            string text = (" " + lines[i]).Split(" #")[0];
            if (string.IsNullOrWhiteSpace(text)) continue;
            var line = new Line(file, i + 1, text.Trim());
            if (char.IsWhiteSpace(lines[i][0]))
                (current ?? throw line.Mistake("a recipe begins with 'sound NAME' or 'piece NAME' at the start of a line")).Lines.Add(line);
            else
                Add(current = Begin(line));
        }
    }

    void Add(Recipe recipe)
    {
        if (!recipes.TryAdd(recipe.Name, recipe)) throw recipe.Head.Mistake($"there is another '{recipe.Name}'");
    }

    static Recipe Begin(Line head) => new(head.Name(), head.Kind switch
    {
        "piece" => Use.Piece,
        "effect" => Use.Effect,
        "interface" => Use.Interface,
        "music" => Use.Music,
        "ambience" => Use.Ambience,
        _ => throw head.Mistake($"a recipe is a piece, effect, interface, music or ambience, not '{head.Kind}'"),
    }, head, []);
}
