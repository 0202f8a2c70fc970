using Felthaven.Server.Matches;

namespace Felthaven.Server.Connections;

/// <summary>A client sends nothing while its window is minimised. Its connection is kept for a while all the same.</summary>
static class Absence
{
    [Answers(BeforeLogin = true)]
    public static void Leave(RequestContext context, rq_enter_background _) => context.WhenDone(() => context.Client!.IsAway = true);

    [Answers(BeforeLogin = true)]
    public static void Return(RequestContext context, rq_enter_foreground _)
    {
        context.WhenDone(() => context.Client!.IsAway = false);
        if (context.Client!.Account == 0) return;
        MatchTime.Remind(context.Player);
        // If a match was called off meanwhile, the client has the message now.
        context.Player.Get<MatchStatus>().IsCalledOff = false;
    }
}
