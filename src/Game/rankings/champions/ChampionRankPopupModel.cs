namespace Felthaven.Game.Rankings.Champions;

/// <summary>The champions' week, and the one before.</summary>
public sealed class ChampionRankPopupModel : MenuModel<ChampionRankPopupModel>
{
    /// <summary>Pages asked for.</summary>
    int pages;

    bool isEndData;

    /// <summary>By rank, as far as it was asked for.</summary>
    public List<Ranking> rankData { get; } = [];

    /// <summary>Null as long as he isn't ranked.</summary>
    public Ranking? myRankData { get; private set; }

    /// <summary>The first rows have come, or it is known that there are none.</summary>
    public bool HasAnswer { get; private set; }

    /// <summary>The best of last week by rank, and the player himself; null until the server has told.</summary>
    public LastWeekRankPopupModel.Past? LastWeek { get; private set; }

    /// <summary>A row of the table of prizes.</summary>
    public static BS_RANKPRIZETABLE? championRankPrize => TableUtil.Find<BS_RANKPRIZETABLE>(UIDefine.ChampionRewardInfo);

    public void RequestListData(IRequestSender asker)
    {
        int page = PAM.Instant.ClubBattleListReqCount;
        if (isEndData || pages * page >= PAM.Instant.ClubBattleListMaxCount) return;
        if (pages == 0) asker.On_rq_champ_ranklist(-1, 0);
        asker.On_rq_champ_ranklist(pages++ * page, (sbyte)page);
    }

    public void RequestLastWeek(IRequestSender asker)
    {
        LastWeek = null;
        asker.On_rq_champ_weekresult();
    }

    /// <summary>The next look begins with the first rows.</summary>
    public void ResetData()
    {
        rankData.Clear();
        (pages, isEndData, HasAnswer, myRankData) = (0, false, false, null);
    }

    /// <summary>A page, or the player's own row, which comes from before the first one.</summary>
    public void ParseChampionRankingListData(rs_champ_ranklist message)
    {
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.level, message.battleScore, message.rank);
        myRankData = rows.Find(static row => row.myRankData) ?? myRankData;
        if (message.start < 0) return;
        HasAnswer = true;
        isEndData |= rows.Count == 0;
        Ranking.Merge(rankData, rows);
    }

    public void ParseLastWeekRankData(rs_champ_weekresult message)
    {
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.lv, message.battleScore, message.rank);
        // A player who is among the best comes twice.
        LastWeek = new([.. rows.DistinctBy(static row => row.userSerial).Where(static row => row.rank is > 0 and <= 3).OrderBy(static row => row.rank)], rows.Find(static row => row is { myRankData: true, score: > 0 }));
    }
}
