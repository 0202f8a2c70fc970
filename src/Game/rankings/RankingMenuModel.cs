namespace Felthaven.Game.Rankings;

/// <summary>
/// The rankings as far as they have been received, and the player's own row in each. The game ranks friends itself, once both lists of them
/// and the player's own score have come.
/// </summary>
public sealed class RankingMenuModel : MenuModel<RankingMenuModel>
{
    const int Friends = (int)RankType.FRIEND;

    /// <summary>Number of pages asked for, by <see cref="RankType"/>.</summary>
    readonly int[] pages = new int[4];

    /// <summary>Whether a ranking has no more rows, by <see cref="RankType"/>.</summary>
    readonly bool[] isEndData = new bool[4];

    readonly bool[] hasAnswer = new bool[4];
    readonly Ranking?[] own = new Ranking?[4];

    bool hasGameFriends, hasNetworkFriends, hasOwnScore;

    /// <summary>The rows of each <see cref="RankType"/>, by rank.</summary>
    public List<Ranking>[] rankingData { get; } = [[], [], [], []];

    /// <summary>Whether the rows that were asked for have come, or it is known that there are none.</summary>
    public bool HasAnswer(RankType type) => hasAnswer[(int)type];

    /// <summary>The player's own row, also without a rank; null until it has come.</summary>
    public Ranking? OwnOf(RankType type) => own[(int)type];

    /// <summary>Asks for the next rows, and for the player's own.</summary>
    /// <param name="asker">The call of a menu that waits for the answer; null if none does.</param>
    public void RequestRankData(RankType type, IRequestSender? asker = null)
    {
        asker ??= NetworkSession.Instant;
        int ranking = (int)type, page = PAM.Instant.ClubBattleListReqCount;
        if (type == RankType.FRIEND)
        {
            // The menu only waits for the player's own row, which comes last. Other menus may ask for these lists at the same time.
            FriendMenuModel.RequestGameFriendData();
            FriendMenuModel.Instant.RequestKakaoFriendData();
        }
        else
        {
            if (isEndData[ranking] || pages[ranking] * page >= PAM.Instant.ClubBattleListMaxCount) return;
            asker.On_rq_rb_ranklist(ranking, pages[ranking]++ * page, (sbyte)page);
        }

        asker.On_rq_rb_ranklist(ranking, -1, 0);
    }

    /// <summary>Asks again for as many pages as have been asked for, at least for one.</summary>
    /// <param name="asker">The call of the menu that waits for the answers.</param>
    public void Renew(RankType type, IRequestSender asker)
    {
        int known = Math.Max(1, pages[(int)type]);
        ResetData();
        for (; known > 0; known--) RequestRankData(type, asker);
    }

    /// <summary>Forgets all rows, so that the next request begins with the first ones.</summary>
    public void ResetData()
    {
        foreach (List<Ranking> ranking in rankingData) ranking.Clear();
        Array.Clear(pages);
        Array.Clear(isEndData);
        Array.Clear(hasAnswer);
        Array.Clear(own);
        hasGameFriends = hasNetworkFriends = hasOwnScore = false;
    }

    /// <summary>Takes a page of rows, or the player's own row, which comes with a negative start.</summary>
    public void PerseRankData(rs_rb_ranklist message)
    {
        int type = message.rankType;
        if (type < 0 || type >= rankingData.Length) return;
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.level,
            message.battleScore, message.rank);
        if (message.start < 0)
        {
            if (rows is [{ myRankData: true } mine, ..]) TakeOwn(type, mine);
            return;
        }

        hasAnswer[type] |= message.start >= (pages[type] - 1) * PAM.Instant.ClubBattleListReqCount;
        if (rows.Count == 0) isEndData[type] = true;
        Ranking.Merge(rankingData[type], rows);
    }

    public void GameFriendDataReady()
    {
        hasGameFriends = true;
        RankFriends();
    }

    public void KakaoFriendDataReady()
    {
        hasNetworkFriends = true;
        RankFriends();
    }

    void TakeOwn(int type, Ranking mine)
    {
        own[type] = mine;
        // The player's row in the list can be visible as well, so both have to show the same rank.
        if (type != Friends && rankingData[type].Find(static row => row.myRankData) is { } listed) mine.rank = listed.rank;
        if (type != Friends) return;
        hasOwnScore = true;
        RankFriends();
    }

    /// <summary>
    /// Ranks the friends and the player by score. A friend in both lists of friends counts once. A player without a score comes last.
    /// </summary>
    void RankFriends()
    {
        if (!hasGameFriends || !hasNetworkFriends || !hasOwnScore || own[Friends] is not { } mine) return;
        hasGameFriends = hasNetworkFriends = hasOwnScore = false;
        NetData state = NetData.Instant;
        IEnumerable<Ranking> friends = state.GameFriends.Concat(state.KAppFriends)
            .DistinctBy(static friend => friend.userSerial).Select(Ranking.Of);
        List<Ranking> ranking = [.. (mine.falseData ? friends : friends.Append(mine)).OrderByDescending(static row => row.score)];
        if (mine.falseData) ranking.Add(mine);
        for (int i = 0; i < ranking.Count; i++) ranking[i].rank = i + 1;
        rankingData[Friends].Clear();
        rankingData[Friends].AddRange(ranking);
        hasAnswer[Friends] = isEndData[Friends] = true;
        FriendReversePopupModel.Instant.SortMyRank(ranking, mine);
    }
}
