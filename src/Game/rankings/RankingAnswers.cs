namespace Felthaven.Game.Rankings;

/// <summary>Receives rankings, and the rewards for them.</summary>
sealed partial class RankingAnswers : Answers
{
    [Hears] void List(rs_rb_ranklist message) => RankingMenuModel.Instant.PerseRankData(message);

    [Hears(nameof(ReferenceManager.GameFriendDataReady))] void GameFriends() => RankingMenuModel.Instant.GameFriendDataReady();

    [Hears(nameof(ReferenceManager.KakaoFriendDataReady))] void NetworkFriends() => RankingMenuModel.Instant.KakaoFriendDataReady();

    [Hears] void Match(rs_pvp_result message) => LookAtFriends();

    [Hears] void Race(rs_race_result message) => LookAtFriends();

    [Hears] void LastWeek(rs_rb_weekresult message) => LastWeekRankPopupModel.Instant.ProcessLastWeekRankData(message);

    /// <summary>Updates the marks in the lobby as well: a week ends at midnight, when the lobby may be open.</summary>
    [Hears]
    void WeekReward(rs_rb_confirm_weekresult message)
    {
        SeasonEndPopupModel.Instant.SortWeekResult(message);
        ReferenceManager.LobbyAlarmChange();
    }

    [Hears]
    void DayReward(rs_confirm_daily_rank_reward message)
    {
        DailyRewardModel.Instant.SortDailyRewardData(message);
        ReferenceManager.LobbyAlarmChange();
    }

    [Hears] void Champions(rs_champ_ranklist message) => ChampionRankPopupModel.Instant.ParseChampionRankingListData(message);

    [Hears] void LastChampions(rs_champ_weekresult message) => ChampionRankPopupModel.Instant.ParseLastWeekRankData(message);

    /// <summary>Asks for the friends' ranking after a match: the player may have overtaken a friend.</summary>
    static void LookAtFriends()
    {
        FriendReversePopupModel.Instant.ReceiveDataMode = true;
        RankingMenuModel.Instant.RequestRankData(RankType.FRIEND);
    }
}
