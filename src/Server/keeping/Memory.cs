namespace Felthaven.Server.Keeping;

/// <summary>
/// Everything that is kept, as objects. When a request ends, those that it has changed are written to the file; when it fails, the objects are thrown
/// away and made anew.
/// </summary>
sealed class Memory(KeptFile file)
{
    /// <summary>Objects of one generation: enough for all that ten thousand players use in a few minutes.</summary>
    const int MostObjects = 100_000;

    readonly List<(Kept Kept, Func<Kept, ulong> Sum)> touched = [];

    /// <summary>Objects that only the current step needs, see <see cref="Work.NextStep"/>.</summary>
    readonly List<(Type Type, long Number)> brief = [];

    /// <summary>Content of <see cref="Passing"/> objects, which aren't in the file and are forgotten when the server ends.</summary>
    readonly Dictionary<(Type Type, long Number), byte[]> passing = [];

    /// <summary>
    /// Objects that are used move from the earlier generation to the current one. Once that is full, the earlier one is thrown away; its objects are
    /// read again if needed.
    /// </summary>
    Dictionary<(Type Type, long Number), Kept> current = [], earlier = [];

    public Scores Scores { get; } = new(file);

    /// <summary>The request that has last asked for an object.</summary>
    public Work Work { get; private set; } = null!;

    /// <inheritdoc cref="KeptFile.LargestNumber"/>
    public long LargestNumber => file.LargestNumber;

    public T Get<T>(Work work, long number) where T : Kept, new()
    {
        var place = (typeof(T), number);
        if (!current.TryGetValue(place, out Kept? kept))
        {
            if (!earlier.Remove(place, out kept))
            {
                kept = Read<T>(number);
                // Passing objects may hold computed lists, which each further step would have to compute again.
                if (work.IsStep && kept is not Passing) brief.Add(place);
            }

            current[place] = kept;
        }

        Work = work;
        if (!kept.IsTouched) touched.Add((kept, Fingerprint<T>.Of));
        kept.IsTouched = true;
        return (T)kept;
    }

    /// <summary>Writes all changes or none, and returns the changed objects.</summary>
    public List<Kept> Save()
    {
        List<Kept> changed = [];
        foreach ((Kept kept, var sum) in touched)
        {
            ulong now = sum(kept);
            if (now == kept.Saved) continue;
            // If the file can't be written, the object is thrown away, and this with it.
            kept.Saved = now;
            changed.Add(kept);
            if (kept is not Passing) file.Write(KeptForm.KindOf(kept.GetType()), kept.Number, KeptForm.Write(kept));
        }

        file.Commit();
        Scores.Keep();
        foreach (Kept kept in changed)
            if (kept is Passing) passing[PlaceOf(kept)] = KeptForm.Write(kept);
        foreach ((Kept kept, _) in touched) kept.IsTouched = false;
        touched.Clear();
        foreach (var place in brief) current.Remove(place);
        brief.Clear();
        MakeRoom();
        return changed;
    }

    /// <summary>Takes back all that the failed request has changed.</summary>
    public void Forget()
    {
        file.Rollback();
        Scores.Restore();
        // To be read again: what was read during the request may include changes that are now rolled back.
        foreach ((Kept kept, _) in touched) current.Remove(PlaceOf(kept));
        touched.Clear();
        brief.Clear();
    }

    /// <summary>Called between two requests, when the file holds something else than before.</summary>
    public void Clear()
    {
        current.Clear();
        earlier.Clear();
        Scores.Clear();
    }

    public long? Find<T>(string mark) where T : Kept => file.Find(KeptForm.KindOf(typeof(T)), mark);

    public List<(string Mark, long Number)> Marks<T>() where T : Kept => file.ReadMarks(KeptForm.KindOf(typeof(T)));

    public void Mark(Kept kept, string mark) => file.Mark(KeptForm.KindOf(kept.GetType()), mark, kept.Number);

    public void Unmark(Kept kept, string mark) => file.Unmark(KeptForm.KindOf(kept.GetType()), mark);

    public void UnmarkAll(Kept kept, string start) => file.UnmarkAll(KeptForm.KindOf(kept.GetType()), start, kept.Number);

    public void Remove(Kept kept)
    {
        Drop(PlaceOf(kept));
        file.Remove(KeptForm.KindOf(kept.GetType()), kept.Number);
    }

    /// <summary>Takes away everything that belongs to a player.</summary>
    public void RemovePlayer(long serial)
    {
        foreach (Type part in KeptForm.PlayerParts) Drop((part, serial));
        file.RemoveAll(KeptForm.PlayerKinds, serial);
    }

    static (Type, long) PlaceOf(Kept kept) => (kept.GetType(), kept.Number);

    T Read<T>(long number) where T : Kept, new()
    {
        byte[]? content = typeof(T).IsSubclassOf(typeof(Passing)) ? passing.GetValueOrDefault((typeof(T), number)) : file.Read(KeptForm.KindOf(typeof(T)), number);
        T kept = content == null ? new() : KeptForm.Read<T>(content, number);
        (kept.Number, kept.Memory) = (number, this);
        kept.Saved = Fingerprint<T>.Of(kept);
        return kept;
    }

    void Drop((Type, long) place)
    {
        earlier.Remove(place);
        if (current.Remove(place, out Kept? kept) && kept.IsTouched) touched.RemoveAll(one => one.Kept == kept);
    }

    void MakeRoom()
    {
        if (current.Count < MostObjects) return;
        (current, earlier) = (earlier, current);
        current.Clear();
    }
}
