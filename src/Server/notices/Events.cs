namespace Felthaven.Server.Notices;

/// <summary>Pages that the lobby opens after a login. There are none by themselves, but the game waits for the messages.</summary>
static class Events
{
    public static void Tell(Work work)
    {
        work.Answer(new rs_login_event_data());
        work.Answer(new rs_redirect_event());
    }

    public static void TellPromotions(Work work) => work.Answer(new rs_cross_promotion());
}
