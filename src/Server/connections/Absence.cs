using Felthaven.Server.Matches;

namespace Felthaven.Server.Connections;

/// <summary>A game says nothing while its window is minimised. It is expected back for a while, as if it spoke.</summary>
static class Absence
{
    [Answers(BeforeLogin = true)]
    public static void Leave(Work work, rq_enter_background _) => work.Afterwards(() => work.Client!.IsAway = true);

    [Answers(BeforeLogin = true)]
    public static void Return(Work work, rq_enter_foreground _)
    {
        work.Afterwards(() => work.Client!.IsAway = false);
        if (work.Client!.Account != 0) MatchTime.Remind(work.Player);
    }
}
