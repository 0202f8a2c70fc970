namespace Felthaven.Server.Keeping;

/// <summary>
/// Everything that is kept, as objects. What a request has touched is compared with what the file holds when the request ends; when it
/// fails, the objects are thrown away and made anew.
/// </summary>
sealed class Memory(KeptFile file)
{
    // Enough for all who play at once; others are read again.
    const int MostObjects = 20_000;

    readonly Dictionary<(Type Type, long Number), Entry> entries = [];
    readonly HashSet<Entry> touched = [];

    public Scores Scores { get; } = new(file);

    /// <inheritdoc cref="KeptFile.LargestNumber"/>
    public long LargestNumber => file.LargestNumber;

    public T Get<T>(Work work, long number) where T : Kept, new()
    {
        if (!entries.TryGetValue((typeof(T), number), out Entry? entry))
        {
            bool lasts = !typeof(T).IsSubclassOf(typeof(Passing));
            byte[]? content = lasts ? file.Read(KeptForm.KindOf(typeof(T)), number) : null;
            entry = new((typeof(T), number), lasts) { Saved = content ?? KeptForm.Write(new T()) };
            entries[(typeof(T), number)] = entry;
        }

        touched.Add(entry);
        entry.Value ??= KeptForm.Read<T>(entry.Saved, number);
        entry.Value.Number = number;
        entry.Value.Work = work;
        return (T)entry.Value;
    }

    /// <summary>Writes all changes or none, and returns the changed objects.</summary>
    public List<Kept> Save()
    {
        List<Kept> changed = [];
        List<(Entry, byte[])> saved = [];
        foreach (Entry entry in touched)
        {
            byte[] content = KeptForm.Write(entry.Value!);
            if (entry.Saved.AsSpan().SequenceEqual(content)) continue;
            if (entry.Lasts) file.Write(KeptForm.KindOf(entry.Place.Type), entry.Place.Number, content);
            saved.Add((entry, content));
            changed.Add(entry.Value!);
        }

        file.Commit();
        Scores.Keep();
        foreach ((Entry entry, byte[] content) in saved) entry.Saved = content;
        touched.Clear();
        MakeRoom();
        return changed;
    }

    /// <summary>Takes back all that the failed request has changed.</summary>
    public void Forget()
    {
        file.Rollback();
        Scores.Restore();
        foreach (Entry entry in touched)
        {
            entry.Value = null;
            // To be read again: what was read during the request may include changes that are now rolled back.
            if (entry.Lasts) entries.Remove(entry.Place);
        }

        touched.Clear();
    }

    public long? Find<T>(string mark) where T : Kept => file.Find(KeptForm.KindOf(typeof(T)), mark);

    public List<(string Mark, long Number)> Marks<T>() where T : Kept => file.ReadMarks(KeptForm.KindOf(typeof(T)));

    public void Mark(Kept kept, string mark) => file.Mark(KeptForm.KindOf(kept.GetType()), mark, kept.Number);

    public void Unmark(Kept kept, string mark) => file.Unmark(KeptForm.KindOf(kept.GetType()), mark);

    public void UnmarkAll(Kept kept, string start) => file.UnmarkAll(KeptForm.KindOf(kept.GetType()), start, kept.Number);

    public void Remove(Kept kept)
    {
        var place = (kept.GetType(), kept.Number);
        touched.Remove(entries[place]);
        entries.Remove(place);
        file.Remove(KeptForm.KindOf(kept.GetType()), kept.Number);
    }

    /// <summary>Takes away everything that belongs to a player.</summary>
    public void RemovePlayer(long serial)
    {
        foreach ((var place, Entry entry) in entries)
        {
            if (place.Number != serial || !place.Type.IsSubclassOf(typeof(PlayerPart))) continue;
            touched.Remove(entry);
            entries.Remove(place);
        }

        file.RemoveAll(KeptForm.PlayerKinds, serial);
    }

    void MakeRoom()
    {
        if (entries.Count <= MostObjects) return;
        foreach ((var place, Entry entry) in entries)
            if (entry.Lasts) entries.Remove(place);
    }

    sealed class Entry((Type Type, long Number) place, bool lasts)
    {
        public (Type Type, long Number) Place => place;
        public bool Lasts => lasts;
        public required byte[] Saved;
        public Kept? Value;
    }
}
