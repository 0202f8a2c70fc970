using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data;

/// <summary>Holds the game's tables. A table that isn't loaded has a count of -1, and looking up its rows gives null.</summary>
public sealed class DocumentTable
{
    readonly Dictionary<Type, Sheet> sheets = [];

    /// <summary>Loads each table whose file is in the list and takes that file out of it. Tables without a file stay as they are.</summary>
    public void Reload(List<TextAsset> files)
    {
        foreach (var table in Tables.All)
        {
            var place = files.FindIndex(file => file.Name == table.Name);
            if (place < 0)
            {
                Log.Message($"Document Reload Fail! : {table.Name}");
                continue;
            }
            sheets[RecordOf(table)] = table.Read(files[place]);
            files.RemoveAt(place);
        }
        Log.Message("ReLoad Complete!");
    }

    /// <summary>Loads the tables that came with the game.</summary>
    public void LoadBuiltIn(string resourceFolder) => Reload(
    [
        .. Directory.EnumerateFiles(Path.Combine(resourceFolder, "Table"), "*.bytes")
            .Select(path => new TextAsset(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(path))),
    ]);

    /// <summary>Replaces a table by these rows.</summary>
    public void Put<T>(params IEnumerable<T> rows) where T : BS_BASE_DATA
    {
        var sheet = rows.ToList();
        sheet.ForEach(row => row.Prepare());
        sheets[typeof(T)] = new Sheet<T>(sheet);
    }

    /// <summary>The first row with this index.</summary>
    public T? FindData<T>(int index) where T : BS_BASE_DATA => SheetOf<T>()?.Find(index);

    /// <summary>The row at this position, counted from 0.</summary>
    public T? GetData<T>(int position) where T : BS_BASE_DATA =>
        SheetOf<T>() is { } sheet && position >= 0 && position < sheet.Rows.Count ? sheet.Rows[position] : null;

    public int GetDataCount<T>() where T : BS_BASE_DATA => SheetOf<T>()?.Rows.Count ?? -1;

    /// <summary>All rows, which callers mustn't change; null while the table isn't loaded.</summary>
    public List<T>? FindList<T>() where T : BS_BASE_DATA => SheetOf<T>()?.Rows;

    /// <summary>All rows; none while the table is not loaded.</summary>
    public IReadOnlyList<T> Rows<T>() where T : BS_BASE_DATA => FindList<T>() ?? [];

    Sheet<T>? SheetOf<T>() where T : BS_BASE_DATA => sheets.GetValueOrDefault(typeof(T)) as Sheet<T>;

    static Type RecordOf(TableForm table) => table.GetType().GenericTypeArguments[0];
}
