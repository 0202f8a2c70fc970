namespace Felthaven.Server.Gifts;

static class Attendance
{
    [Answers]
    public static void Check(Work work, rq_check_attendance _) => Tell(work.Player);

    /// <summary>No stamp is due. At this the game also asks for the prizes of rankings.</summary>
    public static void Tell(Player player) => player.Tell(new rs_check_attendance { month = player.Work.Now.Month });
}
