/*
 * Checks that turns, gifts, weeks and trials keep their course when the machine's date jumps. Two
 * kinds of change are kept apart: SkipHours and PassSeconds let time go by, while SetClock only
 * puts the date wrong by a given span. SetClock replaces the former error instead of adding to it,
 * so SetClock(default) makes the date right again. Local functions that sign in again store the
 * new client in the test's own variable, so the lines after them use the new connection.
 */
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests;

/// <summary>The machine's clock is wrong, and somebody sets it.</summary>
public sealed class ClockTests : MatchTest
{
    /// <summary>
    /// In seconds, 86,400, as the timers in the answers count.
    /// </summary>
    const int Day = 24 * 60 * 60;

    /// <summary>
    /// Measured by the date, a turn would end at once after a jump of an hour ahead, and last an
    /// hour longer after one back.
    /// </summary>
    [Theory]
    [InlineData(-0.2)]
    [InlineData(-3600)]
    [InlineData(3600)]
    public void A_turn_keeps_its_length_when_the_machines_clock_is_set(double seconds)
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        Wait(5, anna, ben);
        SetClock(TimeSpan.FromSeconds(seconds));
        Wait(28, anna, ben);
        // After 5 + 28 = 33 seconds the first turn still runs; at 35 the second has begun,
        // whatever the jump in between.
        Assert.Equal(1, anna.Count<rs_pvp_turn_start>());
        Wait(2, anna, ben);
        Assert.Equal(2, anna.Count<rs_pvp_turn_start>());
    }

    /// <summary>As at the end of summer time in some countries, or on a journey to the west.</summary>
    [Fact]
    public void A_clock_that_is_set_back_over_midnight_brings_no_gift_twice()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Server.RunCommand($"befriend {anna.Serial} {ben.Serial}");
        Server.RunCommand($"joinclub {anna.Serial} Seven Corners");
        Server.RunCommand($"winnings {anna.Serial} 5000");
        // Passes midnight by less than an hour, so that setting the clock back by one hour returns
        // to the day before.
        SkipHours(15.5);
        // The month's gift, the club's, the prize for the rank, and a present for a friend.
        Assert.Equal((0, 0, 0, true), TakeAll());
        SetClock(TimeSpan.FromHours(-1));
        // The new server starts on the earlier date and knows only from the file what has been
        // taken.
        Restart();
        // Here 0 means given and 1 refused. A refused present brings no rs_send_post at all.
        Assert.Equal((1, 1, 1, false), TakeAll());
        // Midnight comes a second time but opens the same day, so everything stays refused until a
        // whole day later.
        SkipHours(1);
        Assert.Equal((1, 1, 1, false), TakeAll());
        SkipHours(24);
        Assert.Equal((0, 0, 0, true), TakeAll());

        (int, int, int, bool) TakeAll()
        {
            anna = SignInAgain(anna);
            return (
                anna.Ask<rs_register_attendance>(new rq_register_attendance { type = 1 }).result,
                anna.Ask<rs_donate_guild>(new rq_donate_guild()).result,
                anna.Ask<rs_confirm_daily_rank_reward>(new rq_confirm_daily_rank_reward()).result,
                anna.Ask(new rq_send_post { toUserSerial = ben.Serial }).OfType<rs_send_post>().Any());
        }
    }

    [Fact]
    public void A_week_that_has_just_begun_goes_on_though_the_clock_is_set_back_to_Sunday()
    {
        TestGame anna = SignIn("Anna's computer");
        SkipHours((6 * 24) + 15.5);
        anna = SignInAgain(anna);
        int round = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info()).roundId;
        Server.RunCommand($"shotpoints {anna.Serial} 10");
        // Leads back to Sunday, into the week that was over. The round and its points must stay
        // those of the new week.
        SetClock(TimeSpan.FromHours(-22));
        anna = SignInAgain(anna);
        rs_shot_clip_info after = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info());
        Assert.Equal((round, 10), (after.roundId, after.clipPoint));
        // The new week ends after the rest of this Sunday and seven full days. Had the server
        // returned to the old week, less than one day would be left.
        Assert.All(
            anna.Heard.OfType<rs_update_timer>().Where(static timer => timer.type == 1),
            static timer => Assert.InRange(timer.time, 7 * Day, 8 * Day));
    }

    [Fact]
    public void A_player_who_is_here_when_a_wrong_clock_is_set_right_hears_when_the_next_gifts_come()
    {
        SetClock(TimeSpan.FromDays(365));
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_mission_status { missionGroup = 1 });
        // The next gift is reckoned from a date a year ahead, so without a correction its wait
        // would be about a year once the clock is right.
        anna.Ask(new rq_time_event { timeEventType = 0 });
        anna.Heard.Clear();
        SetClock(default);
        PassSeconds(60);
        anna.Listen();
        Assert.InRange(anna.Heard.OfType<rs_time_event>().Single(static gift => gift.timeEventType == 0).remainTime, 1, Day);
    }

    /// <summary>Both come every four hours. The game goes on offering what it has heard to be ready.</summary>
    [Fact]
    public void Free_coins_and_chests_that_wait_can_be_taken_though_summer_time_ends_meanwhile()
    {
        const int Chest = 250001;
        TestGame anna = SignIn("Anna's computer");
        Take();
        // Half an hour more than needed. Once the clock is set back, only 3.5 hours seem to have
        // passed since the first taking.
        SkipHours(4.5);
        anna = SignInAgain(anna);
        // The game has to hear of the chest while it is ready, before the clock goes back.
        anna.Ask(new rq_item_sale_data());
        SetClock(TimeSpan.FromHours(-1));
        Take();

        void Take()
        {
            // Unlike the results of the gifts at midnight, 1 means success here.
            Assert.Equal(1, anna.Ask<rs_time_event>(new rq_time_event()).result);
            Assert.Single(anna.Ask(new rq_purchase_item { index = Chest }).OfType<rs_purchase_item>());
        }
    }

    /// <summary>As on a notebook that was closed for the afternoon: the timers of its server have stood still.</summary>
    [Fact]
    public void Races_begin_and_cues_on_trial_go_back_though_the_machine_has_slept_until_then()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_stage_event_list());
        // The last number is the trial's length in hours, so it is over when the date has moved by
        // 9.5.
        Server.RunCommand($"cue {anna.Serial} 1505 1 9");
        anna.Listen();
        anna.Heard.Clear();
        // Moves the date alone, so nothing but the date tells of the sleep. The minute after it
        // gives the server occasion to notice.
        SetClock(TimeSpan.FromHours(9.5));
        PassSeconds(60);
        anna.Listen();
        Assert.Equal(3, anna.Heard.OfType<rs_stage_event_data>().Single().eventIndex.Count);
        Assert.Single(anna.Heard.OfType<rs_cue_destroy>());
    }

    /// <summary>Summer time ends during the first trial. The clock was ahead when the second one began.</summary>
    [Theory]
    [InlineData(0, -1, 10)]
    [InlineData(8760, 0, 9)]
    public void A_cue_on_trial_goes_back_though_the_clock_is_set_back_meanwhile(double ahead, double later, int hours)
    {
        // In the first case the trial's end stays a fixed date, so setting the clock back an hour
        // turns 9 hours into 10. In the second, 8760 hours are 365 days; an end so far off gives
        // way to one 9 hours after the clock is set right.
        SetClock(TimeSpan.FromHours(ahead));
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"cue {anna.Serial} 1505 1 9");
        PassSeconds(30);
        SetClock(TimeSpan.FromHours(later));
        PassSeconds(30);
        anna.Listen();
        Assert.Equal(ahead > 0, anna.Heard.OfType<rs_cue_load>().Any());
        // Nothing comes back until 0.1 hours before the end, and one cue within the next 0.2. The
        // calls must keep this order, since each moves time on.
        Assert.Equal((0, 1), (ReturnedIn(hours - 0.1), ReturnedIn(0.2)));

        int ReturnedIn(double hours)
        {
            // Breaks the client's silence, which has lasted a minute or more by now, before the
            // long step.
            anna.Ask(new rq_alive());
            anna.Heard.Clear();
            SkipHours(hours);
            anna.Listen();
            return anna.Heard.OfType<rs_cue_destroy>().Count();
        }
    }

    [Fact]
    public void Only_the_right_months_login_rewards_are_due_after_a_wrong_clock_is_set_right()
    {
        const int March = 1, April = 2;
        TestGame anna = SignIn("Anna's computer");
        // March has 31 days, so this leads from any day of March into April.
        SetClock(TimeSpan.FromDays(31));
        Assert.Contains(April, Due());
        SetClock(default);
        Assert.Equal([March], Due().Where(static kind => kind is March or April));

        List<int> Due()
        {
            anna = SignInAgain(anna);
            return anna.Ask<rs_check_attendance>(new rq_check_attendance()).type;
        }
    }

    /// <summary>The tests' clock begins in 2030.</summary>
    [Theory]
    [InlineData(-7 * 365)]
    [InlineData(-50 * 365)]
    [InlineData(2 * 365)]
    public void A_player_who_began_under_a_wrong_clock_plays_on_under_a_right_one(int days)
    {
        // Leads to 2023, 1980 or 2032, so what is stored now lies long past or two years ahead
        // once the clock is right.
        SetClock(TimeSpan.FromDays(days));
        TestGame anna = SignIn("Anna's computer");
        AssertAllEndsThisWeek();
        Server.RunCommand($"friends {anna.Serial} 1");
        long friend = anna.Ask(new rq_friend_list()).OfType<rs_friend_list>().Single().userSerial[0];
        Assert.Equal(friend, anna.Ask<rs_send_post>(new rq_send_post { toUserSerial = friend }).toUserSerial);

        SetClock(default);
        anna = SignInAgain(anna);
        AssertAllEndsThisWeek();
        // The present sent under the wrong date must not count as today's.
        Assert.Equal(friend, anna.Ask<rs_send_post>(new rq_send_post { toUserSerial = friend }).toUserSerial);
        Assert.Equal(1, anna.Ask<rs_register_attendance>(new rq_register_attendance { type = 1 }).count);

        // The leagues, the clubs' season and the round of shared shots. Clients hear of the first two when they sign in.
        void AssertAllEndsThisWeek()
        {
            // The timers have to be checked before the first Ask, which empties Heard.
            Assert.Equal(2, anna.Heard.OfType<rs_update_timer>().Count());
            Assert.All(anna.Heard.OfType<rs_update_timer>(), static timer => Assert.InRange(timer.time, 0, 7 * Day));
            Assert.InRange(anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info()).remainRoundTime, 0, 7 * Day);
            Assert.NotEmpty(anna.Ask<rs_rb_ranklist>(new rq_rb_ranklist { rankType = 0, count = 5 }).nickname);
        }
    }
}
