namespace Felthaven.Game.Rooms.Matching;

/// <summary>Keeps the result of a match for the screen that follows.</summary>
sealed partial class MatchResultAnswers : Answers
{
    static GlobalGameData Game => GlobalGameData.Instant;

    static Matching1v1Model Data => Matching1v1Model.Instant;

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        NetData.Instant.matchInfo.isPlayedOut = message.result is (int)InGameResultUI.ResultReason.Normal
            or (int)InGameResultUI.ResultReason.TookTooLong;
        KeepStakes();
        // The end of a series is shown like that of any other match.
        if (Game.matchType == MatchType.AllIn) Game.matchType = MatchType.OneVSOne;
        Data.ResultDue = Data.IsSeriesOver = true;
        DoubleReward();
    }

    /// <summary>Asks again for the doubled reward after a lost connection, since the first request may not have arrived.</summary>
    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result == 1 && Data.ResultDue) DoubleReward();
    }

    /// <summary>
    /// If there are no videos, also doubles the reward of a match that the player has won while away: no result screen does it.
    /// </summary>
    [Hears]
    void WinAway(rs_pvp_won_away message)
    {
        if (!ViewAdsManager.ShowsVideos) NetworkSession.Instant.On_rq_last_stage_reward_twice();
    }

    /// <summary>Drops an earlier result that the player hasn't seen by now: it would be taken for that of the new match.</summary>
    [Hears] void Begin(rs_pvp_match_info_b message) => Data.ResultDue = Data.RewardReady = false;

    [Hears] void ComeBack(rs_pvp_rejoin_match message) => Data.ResultDue = Data.RewardReady = false;

    [Hears]
    void OnRematch(rs_pvp_rematch message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        Game.matchType = MatchType.AllIn;
        (Data.ResultDue, Data.IsSeriesOver) = (true, false);
    }

    /// <summary>
    /// If there are no videos, doubles the reward at once: the player may close the game before the result screen does it. The server
    /// doubles a reward only once.
    /// </summary>
    static void DoubleReward()
    {
        if (Data.RewardReady && !ViewAdsManager.ShowsVideos) NetworkSession.Instant.On_rq_last_stage_reward_twice();
    }

    /// <summary>
    /// Keeps the stakes won and lost, and at carom the player's ball, for the result screen: the table that knows them is about to close.
    /// </summary>
    static void KeepStakes()
    {
        if (MatchHelper.GetPlayer(0) is not { } own || MatchHelper.GetPlayer(1) is not { } other) return;
        MatchInfo match = NetData.Instant.matchInfo;
        match.ownBall = own.cushionBall;
        (match.cushion3TakeMoney, match.cushion3TakenMoney, match.cushion3TableMoney) =
            (own.takeMoney, other.takeMoney, MatchHelper.GetTableMoney());
    }
}
