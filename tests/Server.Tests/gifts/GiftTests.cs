/*
 * Checks attendance stamps, daily packs, free chests and coins, win chests and coupons on a server
 * whose clock the tests move with SkipHours. Claim sends one attendance request and returns its
 * result and count, while Stamps reads the state without changing it. A result of 0 means granted
 * for attendance and coupons, but rs_time_event says 1 when it gives something. Claims and money
 * add up in the server during a test, so the order of claims, commands and skipped hours matters.
 */
namespace Felthaven.Server.Tests.Gifts;

/// <summary>Gifts for players who come back. Each comes once.</summary>
public sealed class GiftTests : ServerTest
{
    /// <summary>
    /// Attendance kinds beside the two monthly ones, which are 1 and 2 and come from MonthOf.
    /// </summary>
    const int NewPlayer = 3, Returning = 4, DailyDiamonds = 5;

    [Fact]
    public void Each_day_brings_one_stamp_of_each_kind()
    {
        TestGame anna = SignIn("Anna");
        // From the first of a month, seven days stay within that month, so the kind read once
        // below holds for the whole loop.
        ToFirstOfMonth(anna);
        int month = MonthOf(anna);
        for (int day = 1; day <= 7; day++, SkipHours(24))
        {
            // On day 3 the stamps read (month, 2, 0), the claim answers (0, 3), a second claim
            // answers (1, 3) and the stamps then read (month, 3, 1).
            Assert.Contains((month, day - 1, 0), Stamps(anna));
            long before = Gold(anna);
            Assert.Equal((0, day), Claim(anna, month));
            if (day == 1) Assert.Equal(before + 200, Gold(anna));
            // After seven days there is an extra of 1000.
            if (day == 7) Assert.InRange(Gold(anna), before + 1300, before + 1500);
            Assert.Equal((1, day), Claim(anna, month));
            Assert.Contains((month, day, 1), Stamps(anna));
        }
    }

    [Fact]
    public void The_last_day_of_a_short_month_brings_the_cue()
    {
        const int DaysOfApril = 30;
        TestGame anna = SignIn("Anna");
        while (anna.Ask<rs_check_attendance>(new rq_check_attendance()).month != 4) SkipHours(24);
        // Puts the count at 29, so that the single claim below is the thirtieth.
        Server.RunCommand($"stamps {anna.Serial} {DaysOfApril - 1}");
        anna.Heard.Clear();
        // April is an even month, hence kind 2.
        Assert.Equal((0, DaysOfApril), Claim(anna, 2));
        Assert.Single(anna.Heard.OfType<rs_cue_create>());
    }

    [Fact]
    public void New_players_get_seven_gifts_and_players_who_were_away_for_long_get_others()
    {
        TestGame anna = SignIn("Anna");
        for (int day = 1; day <= 7; day++, SkipHours(24)) Assert.Equal((0, day), Claim(anna, NewPlayer));
        Assert.Equal((1, 7), Claim(anna, NewPlayer));
        Assert.Equal((1, 0), Claim(anna, Returning));
        // The loop has already skipped a day after the seventh claim. Two more weeks without a
        // claim turn the refusal above into the first gift for returning players.
        SkipHours(14 * 24);
        Assert.Equal((0, 1), Claim(anna, Returning));
    }

    [Fact]
    public void A_missed_day_is_made_up_for_diamonds()
    {
        const int Price = 20;
        TestGame anna = SignIn("Anna");
        ToFirstOfMonth(anna);
        SkipHours(2 * 24);
        int month = MonthOf(anna);
        // Today's own stamp hasn't been claimed yet, and the request for a missed day is refused.
        Assert.Single(anna.Ask(new rq_additional_attendance()).OfType<rs_error>());
        Claim(anna, month);
        Server.RunCommand($"money {anna.Serial} diamond 100");
        // The update with the new diamonds follows from a command and not from a request, so it
        // has to be listened for before Heard is read.
        anna.Listen();
        int diamonds = anna.Heard.OfType<rs_user_update>().Last().cash;
        // It is the third of the month and today's claim made the count 1, so two days are
        // missing. Each request raises the count by one, to 2 and then 3, for 20 diamonds. A third
        // finds nothing left to make up and fails.
        foreach (int days in new[] { 2, 3 })
        {
            Assert.Contains((month, days, 1), StampsIn(anna.Ask<rs_check_attendance>(new rq_additional_attendance())));
            Assert.Equal(diamonds -= Price, anna.Heard.OfType<rs_user_update>().Last().cash);
        }

        Assert.Single(anna.Ask(new rq_additional_attendance()).OfType<rs_error>());
    }

    [Fact]
    public void A_bought_pack_brings_its_diamonds_each_day_until_it_ends()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal((1, 0), Claim(anna, DailyDiamonds));
        // Two packs last 60 days together. The second is bought on day 20, while the first still
        // runs, and no day is lost by that: the count goes on to 60 and the claim on day 61 is
        // refused.
        for (int day = 1; day <= 60; day++, SkipHours(24))
        {
            // The second pack extends the first.
            if (day is 1 or 20) Server.RunCommand($"dailypack {anna.Serial} 120001");
            Assert.Equal((0, day), Claim(anna, DailyDiamonds));
        }

