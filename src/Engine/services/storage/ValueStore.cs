using System.Text;

namespace Felthaven.Engine.Services.Storage;

/// <summary>
/// Remembers numbers and texts by key between runs. All changes of a frame go to the file together at its end.
/// </summary>
public sealed class ValueStore
{
    // Trying in every frame would slow down every frame of a game whose disk is full.
    const int FramesBetweenTries = 50;

    readonly string? file;
    readonly bool ownerOnly;
    readonly GameLog log;
    readonly SortedDictionary<string, StoredValue> values = new(StringComparer.Ordinal);
    bool changed;
    int wait;

    /// <param name="file">Where it is kept; null remembers nothing beyond this run.</param>
    /// <param name="log">Hears of failures, never of keys or values.</param>
    /// <param name="ownerOnly">Nobody else on this machine may read the file.</param>
    public ValueStore(string? file, GameLog log, bool ownerOnly = false)
    {
        this.file = file;
        this.log = log;
        this.ownerOnly = ownerOnly;
        if (file != null) Read(file);
    }

    /// <summary>The last write failed; the values are still known in this run, and the next try may succeed.</summary>
    public bool Failing { get; private set; }

    public bool Has(string key) => values.ContainsKey(key);

    public int Get(string key, int otherwise = 0) =>
        values.TryGetValue(key, out StoredValue value) && value.Kind == StoredValue.WholeKind ? value.Whole : otherwise;

    public float Get(string key, float otherwise) =>
        values.TryGetValue(key, out StoredValue value) && value.Kind == StoredValue.FractionKind ? value.Fraction : otherwise;

    public string Get(string key, string otherwise) =>
        values.TryGetValue(key, out StoredValue value) && value.Kind == StoredValue.TextKind ? value.Text : otherwise;

    /// <summary>False while the file can't be written.</summary>
    public bool Set(string key, int value) => Set(key, StoredValue.Of(value));

    /// <inheritdoc cref="Set(string, int)"/>
    public bool Set(string key, float value) => Set(key, StoredValue.Of(value));

    /// <inheritdoc cref="Set(string, int)"/>
    public bool Set(string key, string value) => Set(key, StoredValue.Of(value));

    public bool Delete(string key)
    {
        if (!values.Remove(key)) return false;
        changed = true;
        return true;
    }

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>At the end of each frame.</summary>
    public void WriteChanges()
    {
        if (!changed || --wait > 0) return;
        WriteNow();
    }

    /// <summary>For what must not be lost, whatever happens next. False when the file couldn't be written.</summary>
    public bool WriteNow()
    {
        if (!changed || file == null) return !Failing;
        StringBuilder lines = new();
        foreach ((string key, StoredValue value) in values) value.AppendTo(lines, key);
        try
        {
            SafeFile.Write(file, lines.ToString(), ownerOnly);
            changed = Failing = false;
            wait = 0;
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            if (!Failing) log.Exception(problem, $"{Path.GetFileName(file)} can't be written");
            Failing = true;
            wait = FramesBetweenTries;
            return false;
        }
    }

    bool Set(string key, StoredValue value)
    {
        if (!values.TryGetValue(key, out StoredValue old) || old != value)
        {
            values[key] = value;
            changed = true;
        }

        return !Failing;
    }

    void Read(string path)
    {
        try
        {
            if (!File.Exists(path)) return;
            int damaged = 0;
            foreach (string line in File.ReadAllText(path).Split('\n'))
            {
                if (line.Length == 0) continue;
                if (StoredValue.TryRead(line, out string key, out StoredValue value)) values[key] = value;
                else damaged++;
            }

            if (damaged == 0) return;
            log.Error($"Damaged lines in {Path.GetFileName(path)}: {damaged}. The file as it was is kept as \".damaged\".");
            File.Copy(path, path + ".damaged", overwrite: true);
            changed = true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            log.Exception(problem, $"{Path.GetFileName(path)} can't be read");
        }
    }
}
