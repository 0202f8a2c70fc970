namespace Felthaven.Game.Rankings;

/// <summary>Rankings, and what they have brought.</summary>
sealed partial class RankingAnswers : Answers
{
    [Hears] void List(rs_rb_ranklist message) => RankingMenuModel.Instant.PerseRankData(message);

    [Hears] void LastWeek(rs_rb_weekresult message) => ReferenceManager.ReceivedLastWeekRankData(message);

    [Hears]
    void WeekReward(rs_rb_confirm_weekresult message)
    {
        SeasonEndPopupModel.Instant.SortWeekResult(message);
        ReferenceManager.ReceivedWeekResultData(message);
    }

    [Hears]
    void DayReward(rs_confirm_daily_rank_reward message)
    {
        DailyRewardModel.Instant.SortDailyRewardData(message);
        ReferenceManager.ReceivedDailyResultData(message);
    }

    [Hears] void Champions(rs_champ_ranklist message) => ChampionRankPopupModel.Instant.ParseChampionRankingListData(message);

    [Hears]
    void LastChampions(rs_champ_weekresult message)
    {
        PopupManager.Instant.HideLoadingScreen();
        ChampionRankPopupModel.Instant.ParseLastWeekRankData(message);
    }
}
