namespace Felthaven.Server.Cups;

/// <summary>Cups in progress. After the server has failed, each waits for its players, some of whom never come back.</summary>
[StorageName("OpenCups")]
public sealed class OpenCups : Entity
{
    /// <summary>Name of a stored list: the number of each cup, by the second in which it was drawn or last woken.</summary>
    const string ByTime = "Open cups";

    /// <summary>
    /// Old cups that are woken with each new one. A failure may leave hundreds, and all at once would keep players waiting.
    /// </summary>
    const int AtOnce = 3;

    const long LongestWait = 24 * 60 * 60;

    /// <summary>When each cup was drawn, in a file from a former release, until the cups are in the list.</summary>
    [StorageName("All")]
    public Dictionary<long, DateTime> Former { get; set; } = [];

    /// <summary>Makes a new cup, and wakes some of those that are over a day old, so that abandoned ones end.</summary>
    public Cup Open()
    {
        foreach ((long cup, DateTime drawn) in Former) Context.SetScore(ByTime, cup, Timestamp.Of(drawn));
        Former = [];
        ScoreList all = Context.Scores(ByTime);
        for (int count = 0; count < AtOnce && all.Count > 0; count++)
        {
            ScoreEntry oldest = all[all.Count - 1];
            if (oldest.Score + LongestWait >= Context.Seconds) break;
            // A cup that still goes on is woken again only a day later, so that the others have their turn.
            Context.SetScore(ByTime, oldest.Number, Context.Seconds);
            // In a request of its own, so that a fault in an old cup can't keep the new one from beginning.
            Context.After(TimeSpan.Zero, later => Entrants.Wake(later.Get<Cup>(oldest.Number)));
        }

        Cup next = Context.Get<Cup>(Context.NewSerial());
        Context.SetScore(ByTime, next.Number, Context.Seconds);
        return next;
    }

    public void Close(Cup cup)
    {
        Former.Remove(cup.Number);
        Context.SetScore(ByTime, cup.Number, 0);
        cup.Room = 0;
        Context.Remove(cup);
    }
}
