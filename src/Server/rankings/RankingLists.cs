/*
 * Answers requests for ranking rows of the current or the last week, by gold or by points of the
 * champions' room. Each handler takes a RankingWeek, gets a Ranking from it and picks rows with
 * Own, OwnIfRanked or Window. Rows then turns them into a weekly result, from which the other
 * kinds of answer are converted. Nothing is kept here between requests.
 */
using Felthaven.Server.Profile;

namespace Felthaven.Server.Rankings;

/// <summary>Sends rankings to clients: a range of rows, or only the player's own.</summary>
static class RankingLists
{
    /// <summary>Clients ask for the player's own row with this start.</summary>
    const int OwnRow = -1;

    /// <summary>
    /// MostRows limits what one request can get; Podium is how many leaders of last week are sent.
    /// </summary>
    const int MostRows = 50, Podium = 3;

    /// <summary>
    /// Replaces the totals instead of adding to them: setting 200 gold after 500 leaves 200, and
    /// points that are left out become 0.
    /// </summary>
    [Command("sets what a player has won this week, in gold and in points of the champions' room")]
    public static void Winnings(RequestContext context, Player player, long gold, int points = 0) =>
        RankingWeek.Now(context).Winners.Set(player, gold, points);

    [Answers]
    public static void List(RequestContext context, rq_rb_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(context);
        Ranking ranking = week.RankWith(context.Player.Serial, KindOf(asked.rankType));
        rs_rb_weekresult rows = Rows(week, asked.start <= OwnRow ? [Own(context, ranking)] : Window(ranking, asked.start, asked.count));
        // The total set below counts the whole ranking, not the rows sent, so it can be 900 in an
        // answer with a single row.
        rs_rb_ranklist answer = rows.As<rs_rb_ranklist>();
        (answer.rankType, answer.totalRanker, answer.start, answer.level) = (asked.rankType, ranking.Count, asked.start, rows.lv);
        context.Answer(answer);
    }

    /// <summary>Sends the first three of last week, then the player's own row, even if it is one of these.</summary>
    [Answers]
    public static void LastWeek(RequestContext context, rq_rb_weekresult asked)
    {
        RankingWeek week = RankingWeek.Last(context);
        Ranking ranking = week.RankWith(context.Player.Serial, KindOf(asked.rankType));
        rs_rb_weekresult answer = Rows(week, [.. ranking.Rows(0, Podium), Own(context, ranking)]);
        answer.rankType = asked.rankType;
        context.Answer(answer);
    }

    [Answers]
    public static void Champions(RequestContext context, rq_champ_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(context);
        Ranking ranking = week.RankChampions();
        // Unlike in List, a player without a row here gets empty lists instead of a row of zeros.
        rs_rb_weekresult rows = Rows(
            week, asked.start <= OwnRow ? OwnIfRanked(context, ranking) : Window(ranking, asked.start, asked.count));
        rs_champ_ranklist answer = rows.As<rs_champ_ranklist>();
        (answer.totalRanker, answer.start, answer.level) = (ranking.Count, asked.start, rows.lv);
        context.Answer(answer);
    }

    /// <summary>Sends the player's own row first, if there is one, then the first three champions of last week.</summary>
    [Answers]
    public static void LastChampions(RequestContext context, rq_champ_weekresult _)
    {
        RankingWeek week = RankingWeek.Last(context);
        Ranking ranking = week.RankChampions();
        context.Answer(Rows(week, [.. OwnIfRanked(context, ranking), .. ranking.Rows(0, Podium)]).As<rs_champ_weekresult>());
    }

    /// <summary>
    /// Numbers that RankingKind doesn't define are refused before a ranking is made for them.
    /// </summary>
    static RankingKind KindOf(int number) => Enum.IsDefined((RankingKind)number) ? (RankingKind)number : throw new RefusedException();

    /// <summary>
    /// A player who isn't ranked still gets a row, with 0 as score and rank.
    /// </summary>
    static Ranked Own(RequestContext context, Ranking ranking) => ranking.Find(context.Player.Serial) ?? new(context.Player.Serial, 0, 0);

    static Ranked[] OwnIfRanked(RequestContext context, Ranking ranking) => ranking.Find(context.Player.Serial) is { } own ? [own] : [];

    /// <summary>
    /// A count of 80 becomes 50, and one of -5 becomes 0.
    /// </summary>
    static IEnumerable<Ranked> Window(Ranking ranking, int start, int count) => ranking.Rows(start, Math.Clamp(count, 0, MostRows));

    /// <summary>
    /// Fills parallel lists in the order of the given rows. The same index means the same player in
    /// each list, so a new list needs one entry per pass, even for a player without a value.
    /// </summary>
    static rs_rb_weekresult Rows(RankingWeek week, IEnumerable<Ranked> ranked)
    {
        rs_rb_weekresult rows = new();
        foreach (Ranked row in ranked)
        {
            rs_user_info player = PlayerInfo.Of(week.Context, row.Player);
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
