using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Tests.Rankings;

/// <summary>Weeks of seven leagues, with real players among the made-up ones.</summary>
public class LeagueTests : RankingTest
{
    const int Lowest = 101, Leagues = 7;

    const double MatchHours = 20 / 3600.0;

    /// <summary>Rooms for one frame of 8-ball against an opponent, the cheapest first.</summary>
    static readonly BS_GAMETABLE[] rooms =
    [
        .. Data.Tables.Rows<BS_GAMETABLE>().Where(static room => room is
        {
            game_ServiceType: false,
            game_RoomType: EGAME_ROOM_TYPE._8BALL_1V1,
            game_RoomPrizeRule: not EGAME_ROOM_PRIZERULE.EGAME_ROOM_PRIZE_RULE_ALLIN,
        }
            && room.game_RoomRule1 != EGAME_ROOM_RULE1._8BALL_BETTING).OrderBy(static room => room.game_RoomEntranceMoney),
    ];

    [Fact]
    public void After_a_week_each_player_is_in_the_league_that_the_rank_leads_to()
    {
        TestGame[] games = [.. Enumerable.Range(0, Leagues).Select(league => SignIn($"Player of league {league}"))];
        for (int i = 0; i < games.Length; i++) Server.RunCommand($"league {games[i].Serial} {Lowest + i}");
        // The last second of a Sunday. One player of each league wins enough to push others over a limit between leagues.
        SkipHours(Week - 9 - (1 / 3600.0));
        foreach (TestGame game in games) Server.RunCommand($"winnings {game.Serial} 1000000");
        Row[] rows = [.. games.SelectMany(static game => All(game, OfLeague))];
        foreach (var league in rows.GroupBy(static row => row.League)) Assert.InRange(league.Count(), 200, 260);
        SkipHours(1);
        TestGame somebody = SignIn("Somebody");
        // The server moves players a minute after the week's end, unless they sign in or hear of midnight before.
        PassSeconds(62);
        somebody = SignInAgain(somebody);
        foreach (Row row in rows)
        {
            int league = somebody.Ask<rs_user_info>(new rq_user_info { userSerial = row.Player }).grade;
            Assert.Equal(Data.Tables.FindData<BS_LEAGUETABLE>(row.League)!.LeagueAfter(row.Rank), league);
        }
    }

    /// <summary>Checks the leagues of opponents, at the table and in their profiles.</summary>
    [Fact]
    public void After_ten_weeks_a_beginner_still_meets_beginners()
    {
        const int Silver = 102;
        TestGame anna = SignIn("Anna's computer");
        for (int week = 0; week < 10; week++)
        {
            SkipHours(Week);
            anna = SignInAgain(anna);
        }

        for (int match = 0; match < 5; match++)
        {
            anna.Ask(new rq_pvp_register { battleStage = 1101 });
            PassSeconds(3);
            rs_pvp_match_info_b opponent = anna.Ask<rs_pvp_match_info_b>(new rq_pvp_ready());
            Assert.InRange(opponent.grade, Lowest, Silver);
            Assert.Equal(opponent.grade, anna.Ask<rs_user_info>(new rq_user_info { userSerial = opponent.userSerial }).grade);
            anna.Ask(new rq_pvp_leave());
        }
    }

    /// <param name="league">The number of the league, from 101 on.</param>
    /// <param name="rank">0 for a player who has won nothing.</param>
    /// <param name="after">The league of the next week.</param>
    [Theory]
    [InlineData(101, 250, 102)]
    [InlineData(101, 0, 101)]
    [InlineData(102, 250, 102)]
    [InlineData(104, 50, 105)]
    [InlineData(104, 51, 104)]
    [InlineData(104, 200, 103)]
    [InlineData(106, 10, 107)]
    [InlineData(106, 12, 106)]
    [InlineData(107, 1, 107)]
    public void The_rank_decides_whether_a_player_moves_up_or_down_or_stays_in_the_league(int league, int rank, int after) =>
        Assert.Equal(after, Data.Tables.FindData<BS_LEAGUETABLE>(league)!.LeagueAfter(rank));

