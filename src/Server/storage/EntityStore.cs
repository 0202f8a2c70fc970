namespace Felthaven.Server.Storage;

/// <summary>
/// The entities in memory. When a request ends, those that it has changed are written to the file; when it fails, the objects are thrown
/// away and made anew.
/// </summary>
sealed class EntityStore(EntityFile file)
{
    /// <summary>Objects of one generation: enough for all that ten thousand players use in a few minutes.</summary>
    const int MostObjects = 100_000;

    readonly List<(Entity Entity, Func<Entity, ulong> Sum)> touched = [];

    /// <summary>Objects that only the current step needs, see <see cref="RequestContext.NextStep"/>.</summary>
    readonly List<(Type Type, long Number)> stepObjects = [];

    /// <summary>
    /// Content of <see cref="TransientEntity"/> objects, which aren't in the file and are forgotten when the server ends.
    /// </summary>
    readonly Dictionary<(Type Type, long Number), byte[]> transient = [];

    /// <summary>
    /// Objects that are used move from the earlier generation to the current one. Once that is full, the earlier one is thrown away; its
    /// objects are read again if needed.
    /// </summary>
    Dictionary<(Type Type, long Number), Entity> current = [], earlier = [];

    public Scores Scores { get; } = new(file);

    /// <summary>The request that has last asked for an object.</summary>
    public RequestContext Context { get; private set; } = null!;

    /// <inheritdoc cref="EntityFile.LargestNumber"/>
    public long LargestNumber => file.LargestNumber;

    public T Get<T>(RequestContext context, long number) where T : Entity, new()
    {
        var key = (typeof(T), number);
        if (!current.TryGetValue(key, out Entity? entity))
        {
            if (!earlier.Remove(key, out entity))
            {
                entity = Read<T>(number);
                // Transient entities may hold computed lists, which each further step would have to compute again.
                if (context.IsStep && entity is not TransientEntity) stepObjects.Add(key);
            }

            current[key] = entity;
        }

        Context = context;
        if (!entity.IsTouched) touched.Add((entity, Fingerprint<T>.Of));
        entity.IsTouched = true;
        return (T)entity;
    }

    /// <summary>Writes all changes or none, and returns the changed objects.</summary>
    public List<Entity> Save()
    {
        List<Entity> changed = [];
        foreach ((Entity entity, var sum) in touched)
        {
            ulong now = sum(entity);
            if (now == entity.SavedFingerprint) continue;
            // If the file can't be written, the object is thrown away, and this with it.
            entity.SavedFingerprint = now;
            changed.Add(entity);
            if (entity is not TransientEntity) file.Write(EntityJson.KindOf(entity.GetType()), entity.Number, EntityJson.Write(entity));
        }

        file.Commit();
        Scores.Commit();
        foreach (Entity entity in changed)
            if (entity is TransientEntity) transient[KeyOf(entity)] = EntityJson.Write(entity);
        foreach ((Entity entity, _) in touched) entity.IsTouched = false;
        touched.Clear();
        foreach (var key in stepObjects) current.Remove(key);
        stepObjects.Clear();
        MakeRoom();
        return changed;
    }

    /// <summary>Takes back all that the failed request has changed.</summary>
    public void Rollback()
    {
        file.Rollback();
        Scores.Rollback();
        // To be read again: what was read during the request may include changes that are now rolled back.
        foreach ((Entity entity, _) in touched) current.Remove(KeyOf(entity));
        touched.Clear();
        stepObjects.Clear();
    }

    /// <summary>Called between two requests, when the file holds something else than before.</summary>
    public void Clear()
    {
        current.Clear();
        earlier.Clear();
        Scores.Clear();
    }

    public long? Find<T>(string mark) where T : Entity => file.Find(EntityJson.KindOf(typeof(T)), mark);

    public List<(string Mark, long Number)> Marks<T>() where T : Entity => file.ReadMarks(EntityJson.KindOf(typeof(T)));

    public void Mark(Entity entity, string mark) => file.Mark(EntityJson.KindOf(entity.GetType()), mark, entity.Number);

    public void Unmark(Entity entity, string mark) => file.Unmark(EntityJson.KindOf(entity.GetType()), mark);

    public void UnmarkAll(Entity entity, string start) => file.UnmarkAll(EntityJson.KindOf(entity.GetType()), start, entity.Number);

    public void Remove(Entity entity)
    {
        Drop(KeyOf(entity));
        file.Remove(EntityJson.KindOf(entity.GetType()), entity.Number);
    }

    /// <summary>Takes away everything that belongs to a player.</summary>
    public void RemovePlayer(long serial)
    {
        foreach (Type part in EntityJson.PlayerParts) Drop((part, serial));
        file.RemoveAll(EntityJson.PlayerKinds, serial);
    }

    static (Type, long) KeyOf(Entity entity) => (entity.GetType(), entity.Number);

    T Read<T>(long number) where T : Entity, new()
    {
        byte[]? content = typeof(T).IsSubclassOf(typeof(TransientEntity))
            ? transient.GetValueOrDefault((typeof(T), number))
            : file.Read(EntityJson.KindOf(typeof(T)), number);
        T entity = content == null ? new() : EntityJson.Read<T>(content, number);
        (entity.Number, entity.Entities) = (number, this);
        entity.SavedFingerprint = Fingerprint<T>.Of(entity);
        return entity;
    }

    void Drop((Type, long) key)
    {
        earlier.Remove(key);
        if (current.Remove(key, out Entity? entity) && entity.IsTouched) touched.RemoveAll(one => one.Entity == entity);
    }

    void MakeRoom()
    {
        if (current.Count < MostObjects) return;
        (current, earlier) = (earlier, current);
        current.Clear();
    }
}
