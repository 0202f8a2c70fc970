namespace Felthaven.Server.Requests;

/// <summary>
/// Messages that need no answer. The server doesn't complain if nothing handles them, or if the player hasn't signed in yet.
/// </summary>
static class Unanswered
{
    public static bool Contains(Message message) => message is rq_device_resolution or rq_log_game_step
        or rq_advertisement_finish or rq_recharge_gold;
}
