namespace Felthaven.Server.Missions;

/// <summary>Clients ask for event stages, but no menu shows any, so the answers are empty.</summary>
static class EventStages
{
    [Answers]
    public static void Summary(RequestContext context, rq_load_event_mission_stage_summary _) =>
        context.Answer(new rs_load_event_mission_stage_summary());

    [Answers]
    public static void Load(RequestContext context, rq_load_event_mission_stages asked) =>
        context.Answer(new rs_load_event_mission_stages { groupid = asked.groupid });

    [Answers]
    public static void Charge(RequestContext context, rq_event_mission_energy_charge _) =>
        context.Answer(new rs_event_mission_energy_charge());
}
