namespace Felthaven.Game.Rooms.Matching;

/// <summary>Who has won, for the screen that follows the match.</summary>
sealed partial class MatchResultAnswers : Answers
{
    static GlobalGameData Game => GlobalGameData.Instant;

    static Matching1v1Model Data => Matching1v1Model.Instant;

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        NetData.Instant.matchInfo.isPlayedOut = message.result is (int)InGameResultUI.ResultReason.Normal or (int)InGameResultUI.ResultReason.TookTooLong;
        KeepStakes();
        // A series that is over ends like any other match.
        if (Game.matchType == MatchType.AllIn) Game.matchType = MatchType.OneVSOne;
        Data.ResultDue = true;
        DoubleReward();
    }

    /// <summary>Whoever has lost his line between the last shot and the result comes home without seeing it, and perhaps without having been heard.</summary>
    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result == 1 && Data.ResultDue) DoubleReward();
    }

    /// <summary>Nobody shows him what it has brought, but it is doubled like any other.</summary>
    [Hears]
    void WinAway(rs_pvp_won_away message)
    {
        if (!ViewAdsManager.ShowsVideos) NetworkSession.Instant.On_rq_last_stage_reward_twice();
    }

    /// <summary>A result that he hasn't seen by now is no other match's.</summary>
    [Hears] void Begin(rs_pvp_match_info_b message) => Data.ResultDue = Data.RewardReady = false;

    [Hears] void ComeBack(rs_pvp_rejoin_match message) => Data.ResultDue = Data.RewardReady = false;

    [Hears]
    void OnRematch(rs_pvp_rematch message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        Game.matchType = MatchType.AllIn;
        Data.ResultDue = true;
    }

    /// <summary>The result screen asks too, and the server doubles only once; but the player may close the game before.</summary>
    static void DoubleReward()
    {
        if (Data.RewardReady && !ViewAdsManager.ShowsVideos) NetworkSession.Instant.On_rq_last_stage_reward_twice();
    }

    /// <summary>What balls and fouls have cost belongs to the result, and at carom who had which ball; the table that knows it goes with its scene.</summary>
    static void KeepStakes()
    {
        if (MatchHelper.GetPlayer(0) is not { } own || MatchHelper.GetPlayer(1) is not { } other) return;
        MatchInfo match = NetData.Instant.matchInfo;
        match.ownBall = own.cushionBall;
        (match.cushion3TakeMoney, match.cushion3TakenMoney, match.cushion3TableMoney) = (own.takeMoney, other.takeMoney, MatchHelper.GetTableMoney());
    }
}
