using Felthaven.Core.Data;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Engine.Services.Resources;

/// <summary>
/// Loads what ships with the game, by its path below the resource folder without extension. What is missing gives null and a line in the
/// log; nothing outside the folder can be reached.
/// </summary>
public sealed class ResourceFolder(string root, GameLog log)
{
    readonly record struct Reader(string Extension, Func<TextAsset, object?> Read);

    sealed class Kept(object thing)
    {
        public readonly WeakReference<object> Alive = new(thing);
        public object? Held = thing;
    }

    readonly List<Reader> readers =
    [
        new(".wav", SoundClip.Read),
        new(".png", static file => Texture.Decode(file.Bytes)), new(".jpg", static file => Texture.Decode(file.Bytes)),
        new(".ttf", static file => FontFile.Decode(file.Bytes)), new(".otf", static file => FontFile.Decode(file.Bytes)),
    ];

    readonly Dictionary<(string Path, Type Kind), Kept> kept = [];

    /// <summary>
    /// Adds a reader for one more extension, such as ".txt"; built-in ones can't be replaced. The reader returns null for a damaged file.
    /// </summary>
    public void ReadAs(string extension, Func<TextAsset, object?> reader) => readers.Add(new Reader(extension, reader));

    /// <summary>Draws pictures that are in no file, by their name without folder.</summary>
    public Func<string, Texture?>? Drawn { get; set; }

    /// <summary>Whether there is such a file. A missing one leaves no line in the log.</summary>
    public bool HasFile(string path) => Files(WithoutExtension(path)).Any();

    /// <summary>
    /// The file as its reader makes it, or as a <see cref="TextAsset"/> if it has none. Without a file, the template of that path.
    /// </summary>
    public object? Load(string path) => Load<object>(path);

    /// <summary>A resource of one kind, or null. Asked again, the same one comes back.</summary>
    public T? Load<T>(string path) where T : class
    {
        path = WithoutExtension(path);
        return Known<T>(path) ?? Keep(path, ReadFile<T>(path) ?? Make<T>(path));
    }

    /// <summary>Loads a large file, such as music, while the game goes on.</summary>
    public async Task<T?> LoadAsync<T>(string path) where T : class
    {
        path = WithoutExtension(path);
        return Known<T>(path) ?? Keep(path, await Stage.RunInBackground(() => ReadFile<T>(path)).ConfigureAwait(false));
    }

    /// <summary>Lets go of everything that nobody else refers to.</summary>
    public void UnloadUnused()
    {
        lock (kept)
        {
            foreach (Kept thing in kept.Values) thing.Held = null;
        }
    }

    /// <summary>Cut at the last dot, unless that is the first character.</summary>
    public static string WithoutExtension(string path)
    {
        int dot = path.LastIndexOf('.');
        return dot > 0 ? path[..dot] : path;
    }

    T? Known<T>(string path) where T : class
    {
        lock (kept)
        {
            if (!kept.TryGetValue((path, typeof(T)), out Kept? known) || !known.Alive.TryGetTarget(out object? alive)) return null;
            known.Held = alive;
            return (T)alive;
        }
    }

    T? Keep<T>(string path, T? loaded) where T : class
    {
        if (loaded == null) log.Warning($"{path} Not found.");
        else lock (kept) kept[(path, typeof(T))] = new Kept(loaded);
        return loaded;
    }

    /// <summary>Makes what is in no file: a template or a drawn picture.</summary>
    T? Make<T>(string path) where T : class =>
        (Templates.Has(path) ? new Template(path) as T : null)
        ?? (typeof(T) == typeof(Texture) ? Drawn?.Invoke(path[(path.LastIndexOf('/') + 1)..]) as T : null);

    T? ReadFile<T>(string path) where T : class => Files(path).Select(Read<T>).FirstOrDefault(static thing => thing != null);

    /// <summary>The files of that name, whatever their extension; case counts on every machine.</summary>
    IEnumerable<string> Files(string path)
    {
        string[] parts = path.Split('/');
        if (parts.Any(static part => part is "" or "." or ".." || part.AsSpan().ContainsAny('\\', ':', '\0'))) return [];
        string folder = Path.Combine([root, .. parts[..^1]]);
        if (!Directory.Exists(folder)) return [];
        return Directory.EnumerateFiles(folder)
            .Where(file => WithoutExtension(Path.GetFileName(file)) == parts[^1])
            .Order(StringComparer.Ordinal);
    }

    T? Read<T>(string file) where T : class
    {
        try
        {
            Reader reader = readers.Find(one => file.EndsWith(one.Extension, StringComparison.OrdinalIgnoreCase));
            if (reader.Read == null && !typeof(T).IsAssignableFrom(typeof(TextAsset))) return null;
            TextAsset asset = new(WithoutExtension(Path.GetFileName(file)), File.ReadAllBytes(file));
            return (reader.Read == null || typeof(T) == typeof(TextAsset) ? asset : reader.Read(asset)) as T;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            log.Exception(problem, file);
            return null;
        }
    }
}
