namespace Felthaven.Game.Rankings.Champions;

/// <summary>The rankings of the champions' room for this week and last week.</summary>
public sealed class ChampionRankPopupModel : MenuModel<ChampionRankPopupModel>
{
    /// <summary>Number of pages asked for.</summary>
    int pages;

    bool isEndData;

    /// <summary>This week's rows as far as they have come, by rank.</summary>
    public List<Ranking> rankData { get; } = [];

    /// <summary>The player's own row; null without a rank.</summary>
    public Ranking? myRankData { get; private set; }

    /// <summary>Whether the rows that were asked for have come, or it is known that there are none.</summary>
    public bool HasAnswer { get; private set; }

    /// <summary>The best three of last week and the player's own row; null until the server has answered.</summary>
    public LastWeekRankPopupModel.Past? LastWeek { get; private set; }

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

    /// <summary>Asks again for as many pages of this week as have been asked for, at least for one.</summary>
    public void Renew(IRequestSender asker)
    {
        int known = Math.Max(1, pages);
        ResetData();
        for (; known > 0; known--) RequestListData(asker);
    }

    /// <summary>Forgets this week's rows, so that the next request begins with the first ones.</summary>
    public void ResetData()
    {
        rankData.Clear();
        (pages, isEndData, HasAnswer, myRankData) = (0, false, false, null);
    }

    /// <summary>Takes a page of rows, or the player's own row, which comes with a negative start.</summary>
    public void ParseChampionRankingListData(rs_champ_ranklist message)
    {
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.level,
            message.battleScore, message.rank);
        myRankData = rows.Find(static row => row.myRankData) ?? myRankData;
        if (message.start < 0) return;
        HasAnswer |= message.start >= (pages - 1) * PAM.Instant.ClubBattleListReqCount;
        isEndData |= rows.Count == 0;
        Ranking.Merge(rankData, rows);
    }

    public void ParseLastWeekRankData(rs_champ_weekresult message)
    {
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.lv,
            message.battleScore, message.rank);
        // The player's own row comes first, and again if it is among the best.
        LastWeek = new(
        [
            .. rows.DistinctBy(static row => row.userSerial).Where(static row => row.rank is > 0 and <= 3).OrderBy(static row => row.rank),
        ], rows.Find(static row => row is { myRankData: true, score: > 0 }));
    }
}
