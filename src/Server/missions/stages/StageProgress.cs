namespace Felthaven.Server.Missions.Stages;

/// <summary>Stars of the mission stages that a player has passed.</summary>
[StorageName("StageProgress")]
public sealed class StageProgress : PlayerPart
{
    const short Carom = 1;

    /// <summary>The most stars that the player ever had, by group, then by stage.</summary>
    public Dictionary<short, SortedDictionary<short, sbyte>> Stars { get; set; } = [];

    [Answers]
    public static void Load(RequestContext context, rq_load_mission_stages asked)
    {
        SortedDictionary<short, sbyte> stars = context.Player.Get<StageProgress>().Of(asked.groupid);
        context.Answer(new rs_load_mission_stages { groupid = asked.groupid, stages = [.. stars.Keys], stars = [.. stars.Values] });
    }

    [Command("counts all stages up to LAST as passed, with this many stars")]
    public static void Stages(RequestContext _, Player player, short last, int stars)
    {
        for (int stage = 1; stage <= last; stage++) player.Get<StageProgress>().Pass(Carom, (short)stage, (sbyte)stars);
    }

    /// <summary>Players may play the stages that they have passed, and the next one.</summary>
    public bool IsOpen(short group, short stage) => stage <= Of(group).Keys.LastOrDefault() + 1;

    /// <summary>Notes a passed stage. Returns whether it is the first time.</summary>
    public bool Pass(short group, short stage, sbyte stars)
    {
        if (!Stars.TryGetValue(group, out SortedDictionary<short, sbyte>? passed)) Stars[group] = passed = [];
        bool isFirst = !passed.TryGetValue(stage, out sbyte before);
        passed[stage] = Math.Max(before, stars);
        return isFirst;
    }

    public sbyte StarsOf(short group, short stage) => Of(group).GetValueOrDefault(stage);

    SortedDictionary<short, sbyte> Of(short group) => Stars.GetValueOrDefault(group) ?? [];
}
