namespace Felthaven.Server.Missions;

static class MissionList
{
    [Answers]
    public static void Status(Work work, rq_mission_status asked) => work.Answer(new rs_mission_status { missionGroup = asked.missionGroup });
}
