namespace Felthaven.Server.Gifts;

static class Attendance
{
    [Answers]
    public static void Check(Work work, rq_check_attendance _) => Tell(work);

    /// <summary>No stamp is due.</summary>
    public static void Tell(Work work) => work.Answer(new rs_check_attendance { month = work.Now.Month });
}
