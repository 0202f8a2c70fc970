namespace Felthaven.Game.Rankings.Results;

/// <summary>The reward for yesterday's rank in the league.</summary>
public sealed class DailyRewardModel : MenuModel<DailyRewardModel>
{
    public int RewardGrade { get; private set; }

    public int CurrentRank { get; private set; }

    /// <summary>By how many ranks the player has moved since the day before, up or down.</summary>
    public int RankChange { get; private set; }

    /// <summary>1 up, -1 down, 0 neither.</summary>
    public int RankIncrease { get; private set; }

    /// <summary>Gold.</summary>
    public int RankPrize1Amount { get; private set; }

    public void SortDailyRewardData(rs_confirm_daily_rank_reward message)
    {
        const int NothingDue = 1;
        if (UnseenResult.Newest(message, message.result != NothingDue) is not { } day) return;
        (RewardGrade, CurrentRank, RankPrize1Amount) = (day.grade, day.rank, day.amount);
        RankChange = Math.Abs(day.rank - day.oldRank);
        RankIncrease = Math.Sign(day.oldRank - day.rank);
        QueueManager.QueueDailyReward();
    }
}
