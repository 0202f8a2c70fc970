using Felthaven.Server.Profile;

namespace Felthaven.Server.Rankings;

/// <summary>Sends rankings to clients: a range of rows, or only the player's own.</summary>
static class RankingLists
{
    /// <summary>Clients ask for the player's own row with this start.</summary>
    const int OwnRow = -1;

    const int MostRows = 50, Podium = 3;

    [Order("sets what a player has won this week, in gold and in points of the champions' room")]
    public static void Winnings(Work work, Player player, long gold, int points = 0) => RankingWeek.Now(work).Winners.Set(player, gold, points);

    [Answers]
    public static void List(Work work, rq_rb_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(work);
        Ranking ranking = week.RankWith(work.Player.Serial, KindOf(asked.rankType));
        rs_rb_weekresult rows = Rows(week, asked.start <= OwnRow ? [Own(work, ranking)] : Window(ranking, asked.start, asked.count));
        rs_rb_ranklist answer = rows.As<rs_rb_ranklist>();
        (answer.rankType, answer.totalRanker, answer.start, answer.level) = (asked.rankType, ranking.Count, asked.start, rows.lv);
        work.Answer(answer);
    }

    /// <summary>Sends the first three of last week, then the player's own row, even if it is one of these.</summary>
    [Answers]
    public static void LastWeek(Work work, rq_rb_weekresult asked)
    {
        RankingWeek week = RankingWeek.Last(work);
        Ranking ranking = week.RankWith(work.Player.Serial, KindOf(asked.rankType));
        rs_rb_weekresult answer = Rows(week, [.. ranking.Rows(0, Podium), Own(work, ranking)]);
        answer.rankType = asked.rankType;
        work.Answer(answer);
    }

    [Answers]
    public static void Champions(Work work, rq_champ_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(work);
        Ranking ranking = week.RankChampions();
        rs_rb_weekresult rows = Rows(week, asked.start <= OwnRow ? OwnIfRanked(work, ranking) : Window(ranking, asked.start, asked.count));
        rs_champ_ranklist answer = rows.As<rs_champ_ranklist>();
        (answer.totalRanker, answer.start, answer.level) = (ranking.Count, asked.start, rows.lv);
        work.Answer(answer);
    }

    /// <summary>Sends the player's own row first, if there is one, then the first three champions of last week.</summary>
    [Answers]
    public static void LastChampions(Work work, rq_champ_weekresult _)
    {
        RankingWeek week = RankingWeek.Last(work);
        Ranking ranking = week.RankChampions();
        work.Answer(Rows(week, [.. OwnIfRanked(work, ranking), .. ranking.Rows(0, Podium)]).As<rs_champ_weekresult>());
    }

    static RankingKind KindOf(int number) => Enum.IsDefined((RankingKind)number) ? (RankingKind)number : throw new Refused();

    static Ranked Own(Work work, Ranking ranking) => ranking.Find(work.Player.Serial) ?? new(work.Player.Serial, 0, 0);

    static Ranked[] OwnIfRanked(Work work, Ranking ranking) => ranking.Find(work.Player.Serial) is { } own ? [own] : [];

    static IEnumerable<Ranked> Window(Ranking ranking, int start, int count) => ranking.Rows(start, Math.Clamp(count, 0, MostRows));

    static rs_rb_weekresult Rows(RankingWeek week, IEnumerable<Ranked> ranked)
    {
        rs_rb_weekresult rows = new();
        foreach (Ranked row in ranked)
        {
            rs_user_info player = PlayerInfo.Of(week.Work, row.Player);
            rows.userSerial.Add(player.userSerial);
            rows.nickname.Add(player.nickname);
            rows.profile.Add(player.profile);
            rows.location.Add(player.location);
            // The league of that week, not the current one.
            rows.grade.Add(week.LeagueOf(row.Player));
            rows.lv.Add(player.lv);
            rows.battleScore.Add(row.Score);
            rows.rank.Add(row.Rank);
        }

        return rows;
    }
}
