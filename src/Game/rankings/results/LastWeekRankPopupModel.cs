namespace Felthaven.Game.Rankings.Results;

/// <summary>The best three players of last week in each ranking, and the player's own row.</summary>
public sealed class LastWeekRankPopupModel : MenuModel<LastWeekRankPopupModel>
{
    readonly Past?[] weeks = new Past?[4];

    /// <summary>The ranking that is shown.</summary>
    public RankType CurrRankType { get; set; } = RankType.LEAGUE;

    /// <summary>Null until the server has answered.</summary>
    public Past? this[RankType type] => weeks[(int)type];

    public void Forget() => Array.Clear(weeks);

    /// <summary>The message's last row is the player's own, even if the player is among the best as well.</summary>
    public void ProcessLastWeekRankData(rs_rb_weekresult message)
    {
        if (message.rankType < 0 || message.rankType >= weeks.Length) return;
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.lv,
            message.battleScore, message.rank);
        Ranking? own = rows.LastOrDefault();
        weeks[message.rankType] = new([.. rows.SkipLast(1).OrderBy(static row => row.rank)], own is { rank: > 0 } ? own : null);
    }

    /// <param name="Best">By rank.</param>
    /// <param name="Own">The player's own row; null without a rank.</param>
    public sealed record Past(IReadOnlyList<Ranking> Best, Ranking? Own);
}
