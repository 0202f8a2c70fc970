using System.Collections.Immutable;
using System.Text;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Services.Storage;

/// <summary>
/// Remembers numbers and texts by key between runs. All changes of a frame go to the file together at its end; no frame
/// waits for the disk.
/// </summary>
public sealed class ValueStore
{
    // Trying in every frame would slow down every frame of a game whose disk is full.
    const int FramesBetweenTries = 50;

    readonly string? file;
    readonly bool ownerOnly;
    readonly GameLog log;
    ImmutableSortedDictionary<string, StoredValue> values = ImmutableSortedDictionary.Create<string, StoredValue>(StringComparer.Ordinal);
    Task<Exception?>? writing;
    bool changed;
    int wait;

    /// <param name="file">Where the values are kept; null keeps them only for this run.</param>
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
        if (!values.ContainsKey(key)) return false;
        values = values.Remove(key);
        changed = true;
        return true;
    }

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values = values.Clear();
    }

    /// <summary>Called at the end of each frame.</summary>
    public void WriteChanges()
    {
        // What changes during a write goes into the next one, so that an older state never replaces a newer one.
        if (writing == null && changed && --wait <= 0) Begin();
        if (writing is { IsCompleted: true }) Finish();
    }

    /// <summary>For what must not be lost, whatever happens next. False when the file couldn't be written.</summary>
    public bool WriteNow()
    {
        Finish();
        if (changed) Begin();
        Finish();
        return !Failing;
    }

    void Begin()
    {
        changed = false;
        if (file == null) return;
        ImmutableSortedDictionary<string, StoredValue> state = values;
        writing = Stage.RunInBackground(() => Write(file, state));
    }

    /// <summary>Takes the outcome of the last write; waits for it where it still runs.</summary>
    void Finish()
    {
        if (writing == null) return;
        Exception? problem = writing.GetAwaiter().GetResult();
        writing = null;
        wait = problem == null ? 0 : FramesBetweenTries;
        changed |= problem != null;
        if (problem != null && !Failing) log.Exception(problem, $"{Path.GetFileName(file)} can't be written");
        Failing = problem != null;
    }

    /// <summary>Null when all is on the disk.</summary>
    Exception? Write(string path, ImmutableSortedDictionary<string, StoredValue> state)
    {
        StringBuilder lines = new();
        foreach ((string key, StoredValue value) in state) value.AppendTo(lines, key);
        try
        {
            SafeFile.Write(path, lines.ToString(), ownerOnly);
            return null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return problem;
        }
    }

    bool Set(string key, StoredValue value)
    {
        if (!values.TryGetValue(key, out StoredValue old) || old != value)
        {
            values = values.SetItem(key, value);
            changed = true;
        }

        return !Failing;
    }

    void Read(string path)
    {
        try
        {
            if (!File.Exists(path)) return;
            ImmutableSortedDictionary<string, StoredValue>.Builder read = values.ToBuilder();
            int damaged = 0;
            foreach (string line in File.ReadAllText(path).Split('\n'))
            {
                if (line.Length == 0) continue;
                if (StoredValue.TryRead(line, out string key, out StoredValue value)) read[key] = value;
                else damaged++;
            }

            values = read.ToImmutable();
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
