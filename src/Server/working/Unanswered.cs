namespace Felthaven.Server.Working;

/// <summary>What games tell without waiting for an answer, and nothing here needs to know, at least not of strangers.</summary>
static class Unanswered
{
    public static bool Holds(Message message) => message is rq_device_resolution or rq_log_game_step
        or rq_advertisement_finish or rq_recharge_gold;
}
