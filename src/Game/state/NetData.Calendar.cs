using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.State;

/// <summary>Everything that depends on the date: login rewards, free coins, the end of the ranking week.</summary>
public sealed partial class NetData
{
    const int DailyDiamonds = 5;
    const int DailyGold = 6;

    public LoginBonusCheckData LoginBonusData { get; private set; }

    /// <summary>
    /// The last message after each login, and when a day begins. Also asks for the results of rankings and seasons that may have ended.
    /// </summary>
    [Hears]
    void OnAttendance(rs_check_attendance message)
    {
        LoginBonusData = new(message);
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_confirm_daily_rank_reward();
        session.On_rq_rb_confirm_weekresult();
        session.On_rq_champ_confirm_weekresult();
        session.On_rq_gd_confirm_stage_result();
        CashPurchasePopupModel.Instant.SetReceiveState(message, message.type.IndexOf(DailyDiamonds));
        CoinPurchasePopupModel.Instant.SetReceiveState(message, message.type.IndexOf(DailyGold));
        ReferenceManager.RenewMenus();
    }

    /// <summary>Handles only the daily packs that the shop sells. Login stamps are marked by their own pop-up.</summary>
    [Hears]
    void OnStamp(rs_register_attendance message)
    {
        if (message.type == DailyDiamonds) ReferenceManager.ReceivedDailyCash(message);
        else if (message.type == DailyGold) ReferenceManager.ReceivedDailyGold(message);
    }

    [Hears]
    void OnTimeEvent(rs_time_event message)
    {
        const int FreeCoins = 0, FreeBox = 1, DailyDeals = 3;
        switch (message.timeEventType)
        {
            case FreeCoins: freeCoinsCome = ServerTime.ReadyIn(message.remainTime); break;
            case FreeBox: ChestModel.Instant.AddTimeEvent(message); break;
            case DailyDeals: EventPurchaseFullPopupModel.Instant.ReceivedDailyDealProtocol(message); break;
        }
    }

    [Hears]
    void OnTimer(rs_update_timer message)
    {
        const int RankingWeek = 1, RoomBattle = 2;
        if (message.type == RankingWeek) rankingWeekEnds = ServerTime.In(message.time);
        else if (message.type == RoomBattle) ClubRoomBattleModel.Instant.ReceivedBattleTimer(message);
    }
}
