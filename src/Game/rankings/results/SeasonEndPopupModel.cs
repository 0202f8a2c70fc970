namespace Felthaven.Game.Rankings.Results;

/// <summary>How the last week of the rankings has ended for the player.</summary>
public sealed class SeasonEndPopupModel : MenuModel<SeasonEndPopupModel>
{
    const int FirstResult = 5;

    /// <summary>Whether the player has changed league.</summary>
    public enum SeasonResult
    {
        Promotion,
        Stay,
        Demotion,
    }

    public SeasonResult ThisSeasonResult { get; private set; }

    /// <summary>The player's ranks by <see cref="RankType"/>; 0 for none.</summary>
    public IReadOnlyList<int> LastWeekRank { get; private set; } = [];

    /// <summary>The prizes for moving up, staying or moving down.</summary>
    public IReadOnlyList<RankPrize> ResultPrizes { get; private set; } = [];

    ILookup<int, RankPrize> prizes = Enumerable.Empty<RankPrize>().ToLookup(static _ => 0);

    /// <summary>The prizes for the player's rank in this ranking.</summary>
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
