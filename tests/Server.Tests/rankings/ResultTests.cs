/*
 * Checks that the results of days and weeks reach a player once, with the right prizes and league,
 * whether the player is connected at midnight or away for weeks. Some tests end a day or week by
 * command with a given rank, others let the clock pass midnight. DayOf and WeekOf then ask for the
 * results, and since asking also uses a result up, the order and number of these calls matter.
 */
namespace Felthaven.Server.Tests.Rankings;

public class ResultTests : ServerTest
{
    /// <summary>
    /// Day and Week are in hours, as SkipHours takes them.
    /// </summary>
    const int Gold = 103, Day = 24, Week = 7 * Day;

    /// <param name="rank">The rank at the end of the week, in the league Gold.</param>
    /// <param name="league">The league of the next week.</param>
    /// <param name="groups">The reason for each prize: 2 is the rank; 5, 6 and 7 are moving up, staying and moving down.</param>
    [Theory]
    [InlineData(1, 104, new[] { 2, 5, 5 })]
    [InlineData(10, 104, new[] { 2, 5, 5 })]
    [InlineData(11, 104, new[] { 5, 5 })]
    [InlineData(50, 104, new[] { 5, 5 })]
    [InlineData(51, 103, new[] { 6, 6 })]
    [InlineData(200, 102, new[] { 7, 7 })]
    public void A_week_ends_once_with_a_prize_for_the_rank(int rank, int league, int[] groups)
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"league {anna.Serial} {Gold}");
        // Signing in has brought messages of its own; without this, they would be counted with
        // those of the week's end.
        anna.Heard.Clear();
        Server.RunCommand($"endweek {anna.Serial} {rank}");
        anna.Listen();
        Assert.Single(anna.Heard.OfType<rs_check_attendance>());
        // The new league is announced before the player confirms the result.
        Assert.Equal(league, anna.Heard.OfType<rs_user_update>().Last().grade);
        List<Message> heard = anna.Ask(new rq_rb_confirm_weekresult());
        // Confirming pays all prizes in one update, however many reasons there are.
        Assert.Single(heard.OfType<rs_user_update>());
        Assert.Equal(groups, heard.OfType<rs_rb_confirm_weekresult>().Single().rewardGroup);
        // The result was used up by the request above, so a second one finds nothing.
        Assert.Equal(1, WeekOf(anna).result);
    }

    [Fact]
    public void A_days_result_is_reported_only_once()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"endday {anna.Serial} 5 9");
        // Takes in what the end of the day has sent unasked, so that the next list holds only what
        // the request brings.
        anna.Listen();
        List<Message> day = anna.Ask(new rq_confirm_daily_rank_reward());
        Assert.Equal(["rs_user_update", "rs_confirm_daily_rank_reward"], day.Select(static message => message.GetType().Name));
        Assert.Equal(1, DayOf(anna).result);
    }

    [Fact]
    public void A_player_who_is_here_at_midnight_gets_the_days_result_and_on_Sunday_the_weeks()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_mission_status { missionGroup = 1 });
        // On her first day there is no earlier day to report, which gives 1.
        Assert.Equal(1, DayOf(anna).result);
        Server.RunCommand($"winnings {anna.Serial} 50000000 5000");
        Midnight();
        rs_confirm_daily_rank_reward day = DayOf(anna);
        Assert.Equal((0, 101, 1, 1), (day.result, day.grade, day.oldRank, day.rank));
        // The day's result is used up, and no week has ended yet.
        Assert.Equal((1, 1), (DayOf(anna).result, WeekOf(anna).result));
        // With the midnight above, these make seven, so the end of a week is among them.
        for (int days = 0; days < 6; days++) Midnight();
        day = DayOf(anna);
        Assert.Equal((0, 101), (day.result, day.grade));
        rs_rb_confirm_weekresult week = WeekOf(anna);
        Assert.Equal([1, 2, 3, 5, 5], week.rewardGroup);
        // Among her friends she is first, too, since she has none.
        Assert.Equal([1, 1, 1, 1], week.rewardInfo);
        rs_post_list mail = anna.Ask(new rq_post_list()).OfType<rs_post_list>().Single();
        // The lists of the mail run in parallel, so each entry is put together by its position.
        Assert.Contains((1, 2, 500), mail.postType.Select((type, i) => (type, mail.itemIndex[i], mail.itemParam1[i])));

        void Midnight()
        {
            SkipHours(Day);
            // Clearing before listening leaves only what this midnight brings, so each one is
            // checked for itself.
            anna.Heard.Clear();
            anna.Listen();
            Assert.Contains(anna.Heard.OfType<rs_update_timer>(), static timer => timer.type == 1);
            Assert.Single(anna.Heard.OfType<rs_check_attendance>());
        }
    }

    /// <param name="seconds">An hour, as with summer time or a machine that has slept, or less, as when the machine asks for the right
    /// time.</param>
    [Theory]
    [InlineData(-3600)]
    [InlineData(-20)]
    [InlineData(20)]
    [InlineData(3600)]
    public void A_player_who_is_here_at_midnight_hears_of_the_new_day_once_though_the_clock_is_set(double seconds)
    {
        const double Minute = 1 / 60.0;
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_mission_status { missionGroup = 1 });
        // It is now ten seconds before midnight, as a sixth of a minute is missing from the 15
        // hours.
        SkipHours(15 - (Minute / 6));
        anna.Heard.Clear();
        SetClock(TimeSpan.FromSeconds(seconds));
        // If the clock was set forward, midnight is already past at this request; if it was set
        // back, midnight is still to come.
        anna.Ask(new rq_mission_status { missionGroup = 1 });
        SkipHours(Minute);
        // Makes up for a clock that was set back. At -3600 the minute above ends about an hour
        // before midnight, so one more hour is needed; a clock set forward adds 0.
        SkipHours(Math.Max(0, -seconds / 3600));
        anna.Listen();
        Assert.Single(anna.Heard.OfType<rs_check_attendance>());

        // The clock goes back to before midnight and passes it again. Heard isn't cleared in
        // between, so the count below covers both times.
        SetClock(TimeSpan.FromSeconds(seconds - 7200));
        SkipHours(Minute);
        SkipHours(2);
        anna.Listen();
        Assert.Single(anna.Heard.OfType<rs_check_attendance>());
    }

    [Fact]
    public void A_player_who_was_away_for_three_weeks_gets_one_daily_and_one_weekly_result()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"winnings {anna.Serial} 100000");
        anna.Disconnect();
        SkipHours(3 * Week);
        anna = SignInAgain(anna);
        // The members are evaluated from left to right: the first two calls fetch the results, and
        // the last two find that three weeks have left no others.
        Assert.Equal((0, 0, 1, 1), (DayOf(anna).result, WeekOf(anna).result, DayOf(anna).result, WeekOf(anna).result));
        // She has moved up by one league, from 101, for the one week in which she won something.
        Assert.Equal(102, anna.Ask<rs_my_league_status>(new rq_my_league_status()).grade);
    }

    /// <summary>
    /// The result is 0 when a day's result is handed over and 1 when there is none to hand over.
    /// </summary>
    static rs_confirm_daily_rank_reward DayOf(TestGame game) => game.Ask<rs_confirm_daily_rank_reward>(new rq_confirm_daily_rank_reward());

    static rs_rb_confirm_weekresult WeekOf(TestGame game) => game.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult());
}
