namespace Felthaven.Server.Cups;

/// <summary>Cups in progress. After the server has failed, each waits for its players, some of whom never come back.</summary>
[KeptAs("OpenCups")]
public sealed class OpenCups : Kept
{
    static readonly TimeSpan longestWait = TimeSpan.FromDays(1);

    /// <summary>When each cup was drawn, by its number.</summary>
    public Dictionary<long, DateTime> All { get; set; } = [];

    /// <summary>Makes a new cup, and wakes those that are over a day old, so that abandoned ones end.</summary>
    public Cup Open()
    {
        foreach (long left in All.Keys.Where(cup => All[cup] + longestWait < Work.Now).ToList()) Entrants.Wake(Work.Get<Cup>(left));
        Cup cup = Work.Get<Cup>(Work.NewSerial());
        All[cup.Number] = Work.Now;
        return cup;
    }

    public void Close(Cup cup)
    {
        All.Remove(cup.Number);
        cup.Room = 0;
        Work.Remove(cup);
    }
}
