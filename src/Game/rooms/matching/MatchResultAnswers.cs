namespace Felthaven.Game.Rooms.Matching;

/// <summary>Who has won, for the screen that follows the match.</summary>
sealed partial class MatchResultAnswers : Answers
{
    static GlobalGameData Game => GlobalGameData.Instant;

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        NetData.Instant.matchInfo.isPlayedOut = message.result == (int)InGameResultUI.ResultReason.Normal;
        KeepStakes();
        // A series that is over ends like any other match.
        if (Game.matchType == MatchType.AllIn) Game.matchType = MatchType.OneVSOne;
        Matching1v1Model.Instant.ResultDue = true;
        // The result screen asks too, and the server doubles only once; but the player may close the game before.
        if (Matching1v1Model.Instant.RewardReady && !ViewAdsManager.ShowsVideos) NetworkSession.Instant.On_rq_last_stage_reward_twice();
    }

    [Hears]
    void OnRematch(rs_pvp_rematch message)
    {
        Game.winSerialID = message.winnerSerial;
        NetData.Instant.CountWin(message.winnerSerial);
        Game.matchType = MatchType.AllIn;
        Matching1v1Model.Instant.ResultDue = true;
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
