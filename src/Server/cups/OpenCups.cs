namespace Felthaven.Server.Cups;

/// <summary>Cups that are being played. After the server has died a round waits for its players, but some of them never come back.</summary>
[KeptAs("OpenCups")]
public sealed class OpenCups : Kept
{
    static readonly TimeSpan longestWait = TimeSpan.FromDays(1);

    /// <summary>When each was drawn.</summary>
    public Dictionary<long, DateTime> All { get; set; } = [];

    /// <summary>A new one, and the end of those that nobody has gone on with.</summary>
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
