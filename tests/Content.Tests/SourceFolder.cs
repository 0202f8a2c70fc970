using Felthaven.Core.Data;

namespace Felthaven.Content.Tests;

/// <summary>Sources of game data for one test: all tables, without any rows or texts until the test writes some.</summary>
public sealed class SourceFolder : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("felthaven").FullName;

    public SourceFolder()
    {
        foreach (var table in Tables.All)
            Write($"tables/{table.Name}.tsv", "index\n");
    }

    /// <summary>The folder of the repository.</summary>
    public static string Root { get; } = FindRoot();

    public string Output => Path.Combine(folder, "output");

    /// <summary>Languages that need every text. Unfinished ones are left out, so that beginning a language breaks no test.</summary>
    public static IReadOnlyList<string> FinishedLanguages { get; } =
        [.. GameLanguage.All.Where(static language => !language.IsUnfinished).Select(static language => language.Name)];

    /// <summary>Writes a row with texts in the first three languages. All further languages get the text of the first one.</summary>
    public SourceFolder WriteText(string file, string row)
    {
        string header = $"key\tname\t{string.Join('\t', FinishedLanguages).ToLowerInvariant()}",
            further = string.Concat(FinishedLanguages.Skip(3).Select(_ => "\t" + row.Split('\t')[2]));
        return Write(file, $"{header}\n{row}{further}\n");
    }

    public SourceFolder Write(string file, string text)
    {
        var path = PathOf(file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public string PathOf(string file) => Path.Combine(folder, file);

    public (int Result, string Said) Run(params string[] arguments)
    {
        using var said = new StringWriter();
        return (new Commands(said).Run(arguments), said.ToString().Replace(folder + Path.DirectorySeparatorChar, ""));
    }

    public string Check() => Run("check", folder).Said;

    public (int Result, string Said) Build() => Run("build", folder, Output);

    /// <summary>The C# files in this folder of the repository, except generated ones.</summary>
    public static IEnumerable<string> Code(string part) =>
        Directory.EnumerateFiles(Path.Combine(Root, part), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));

    static string FindRoot()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Felthaven.slnx"))) root = Path.GetDirectoryName(root)!;
        return root;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
