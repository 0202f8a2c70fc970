using Felthaven.Server.Orders;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Rankings;

/// <summary>The rankings as games ask for them: in windows, or only the player's own row.</summary>
static class RankingLists
{
    /// <summary>Before the first row: the player's own.</summary>
    const int OwnRow = -1;

    const int MostRows = 50, Podium = 3;

    [Order("lets a player have won so much this week, in gold and in points of the champions' room")]
    public static void Winnings(Work work, Player player, long gold, int points = 0)
    {
        Winner winner = RankingWeek.Now(work).Enter(player);
        (winner.Gold, winner.Points) = (gold, points);
    }

    [Answers]
    public static void List(Work work, rq_rb_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(work);
        Ranking ranking = week.Rank(KindOf(asked.rankType), work.Player.Serial, week.PassedAt(work.Now));
        Rows rows = asked.start <= OwnRow ? new(week, [Own(work, ranking)]) : Window(week, ranking, asked.start, asked.count);
        work.Answer(new rs_rb_ranklist
        {
            rankType = asked.rankType,
            totalRanker = ranking.Count,
            start = asked.start,
            userSerial = rows.Serials,
            nickname = rows.Names,
            profile = rows.Pictures,
            location = rows.Countries,
            grade = rows.Leagues,
            level = rows.Levels,
            battleScore = rows.Scores,
            rank = rows.Ranks,
        });
    }

    /// <summary>The first three, and behind them the player himself, even if he is one of them.</summary>
    [Answers]
    public static void LastWeek(Work work, rq_rb_weekresult asked)
    {
        RankingWeek week = RankingWeek.Last(work);
        Ranking ranking = week.Rank(KindOf(asked.rankType), work.Player.Serial, 1);
        Rows rows = new(week, [.. ranking.Rows(0, Podium), Own(work, ranking)]);
        work.Answer(new rs_rb_weekresult
        {
            rankType = asked.rankType,
            userSerial = rows.Serials,
            nickname = rows.Names,
            profile = rows.Pictures,
            location = rows.Countries,
            grade = rows.Leagues,
            lv = rows.Levels,
            battleScore = rows.Scores,
            rank = rows.Ranks,
        });
    }

    [Answers]
    public static void Champions(Work work, rq_champ_ranklist asked)
    {
        RankingWeek week = RankingWeek.Now(work);
        Ranking ranking = week.Champions(week.PassedAt(work.Now));
        Rows rows = asked.start <= OwnRow ? new(week, OwnIfRanked(work, ranking)) : Window(week, ranking, asked.start, asked.count);
        work.Answer(new rs_champ_ranklist
        {
            totalRanker = ranking.Count,
            start = asked.start,
            userSerial = rows.Serials,
            nickname = rows.Names,
            profile = rows.Pictures,
            location = rows.Countries,
            grade = rows.Leagues,
            level = rows.Levels,
            battleScore = rows.Scores,
            rank = rows.Ranks,
        });
    }

    /// <summary>Here the player himself comes first, and then the best.</summary>
    [Answers]
    public static void LastChampions(Work work, rq_champ_weekresult _)
    {
        RankingWeek week = RankingWeek.Last(work);
        Ranking ranking = week.Champions(1);
        Rows rows = new(week, [.. OwnIfRanked(work, ranking), .. ranking.Rows(0, Podium)]);
        work.Answer(new rs_champ_weekresult
        {
            userSerial = rows.Serials,
            nickname = rows.Names,
            profile = rows.Pictures,
            location = rows.Countries,
            grade = rows.Leagues,
            lv = rows.Levels,
            battleScore = rows.Scores,
            rank = rows.Ranks,
        });
    }

    static RankingKind KindOf(int number) => Enum.IsDefined((RankingKind)number) ? (RankingKind)number : throw new Refused(Refusal.ServerFailed);

    static Ranked Own(Work work, Ranking ranking) => ranking.Find(work.Player.Serial) ?? new(work.Player.Serial, 0, 0);

    static Ranked[] OwnIfRanked(Work work, Ranking ranking) => ranking.Find(work.Player.Serial) is { } own ? [own] : [];

    static Rows Window(RankingWeek week, Ranking ranking, int start, int count) => new(week, ranking.Rows(start, Math.Clamp(count, 0, MostRows)));

    /// <summary>In columns, as messages hold them.</summary>
    sealed class Rows(RankingWeek week, Ranked[] rows)
    {
        readonly rs_user_info[] players = [.. rows.Select(row => PlayerInfo.Of(week.Work, row.Player))];

        public List<long> Serials => [.. players.Select(static player => player.userSerial)];

        public List<string> Names => [.. players.Select(static player => player.nickname)];

        public List<string> Pictures => [.. players.Select(static player => player.profile)];

        public List<int> Countries => [.. players.Select(static player => player.location)];

        /// <summary>In which they played that week.</summary>
        public List<int> Leagues => [.. rows.Select(row => week.LeagueOf(row.Player))];

        public List<int> Levels => [.. players.Select(static player => player.lv)];

        public List<long> Scores => [.. rows.Select(static row => row.Score)];

        public List<int> Ranks => [.. rows.Select(static row => row.Rank)];
    }
}
