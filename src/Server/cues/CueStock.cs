using System.Text.Json.Serialization;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Cues;

public sealed class CueStock : PlayerPart
{
    const int OnTrial = 1;

    public List<Cue> All { get; set; } = [];

    /// <summary>Serial of the cue that the player plays with.</summary>
    public long InUse { get; set; }

    [JsonIgnore]
    public Cue? Current => All.Find(cue => cue.Serial == InUse);

    public Cue Find(long serial) => All.Find(cue => cue.Serial == serial) ?? throw new Refused(Refusal.GoodsShort);

    public Cue Add(int index, int grade = 1, int level = 1, long ends = 0)
    {
        Cue cue = new() { Serial = Work.NewSerial(), Index = index, Grade = grade, Level = level, Created = Work.Seconds, Ends = ends };
        All.Add(cue);
        if (InUse == 0) InUse = cue.Serial;
        Owner.Tell(new rs_cue_create
        {
            cueSerial = cue.Serial,
            cueIndex = index,
            grade = grade,
            level = level,
            exp = cue.Experience,
            cueAdvStat = [.. cue.Parts],
            createDate = cue.Created,
            destroyType = ends == 0 ? 0 : OnTrial,
            destroyTime = RestOf(cue),
        });
        return cue;
    }

    [Answers]
    public static void Change(Work work, rq_cue_change asked)
    {
        CueStock cues = work.Player.Cues;
        Cue cue = cues.Find(asked.cueSerial);
        cues.InUse = cue.Serial;
        rs_cue_change change = new()
        {
            userSerial = work.Player.Serial,
            cueSerial = cue.Serial,
            cueIndex = cue.Index,
            cueGrade = cue.Grade,
            cueLevel = cue.Level,
            cueAdvStat = [.. cue.Parts],
        };
        work.Answer(change);
        work.Player.Match?.TellOther(work.Player, change);
    }

    [Answers]
    public static void Load(Work work, rq_cue_load _)
    {
        List<Cue> cues = work.Player.Cues.All;
        work.Answer(new rs_cue_load
        {
            cueSerial = [.. cues.Select(cue => cue.Serial)],
            cueIndex = [.. cues.Select(cue => cue.Index)],
            cueGrade = [.. cues.Select(cue => cue.Grade)],
            cueLevel = [.. cues.Select(cue => cue.Level)],
            cueExp = [.. cues.Select(cue => cue.Experience)],
            cueAdvStat1 = [.. cues.Select(cue => cue.Parts[0])],
            cueAdvStat2 = [.. cues.Select(cue => cue.Parts[1])],
            cueAdvStat3 = [.. cues.Select(cue => cue.Parts[2])],
            cueAdvStat4 = [.. cues.Select(cue => cue.Parts[3])],
            createDate = [.. cues.Select(cue => cue.Created)],
            destroyType = [.. cues.Select(cue => cue.Ends == 0 ? 0 : OnTrial)],
            destroyTime = [.. cues.Select(work.Player.Cues.RestOf)],
        });
    }

    long RestOf(Cue cue) => cue.Ends == 0 ? 0 : Math.Max(0, cue.Ends - Work.Seconds);
}
