namespace Felthaven.Server.Missions;

/// <summary>Stars of the mission stages that a player has passed.</summary>
public sealed class StageProgress : PlayerPart
{
    /// <summary>By group, then by stage.</summary>
    public Dictionary<short, SortedDictionary<short, sbyte>> Stars { get; set; } = [];

    [Answers]
    public static void Load(Work work, rq_load_mission_stages asked)
    {
        SortedDictionary<short, sbyte> stars = work.Player.Get<StageProgress>().Stars.GetValueOrDefault(asked.groupid) ?? [];
        work.Answer(new rs_load_mission_stages { groupid = asked.groupid, stages = [.. stars.Keys], stars = [.. stars.Values] });
    }
}
