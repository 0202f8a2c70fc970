namespace Felthaven.Game.Net.Session;

/// <summary>Requests about mission stages. Their messages have only one or two bytes for each number.</summary>
public static class StageRequests
{
    /// <summary>Reports the result of one step of a stage.</summary>
    public static void On_rq_step_mission_stage(this IRequestSender session, int group, int stageid, int stepid, int result) =>
        session.Send(new rq_step_mission_stage
        {
            groupid = unchecked((short)group),
            stageid = unchecked((short)stageid),
            stepid = unchecked((sbyte)stepid),
            result = unchecked((sbyte)result),
        });

    public static void On_rq_retry_mission_stage(this IRequestSender session, int group, int stageid, int stepid) =>
        session.Send(new rq_retry_mission_stage
        {
            groupid = unchecked((short)group),
            stageid = unchecked((short)stageid),
            stepid = unchecked((sbyte)stepid),
        });
}
