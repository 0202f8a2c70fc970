using System.Text.Json.Serialization;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Cues;

[StorageName("CueStock")]
public sealed class CueStock : PlayerPart
{
    const int OnTrial = 1;

    /// <summary>
    /// Cues in the list that a client loads, beside the one in use and those on trial. A message has room for 255 in all.
    /// </summary>
    const int MostInList = 200;

    public List<Cue> All { get; set; } = [];

    /// <summary>Serial of the cue that the player plays with.</summary>
    public long InUse { get; set; }

    /// <summary>
    /// Serial of the cue that was in use before the current one, not counting cues on trial. The player gets it back when a trial is over.
    /// </summary>
    public long HeldLast { get; set; }

    [JsonIgnore]
    public Cue? Current => All.Find(cue => cue.Serial == InUse);

    public Cue Find(long serial) => All.Find(cue => cue.Serial == serial) ?? throw new RefusedException(Refusal.GoodsShort);

    public Cue Add(int index, int grade = 1, long ends = 0)
    {
        Cue cue = new() { Serial = Context.NewSerial(), Index = index, Grade = grade, Created = Context.Seconds, Ends = ends };
        All.Add(cue);
        if (InUse == 0) InUse = cue.Serial;
        Owner.Send(Describe(cue));
        ScheduleReturn(cue);
        if (ends == 0) EndTrialOf(cue);
        return cue;
    }

    /// <summary>
    /// Adds a cue that the player has bought. If it is better than the one in use, the next shot is already played with it.
    /// </summary>
    public void AddBought(int index, int grade)
    {
        Cue cue = Add(index, grade);
        if (Current is { } own && Strength(cue) > Strength(own)) Use(cue);

        int Strength(Cue one) => Context.Data.Views.Cues.StatsOf(one.Index, one.Grade).Sum();
    }

    /// <summary>Changes the player's cue, also for the opponent at the table.</summary>
    void Use(Cue cue)
    {
        if (Current is { Ends: 0 } own) HeldLast = own.Serial;
        InUse = cue.Serial;
        rs_cue_change change = new()
        {
            userSerial = Owner.Serial,
            cueSerial = cue.Serial,
            cueIndex = cue.Index,
            cueGrade = cue.Grade,
            cueLevel = cue.Level,
            cueAdvStat = [.. cue.Parts],
        };
        Owner.Send(change);
        Owner.Match?.SendToOther(Owner, change);
    }

    /// <summary>
    /// Takes back cues whose trial is over. If one was in use, the player gets the cue used before, or else one of the highest grade.
    /// </summary>
    void ReturnTrials()
    {
        const int Day = 24 * 60 * 60;
        // Trials that begin in more than a day have begun while the machine's clock was far ahead.
        Cue[] early = [.. All.Where(cue => cue.Ends != 0 && cue.Created > Context.Seconds + Day)];
        foreach (Cue cue in early) (cue.Created, cue.Ends) = (Context.Seconds, Context.Seconds + cue.Ends - cue.Created);
        Cue[] own = [.. All.Where(static cue => cue.Ends == 0)];
        foreach (Cue cue in All.Where(cue => cue.Ends != 0 && RestOf(cue) == 0).ToArray())
            Return(cue, own.FirstOrDefault(other => other.Serial == HeldLast) ?? own.MaxBy(static other => other.Grade));
        // If the clock was set back, as at the end of summer time, this is called too early for the others.
        foreach (Cue cue in All) ScheduleReturn(cue);
        // The client counts down to a time that is far away.
        if (early.Length > 0) SendAll();
    }

    /// <summary>Ends the trial of a cue that the player now owns.</summary>
    void EndTrialOf(Cue own)
    {
        if (All.Find(cue => cue.Ends != 0 && cue.Index == own.Index && cue.Grade <= own.Grade) is { } lent) Return(lent, own);
    }

    void Return(Cue lent, Cue? instead)
    {
        All.Remove(lent);
        if (lent.Serial == InUse && instead != null) Use(instead);
        Owner.Send(new rs_cue_destroy { cueSerial = lent.Serial });
    }

    [Answers]
    public static void Change(RequestContext context, rq_cue_change asked) =>
        context.Player.Cues.Use(context.Player.Cues.Find(asked.cueSerial));

    [Answers]
    public static void Load(RequestContext context, rq_cue_load _)
    {
        // Trials also end while the server or the player is away.
        context.Player.Cues.ReturnTrials();
        context.Player.Cues.SendAll();
    }

    void SendAll()
    {
        // The others follow one by one. The client would change to another cue if the one in use weren't in the list, and to one on trial
        // that comes alone.
        Cue[] others = [.. All.Where(cue => cue.Ends == 0 && cue.Serial != InUse).Skip(MostInList)];
        Cue[] cues = [.. All.Except(others)];
        Owner.Send(new rs_cue_load
        {
            cueSerial = [.. cues.Select(cue => cue.Serial)],
            cueIndex = [.. cues.Select(cue => cue.Index)],
            cueGrade = [.. cues.Select(cue => cue.Grade)],
            cueLevel = [.. cues.Select(cue => cue.Level)],
            cueExp = [.. cues.Select(static _ => 0L)],
            cueAdvStat1 = [.. cues.Select(cue => cue.Parts[0])],
            cueAdvStat2 = [.. cues.Select(cue => cue.Parts[1])],
            cueAdvStat3 = [.. cues.Select(cue => cue.Parts[2])],
            cueAdvStat4 = [.. cues.Select(cue => cue.Parts[3])],
            createDate = [.. cues.Select(cue => cue.Created)],
            destroyType = [.. cues.Select(cue => cue.Ends == 0 ? 0 : OnTrial)],
            destroyTime = [.. cues.Select(RestOf)],
        });
        Context.NextBatch();
        foreach (Cue cue in others) Owner.Send(Describe(cue));
    }

    rs_cue_create Describe(Cue cue) => new()
    {
        cueSerial = cue.Serial,
        cueIndex = cue.Index,
        grade = cue.Grade,
        level = cue.Level,
        cueAdvStat = [.. cue.Parts],
        createDate = cue.Created,
        destroyType = cue.Ends == 0 ? 0 : OnTrial,
        destroyTime = RestOf(cue),
    };

    void ScheduleReturn(Cue cue)
    {
        if (cue.Ends == 0) return;
        long owner = Number;
        Context.At(Timestamp.ToDate(cue.Ends), later => later.PlayerOf(owner).Cues.ReturnTrials(), $"return of cue {cue.Serial}");
    }

    long RestOf(Cue cue) => cue.Ends == 0 ? 0 : Math.Max(0, cue.Ends - Context.Seconds);
}
