namespace Felthaven.Server.Storage;

/// <summary>All score lists by their names. A list is read from the file when somebody first asks for it.</summary>
sealed class Scores(EntityFile file)
{
    readonly Dictionary<string, ScoreList> lists = [];

    /// <summary>What the current request has replaced, in case it fails.</summary>
    readonly Stack<(ScoreList List, ScoreEntry Before)> replaced = [];

    /// <summary>Beginnings of the names of lists from which the current request has removed rows.</summary>
    readonly List<string> shortened = [];

    public ScoreList Get(string list) => lists.TryGetValue(list, out ScoreList? known) ? known : lists[list] = new(file.ReadScores(list));

    public void Set(string list, long number, long score)
    {
        ScoreList all = Get(list);
        long before = all.ScoreOf(number);
        if (before == Math.Max(score, 0)) return;
        replaced.Push((all, new(number, before)));
        all.Set(number, score);
        if (score > 0) file.WriteScore(list, number, score);
        else file.RemoveScore(list, number);
    }

    /// <summary>Takes a number out of all lists whose names begin with this text.</summary>
    public void RemoveFromAll(string start, long number)
    {
        foreach (string list in lists.Keys.Where(list => list.StartsWith(start, StringComparison.Ordinal)).ToArray()) Set(list, number, 0);
    }

    /// <summary>Removes some rows of a list that nobody needs any more. All at once would keep others waiting.</summary>
    /// <returns>Whether there are more.</returns>
    public bool RemoveSome(string list)
    {
        Shorten(list);
        return file.RemoveScores(list, list);
    }

    /// <summary>Like <see cref="RemoveSome"/>, for all lists whose names begin with this text.</summary>
    public bool RemoveSomeOfAll(string start)
    {
        Shorten(start);
        return file.RemoveScores(start, start + "~");
    }

    /// <summary>Reads all lists when the server starts. Later, somebody would have to wait for a long one.</summary>
    public void ReadAll()
    {
        foreach (string list in file.ScoreLists) Get(list);
    }

    /// <summary>Lets all lists be read again.</summary>
    public void Clear() => lists.Clear();

    /// <summary>Called when a request has succeeded.</summary>
    public void Commit()
    {
        replaced.Clear();
        shortened.Clear();
    }

    /// <summary>Takes back what the failed request has changed.</summary>
    public void Rollback()
    {
        while (replaced.TryPop(out var change)) change.List.Set(change.Before.Number, change.Before.Score);
        // The request may have read them again without the rows that are now back.
        shortened.ForEach(Forget);
        shortened.Clear();
    }

    void Shorten(string start)
    {
        Forget(start);
        shortened.Add(start);
    }

    /// <summary>Lets all lists be read again whose names begin with this text.</summary>
    void Forget(string start)
    {
        foreach (string list in lists.Keys.Where(list => list.StartsWith(start, StringComparison.Ordinal)).ToArray()) lists.Remove(list);
    }
}
