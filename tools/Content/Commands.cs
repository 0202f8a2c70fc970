/*
 * Holds the commands of the content tool, which checks the sources of the game's data, writes them
 * as game files and shows finished tables. Run picks a command by the shape of its arguments. The
 * building commands share Build, which lets the write method it was given start only after Check
 * has found nothing. Exit code 0 means success, 1 means mistakes in the sources, and 2 a wrong
 * call or a table that can't be shown.
 */
using Felthaven.Content.Checks;
using Felthaven.Content.Output;
using Felthaven.Content.Rows;
using Felthaven.Core.Data;
using Felthaven.Tools;

namespace Felthaven.Content;

/// <summary>The tool's commands. They write to the given output and return an exit code.</summary>
public sealed class Commands(TextWriter output)
{
    const string help = """
        content check SOURCES               looks for mistakes in tables, texts and parameters, and for sprites that nobody has drawn
        content build SOURCES OUTPUT        checks, then writes all files of the game and the data patch
        content tables SOURCES OUTPUT       writes only the tables
        content texts SOURCES OUTPUT        writes only the languages
        content list TABLE OUTPUT [INDEX]   shows a table as it was built, or one of its rows
        content list                        names the tables
        """;

    public int Run(string[] arguments) => arguments switch
    {
        ["check", var folder] => Check(new(folder)),
        ["build", var folder, var target] => Build(folder, target, WriteAll),
        ["tables", var folder, var target] => Build(folder, target, WriteTables),
        ["texts", var folder, var target] => Build(folder, target, WriteLanguages),
        ["list"] => Say(string.Join('\n', Core.Data.Tables.All.Select(table => table.Name))),
        ["list", var table, var folder, .. var index] => List(table, folder, index),
        _ => Say(help, 2),
    };

    /// <summary>
    /// Checks everything, even if only tables or languages are to be written. With any problem the
    /// target stays untouched and the caller gets Check's code 1.
    /// </summary>
    int Build(string folder, string target, Action<Sources, OutputFolder> write)
    {
        var sources = new Sources(folder);
        var result = Check(sources);
        if (result == 0)
            Turn.Take(target, () => write(sources, new(target)));
        return result;
    }

    /// <summary>
    /// The checks gather their findings in sources.Problems instead of stopping, so one run shows
    /// the mistakes of all of them. Distinct drops a message that was found more than once.
    /// </summary>
    int Check(Sources sources)
    {
        ReferenceCheck.Run(sources);
        ThingCheck.Run(sources);
        ChainCheck.Run(sources);
        TutorialCheck.Run(sources);
        StageCheck.Run(sources);
        EventCheck.Run(sources);
        ParameterCheck.Run(sources);
        PictureCheck.Run(sources);
        return sources.Problems.Found.Count == 0 ? 0 : Say(string.Join('\n', sources.Problems.Found.Distinct()), 1);
    }

    static void WriteAll(Sources sources, OutputFolder target)
    {
        WriteTables(sources, target);
        WriteLanguages(sources, target);
        target.Write("resources/BPConfig.txt", GameFiles.Parameters(sources).Bytes);
        foreach (var (path, bytes) in GameFiles.Plain(sources))
            target.Write(Path.Combine("resources", path), bytes);
        // The patch is an archive of its own beside the resources, so a change to the data has to
        // reach both.
        target.Write("patch/gamedata.zip", DataPatch.Write(GameFiles.Patch(sources)));
    }

    static void WriteTables(Sources sources, OutputFolder target)
    {
        foreach (var table in GameFiles.Tables(sources))
            target.Write($"resources/Table/{table.Name}.bytes", table.Bytes);
    }

    static void WriteLanguages(Sources sources, OutputFolder target)
    {
        foreach (var language in GameFiles.Languages(sources))
            target.Write($"resources/Table/{language.Name}.txt", language.Bytes);
    }

    int List(string name, string folder, string[] index)
    {
        // The name may be typed in any case. The path below uses table.Name instead, because file
        // names can be case-sensitive.
        var table = Core.Data.Tables.All.FirstOrDefault(table => string.Equals(table.Name, name, StringComparison.OrdinalIgnoreCase));
        if (table == null)
            return Say($"The game has no table {name}.", 2);
        var file = Path.Combine(folder, "resources", "Table", table.Name + ".bytes");
        if (!File.Exists(file))
            return Say($"There is no {file}; build the game first.", 2);
        Say(string.Join('\t', table.Columns.Select(column => column.Name)));
        foreach (var row in TableFile.Read(table, file))
        {
            // Pairs each column with the value at the same place in the row, so both must have the
            // same order.
            var cells = table.Columns.Zip(row.Columns, CellText.Format).ToList();
            // Compares the index as text with the first cell as it is printed. If no row fits,
            // only the line of column names appears, and the code is still 0.
            if (index.Length == 0 || index[0] == cells[0])
                Say(string.Join('\t', cells));
        }
        return 0;
    }

    /// <summary>
    /// Returns the code it was given, so that a caller can print its message and end with one
    /// expression.
    /// </summary>
    int Say(string text, int result = 0)
    {
        output.WriteLine(text);
        return result;
    }
}
