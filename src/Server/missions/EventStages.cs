namespace Felthaven.Server.Missions;

/// <summary>Clients ask for event stages, but no menu shows any, so the answers are empty.</summary>
static class EventStages
{
    [Answers]
    public static void Summary(Work work, rq_load_event_mission_stage_summary _) => work.Answer(new rs_load_event_mission_stage_summary());

    [Answers]
    public static void Load(Work work, rq_load_event_mission_stages asked) =>
        work.Answer(new rs_load_event_mission_stages { groupid = asked.groupid });

    [Answers]
    public static void Charge(Work work, rq_event_mission_energy_charge _) => work.Answer(new rs_event_mission_energy_charge());
}
