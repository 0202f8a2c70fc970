namespace Felthaven.Game.Rankings.Results;

/// <summary>How the last week of the rankings has ended for the player.</summary>
public sealed class SeasonEndPopupModel : MenuModel<SeasonEndPopupModel>
{
    const int FirstResult = 5;

    /// <summary>What became of his league.</summary>
    public enum SeasonResult
    {
        Promotion,
        Stay,
        Demotion,
    }

    public SeasonResult ThisSeasonResult { get; private set; }

    /// <summary>By <see cref="RankType"/>; 0 where he has not played.</summary>
    public IReadOnlyList<int> LastWeekRank { get; private set; } = [];

    /// <summary>For the league that he moves to or stays in.</summary>
    public IReadOnlyList<RankPrize> ResultPrizes { get; private set; } = [];

    ILookup<int, RankPrize> prizes = Enumerable.Empty<RankPrize>().ToLookup(static _ => 0);

    /// <summary>For his place in one of the rankings.</summary>
    public IEnumerable<RankPrize> PrizesOf(RankType ranking) => prizes[(int)ranking + 1];

    public void SortWeekResult(rs_rb_confirm_weekresult message)
    {
        const int NothingDue = 1;
        if (UnseenResult.Newest(message, message.result != NothingDue) is not { } week) return;
        int result = week.rewardGroup.FindLast(static group => group is >= FirstResult and <= FirstResult + (int)SeasonResult.Demotion);
        ThisSeasonResult = result == 0 ? SeasonResult.Stay : (SeasonResult)(result - FirstResult);
        prizes = Enumerable.Range(0, week.rewardGroup.Count)
            .Where(i => week.rewardType[i] != 0 && week.rewardValue[i] != 0)
            .ToLookup(i => week.rewardGroup[i], i => new RankPrize(week.rewardType[i], week.rewardValue[i]));
        ResultPrizes = [.. prizes[result]];
        LastWeekRank = [.. week.rewardInfo];
        QueueManager.QueueSeasonEnd();
    }
}