        Assert.Equal(1, Claim(anna, DailyDiamonds).Result);
    }

    [Fact]
    public void A_free_chest_cant_be_taken_twice_in_a_row_and_waits_for_a_player_who_lost_the_connection()
    {
        const int FreeChest = 1;
        TestGame anna = SignIn("Anna");
        var all = anna.Ask(new rq_time_event { timeEventType = FreeChest });
        Assert.Equal(1, Assert.IsType<rs_time_event>(all[0]).result);
        Assert.IsType<rs_box_create>(all[1]);
        Assert.Equal(0, anna.Ask<rs_time_event>(new rq_time_event { timeEventType = FreeChest }).result);

        // The chest is still unopened here. It must be announced again at the next login, or the
        // player couldn't learn its serial.
        anna.Disconnect();
        TestGame again = Connect();
        again.SignInWith(anna.Ids);
        rs_box_create box = Assert.Single(again.Heard.OfType<rs_box_create>());
        Assert.NotEmpty(again.Ask<rs_open_box>(new rq_open_box { boxSerial = box.boxSerial }).itemType);
        Assert.Empty(again.Ask<rs_box_load>(new rq_box_load()).boxSerial);
    }

    [Fact]
    public void A_clock_that_was_ahead_by_years_keeps_nobody_from_the_free_coins()
    {
        const int Wait = 4 * 3600;
        TestGame anna = SignIn("Anna");
        SkipHours(24 * 400);
        Assert.Equal(1, anna.Ask<rs_time_event>(new rq_time_event()).result);
        SkipHours(-24 * 400);
        // The last claim now lies 400 days in the future. The remaining time is still no more than
        // the usual four hours, and runs down from there: three hours after one hour, and a new
        // claim after three more.
        Assert.Equal((0, Wait), TakeCoins());
        SkipHours(1);
        Assert.Equal((0, Wait - 3600), TakeCoins());
        SkipHours(3);
        Assert.Equal((1, Wait), TakeCoins());

        (int, long) TakeCoins() => anna.Ask<rs_time_event>(new rq_time_event()) is var told ? (told.result, told.remainTime) : default;
    }

    [Fact]
    public void The_chest_for_wins_costs_ten_battle_coins()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal(1, anna.Ask<rs_reward_win_box>(new rq_reward_win_box()).result);
        Server.RunCommand($"money {anna.Serial} battlecoin 20");
        var all = anna.Ask(new rq_reward_win_box());
        Assert.Equal(10, all.OfType<rs_user_update>().Last().battleCoin);
        rs_box_create box = Assert.Single(all.OfType<rs_box_create>());
        // The client hasn't opened the chest, and asks again.
        Assert.Equal(box.boxSerial, anna.Ask<rs_box_create>(new rq_reward_win_box()).boxSerial);
        anna.Ask(new rq_open_box { boxSerial = box.boxSerial });
        // Only after the first chest was opened does a request buy another: 20 coins became 10
        // with the first chest and become 0 with the second.
        Assert.Equal(0, anna.Ask(new rq_reward_win_box()).OfType<rs_user_update>().Last().battleCoin);
    }

    [Fact]
    public void Each_coupon_brings_its_mail_once()
    {
        TestGame anna = SignIn("Anna");
        int before = anna.Ask<rs_post_count>(new rq_post_count()).postCount;
        // An unknown code answers 1, a used one 2 and a good one 0. Spaces and case are ignored,
        // so "CHALK" is the same coupon as " chalk ".
        Assert.Equal([1, 0, 2, 0], new[] { "' OR 1=1", " chalk ", "CHALK", "harbour" }.Select(code =>
            (int)anna.Ask<rs_use_coupon>(new rq_use_coupon { couponcode = code }).result));
        // Two coupons were accepted but three mails came, so one of them brings two.
        Assert.Equal(before + 3, anna.Ask<rs_post_count>(new rq_post_count()).postCount);
    }

    /// <summary>
    /// MonthOf flips between 1 and 2 at each change of month, from December to January too. Steps
    /// of one day therefore stop on the first.
    /// </summary>
    void ToFirstOfMonth(TestGame game)
    {
        int month = MonthOf(game);
        while (MonthOf(game) == month) SkipHours(24);
    }

    /// <summary>Odd and even months have their own rewards.</summary>
    static int MonthOf(TestGame game) => game.Ask<rs_check_attendance>(new rq_check_attendance()).month % 2 == 1 ? 1 : 2;

    static IEnumerable<(int Kind, int Days, int Received)> Stamps(TestGame game) =>
        StampsIn(game.Ask<rs_check_attendance>(new rq_check_attendance()));

    static IEnumerable<(int Kind, int Days, int Received)> StampsIn(rs_check_attendance all) => all.type.Zip(all.count, all.received);

    static (int Result, int Days) Claim(TestGame game, int kind)
    {
        var answer = game.Ask<rs_register_attendance>(new rq_register_attendance { type = kind });
        return (answer.result, answer.count);
    }

    /// <summary>
    /// Adds one coin only to make the server send an update, reads the balance from it and takes
    /// the coin back. With 500 coins the update says 501 and 500 is returned.
    /// </summary>
    long Gold(TestGame game)
    {
        Server.RunCommand($"money {game.Serial} gold 1");
        game.Listen();
        long gold = game.Heard.OfType<rs_user_update>().Last().coin;
        Server.RunCommand($"money {game.Serial} gold -1");
        return gold - 1;
    }
}
