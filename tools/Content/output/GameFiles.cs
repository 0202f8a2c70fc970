using System.Text;
using Felthaven.Content.Rows;
using Felthaven.Core.Data;
using Felthaven.Core.Net.Protocol;

namespace Felthaven.Content.Output;

/// <summary>Turns the sources into the files that the game loads.</summary>
static class GameFiles
{
    public static IEnumerable<TextAsset> Tables(Sources sources) =>
        sources.Tables.Select(table => new TextAsset(table.Key, TableFile.Write(table.Value)));

    public static IEnumerable<TextAsset> Languages(Sources sources) => TextBook.Languages.Select((name, place) =>
    {
        var text = new StringBuilder();
        foreach (var source in sources.Texts.All)
            text.Append(source.Key).Append('\t').Append(source.Translations[place]).Append('\n');
        return new TextAsset(name, Encoding.UTF8.GetBytes(text.ToString()));
    });

    /// <summary>Puts the address of the server's pictures into links.</summary>
    public static TextAsset Parameters(Sources sources) =>
        new("BPConfig", Encoding.UTF8.GetBytes(sources.Parameters.Replace("{pictures}", ConnectionSettings.Load().Pictures)));

    /// <summary>Files that the game reads as they are, by their path in the resources.</summary>
    public static IEnumerable<(string Path, byte[] Bytes)> Plain(Sources sources) =>
        sources.FilesOf("missions", "*").Select(file => (Path.Combine("Missions", Path.GetFileName(file)), File.ReadAllBytes(file)))
            .Concat(sources.FilesOf("files", "*").Select(file =>
                (Path.GetRelativePath(Path.Combine(sources.Folder, "files"), file), File.ReadAllBytes(file))));

    /// <summary>
    /// The files of the data patch. With a patch the game ignores its built-in stages, so the patch contains all of them.
    /// </summary>
    public static IEnumerable<TextAsset> Patch(Sources sources) =>
    [
        Parameters(sources),
        .. Languages(sources),
        .. Tables(sources),
        .. Plain(sources).Where(file =>
            file.Path.StartsWith("Missions", StringComparison.Ordinal) || Path.GetFileName(file.Path) == "Tutorial_Table.csv")
            .Select(file => new TextAsset(Path.GetFileNameWithoutExtension(file.Path), file.Bytes)),
    ];
}
