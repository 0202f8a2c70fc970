namespace Felthaven.Game.Rankings;

/// <summary>The rankings as far as they were asked for, and the player's own place.</summary>
public sealed class RankingMenuModel : MenuModel<RankingMenuModel>
{
    /// <summary>One for each <see cref="RankType"/>, by rank.</summary>
    public List<Ranking>[] rankingData { get; } = [[], [], [], []];

    /// <summary>Null until it was asked for.</summary>
    public Ranking? myRankData { get; private set; }

    public event Action<RankType>? ReceiveRankingListData;

    public event Action<RankType, Ranking>? ReceivedMyRankData;

    /// <summary>A page, or the player's own row, which comes from before the first one.</summary>
    public void PerseRankData(rs_rb_ranklist message)
    {
        if (message.rankType < 0 || message.rankType >= rankingData.Length) return;
        var type = (RankType)message.rankType;
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.level, message.battleScore, message.rank);
        if (message.start < 0)
        {
            if (rows is not [{ myRankData: true } own, ..]) return;
            myRankData = own;
            ReceivedMyRankData?.Invoke(type, own);
            return;
        }

        Ranking.Merge(rankingData[message.rankType], rows);
        ReceiveRankingListData?.Invoke(type);
    }
}
