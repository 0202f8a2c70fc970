using Felthaven.Server.Matches;

namespace Felthaven.Server.Connections;

/// <summary>A client sends nothing while its window is minimised. Its connection is kept for a while all the same.</summary>
static class Absence
{
    [Answers(BeforeLogin = true)]
    public static void Leave(Work work, rq_enter_background _) => work.WhenDone(() => work.Client!.IsAway = true);

    [Answers(BeforeLogin = true)]
    public static void Return(Work work, rq_enter_foreground _)
    {
        work.WhenDone(() => work.Client!.IsAway = false);
        if (work.Client!.Account == 0) return;
        MatchTime.Remind(work.Player);
        // If a match was called off meanwhile, the client has the message now.
        work.Player.Get<MatchStatus>().IsCalledOff = false;
    }
}
