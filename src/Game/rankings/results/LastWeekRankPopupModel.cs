namespace Felthaven.Game.Rankings.Results;

/// <summary>The best three of the week that has ended, and the player himself, in each ranking.</summary>
public sealed class LastWeekRankPopupModel : MenuModel<LastWeekRankPopupModel>
{
    readonly Past?[] weeks = new Past?[4];

    /// <summary>The ranking that one looks at.</summary>
    public RankType CurrRankType { get; set; } = RankType.LEAGUE;

    /// <summary>Null until the server has told.</summary>
    public Past? this[RankType type] => weeks[(int)type];

    public void Forget() => Array.Clear(weeks);

    /// <summary>The player comes last, whether he is among the best or not.</summary>
    public void ProcessLastWeekRankData(rs_rb_weekresult message)
    {
        if (message.rankType < 0 || message.rankType >= weeks.Length) return;
        List<Ranking> rows = Ranking.Rows(
            message.userSerial, message.nickname, message.profile, message.location, message.grade, message.lv, message.battleScore, message.rank);
        Ranking? own = rows.LastOrDefault();
        weeks[message.rankType] = new([.. rows.SkipLast(1).OrderBy(static row => row.rank)], own is { rank: > 0 } ? own : null);
    }

    /// <param name="Best">By rank.</param>
    /// <param name="Own">Null for who wasn't ranked.</param>
    public sealed record Past(IReadOnlyList<Ranking> Best, Ranking? Own);
}