    /// <param name="wins">Matches won each day, in the dearest room whose fee is at most a tenth of the player's gold.</param>
    /// <param name="lowest">The lowest league allowed after ten weeks.</param>
    /// <param name="highest">The highest league allowed after ten weeks.</param>
    /// <param name="rank">The worst rank allowed in the last week; 0 for none.</param>
    [Theory]
    [InlineData(0, 101, 101, 0)]
    [InlineData(2, 103, 105, 120)]
    [InlineData(20, 107, 107, 1)]
    public void Players_who_win_more_matches_reach_higher_leagues_within_ten_weeks(int wins, int lowest, int highest, int rank)
    {
        TestGame anna = SignIn("Anna's computer");
        Row own = default;
        for (int day = 1; day <= 70; day++)
        {
            for (int i = 0; i < wins; i++) Win(anna);
            if (day % 7 == 0) own = Own(anna, OfLeague);
            SkipHours(Day - (wins * MatchHours));
            anna = SignInAgain(anna);
        }

        Assert.InRange(anna.Ask<rs_my_league_status>(new rq_my_league_status()).grade, lowest, highest);
        Assert.InRange(own.Rank, Math.Min(rank, 1), rank);
    }

    [Fact]
    public void A_country_has_a_hundred_players_and_everybody_starts_anew_each_week()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_set_location { location = 69 });
        SkipHours(Week - 10);
        anna = SignInAgain(anna);
        Row[] country = [.. All(anna, OfCountry)];
        Assert.InRange(country.Length, 100, 130);
        Assert.Equal((0, 0L), (Own(anna, OfCountry).Rank, Own(anna, OfCountry).Score));
        SkipHours(1);
        Assert.Empty(All(SignInAgain(anna), OfCountry));
    }

    [Fact]
    public void A_player_who_moves_to_another_country_is_ranked_there_at_once()
    {
        const int Here = 69, There = 70;
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_set_location { location = Here });
        Server.RunCommand($"winnings {anna.Serial} 500");
        anna.Ask(new rq_set_location { location = There });
        Assert.All(
            anna.Ask<rs_rb_ranklist>(new rq_rb_ranklist { rankType = OfCountry, count = 10 }).location,
            country => Assert.Equal(There, country));
    }

    [Fact]
    public void A_profile_shows_the_place_among_all_players()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Assert.Equal(0, PlaceOf(anna.Serial));
        Server.RunCommand($"winnings {anna.Serial} 30000");
        Server.RunCommand($"winnings {ben.Serial} 30000");
        foreach (Row row in (Row[])[Own(anna, OfAll), Own(ben, OfAll), .. Rows(anna, OfAll, 0, 5)])
            Assert.Equal(row.Rank, PlaceOf(row.Player));

        int PlaceOf(long player) => anna.Ask<rs_user_info>(new rq_user_info { userSerial = player }).totalRank;
    }

    /// <summary>Wins a match against the computer.</summary>
    void Win(TestGame game)
    {
        const int TenthOfGold = 10;
        Purse purse = null!;
        Server.Do(context => purse = context.PlayerOf(game.Serial).Purse);
        IEnumerable<BS_GAMETABLE> open = rooms.Where(room =>
            room.game_RoomEntranceLv <= purse.Level && room.game_RoomEntranceMoney <= purse.Gold / TenthOfGold);
        BS_GAMETABLE room = open.MaxBy(static room => room.game_RoomEntranceMoney) ?? rooms[0];
        game.Ask(new rq_pvp_register { battleStage = room.index });
        SkipHours(MatchHours / 2);
        game.Ask(new rq_pvp_ready());
        game.Ask(new rq_pvp_start());
        SkipHours(MatchHours / 2);
        Server.RunCommand($"wins {game.Serial}");
    }
}
