namespace Felthaven.Game.Rankings;

/// <summary>The champions' week, and the one before.</summary>
public sealed class ChampionRankPopupModel : MenuModel<ChampionRankPopupModel>
{
    /// <summary>By rank, as far as it was asked for.</summary>
    public List<Ranking> rankData { get; } = [];

    /// <summary>Null until it was asked for.</summary>
    public Ranking? myRankData { get; private set; }

    public IReadOnlyList<Ranking> lastWeekData { get; private set; } = [];

    public event Action? ReceiveChampionListData;
    public event Action? ReceiveChampionMyData;
    public event Action? ReceiveChampionLastRankData;

    /// <summary>A page, or the player's own row, which comes from before the first one.</summary>
    public void ParseChampionRankingListData(rs_champ_ranklist message)
    {
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.level, message.battleScore, message.rank);
        if (rows.Find(static row => row.myRankData) is { } own)
        {
            myRankData = own;
            ReceiveChampionMyData?.Invoke();
        }

        if (message.start < 0) return;
        Ranking.Merge(rankData, rows);
        ReceiveChampionListData?.Invoke();
    }

    public void ParseLastWeekRankData(rs_champ_weekresult message)
    {
        lastWeekData = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.lv, message.battleScore, message.rank);
        ReceiveChampionLastRankData?.Invoke();
    }
}
