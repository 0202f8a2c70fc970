using Felthaven.Server.Matches;

namespace Felthaven.Server.Connections;

/// <summary>A client sends nothing while its window is minimised. Its connection is kept for a while all the same.</summary>
static class MinimisedWindow
{
    [Answers(BeforeLogin = true)]
    public static void Minimise(RequestContext context, rq_enter_background _) =>
        context.WhenDone(() => context.Client!.IsMinimised = true);

    [Answers(BeforeLogin = true)]
    public static void Restore(RequestContext context, rq_enter_foreground _)
    {
        context.WhenDone(() => context.Client!.IsMinimised = false);
        if (context.Client!.Account == 0) return;
        MatchTime.Remind(context.Player);
        // If a match was called off meanwhile, the client has the message now.
        context.Player.Get<MatchStatus>().IsCalledOff = false;
    }
}
