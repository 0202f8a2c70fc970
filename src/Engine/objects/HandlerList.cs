using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>
/// Handlers that code adds to a click or to the end of a tween. Each stands in the list once. One-shot handlers are removed before they
/// run, and a handler added during a run waits for the next one.
/// </summary>
public sealed class HandlerList : IFreshInCopy
{
    record struct Entry(Action Handler, bool Once);

    readonly List<Entry> entries = [];
    readonly List<Entry> running = [];

    public void Add(Action handler) => Put(new Entry(handler, false));

    /// <summary>The handler takes part in the next run only.</summary>
    public void AddOnce(Action handler) => Put(new Entry(handler, true));

    public void Remove(Action handler) => entries.RemoveAll(entry => entry.Handler == handler);

    public void Clear() => entries.Clear();

    /// <summary>Replaces all other handlers.</summary>
    public void Set(Action handler)
    {
        Clear();
        Add(handler);
    }

    /// <summary>An exception of a handler is reported with <paramref name="source"/> as its place; the others still run.</summary>
    public void Run(object source)
    {
        if (entries.Count == 0) return;
        // A handler may call this again, so an inner run gets a list of its own.
        List<Entry> turn = running.Count == 0 ? running : [];
        turn.AddRange(entries);
        entries.RemoveAll(static entry => entry.Once);
        try
        {
            foreach (Entry entry in turn)
            {
                try { entry.Handler(); }
                catch (Exception problem) { ErrorLog.Report(problem, source); }
            }
        }
        finally
        {
            turn.Clear();
        }
    }

    void Put(Entry entry)
    {
        if (!entries.Exists(known => known.Handler == entry.Handler)) entries.Add(entry);
    }
}
