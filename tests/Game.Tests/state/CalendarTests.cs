/*
 * Checks what the game makes of attendance lists, timers and bought packs that the server sends.
 * The tests build an answer, hand it to the game with Hear and read the values from State or the
 * purchase popups' models. Where time counts, ServerTime.Clock is replaced, so time moves without
 * frames or waiting.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>Stamps, daily packs and free coins.</summary>
public sealed class CalendarTests : StateTest
{
    /// <summary>
    /// Kinds of entries: 1 and 2 are stamps of the month, 3 and 4 stamps of events, 5 and 6 packs. An apostrophe marks a received one.
    /// </summary>
    [Theory]
    [InlineData("1' 3", 1, 0, true)]
    [InlineData("3' 3 1", 2, 2, true)]
    [InlineData("2 4 1", 1, 2, true)]
    [InlineData("2' 5 6", -1, 0, false)]
    [InlineData("", -1, -1, false)]
    public void Event_calendars_come_before_the_months_and_only_the_first_of_a_kind_counts(string entries, int shown, int month, bool due)
    {
        // In "3' 3 1" the first event stamp is received, the second of that kind is ignored, and
        // so the month's stamp at 2 is shown. In "2 4 1" the event at 1 is shown, and the month is
        // 2 because kind 1 goes before kind 2.
        rs_check_attendance list = new();
        foreach (string entry in entries.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            list.type.Add(entry[0] - '0');
            list.received.Add(entry.EndsWith('\'') ? 1 : 0);
            list.count.Add(4);
            list.beginDate.Add(0);
            list.endDate.Add(86400);
        }

        Hear(list);
        LoginBonusCheckData bonus = State.LoginBonusData;
        Assert.Equal((shown, month, due), (bonus.IndexOfType, bonus.IndexOfTypeForceMonth, bonus.Verify));
        // Places just past the end and before the start give neutral values instead of an
        // exception.
        Assert.Equal((LoginBonusType.NONE, -1), (bonus.GetType(list.type.Count), bonus.GetReceivedCount(-1)));
        // These four requests follow the list in this order, even if the list is empty.
        Assert.Equal(
        [
            nameof(rq_confirm_daily_rank_reward), nameof(rq_rb_confirm_weekresult),
            nameof(rq_champ_confirm_weekresult), nameof(rq_gd_confirm_stage_result),
        ],
            Asked());
    }

    [Fact]
    public void Countdowns_go_on_while_the_game_stands_still()
    {
        // The clock reads this variable at each call, so a new value moves the server's time at
        // once.
        DateTime now = new(2030, 1, 1);
        ServerTime.Clock = () => now;
        Assert.False(State.FreeMoneyReady);
        Hear(new rs_time_event { result = 1, remainTime = 3 }, new rs_update_timer { type = 1, time = 3600 });
        now = now.AddSeconds(2.9);
        // Remaining time is rounded up: 0.1 seconds show as 1, and 3597.1 as 3598. So the coins
        // aren't ready while a fraction is left.
        Assert.Equal((false, 1, 3598), (State.FreeMoneyReady, State.clientFreeCoinTime, State.clientRankTime));
        now = now.AddSeconds(1);
        Assert.True(State.FreeMoneyReady);
        // The same answer again starts both countdowns afresh, even though the first has run out.
        Hear(new rs_time_event { result = 1, remainTime = 3 }, new rs_update_timer { type = 1, time = 3600 });
        Assert.Equal((false, 3, 3600), (State.FreeMoneyReady, State.clientFreeCoinTime, State.clientRankTime));
        Hear(new rs_time_event());
        Assert.True(State.FreeMoneyReady);
    }

    [Fact]
    public void A_bought_pack_counts_its_days()
    {
        ServerTime.Clock = static () => new DateTime(2030, 1, 1);
        // Three days and five seconds must count as 3 days; the five seconds don't begin a fourth.
        long end = ServerTime.CurrentTime + 3 * 86400 + 5;
        Hear(new rs_check_attendance { type = [5], received = [1], count = [0], beginDate = [0], endDate = [end] });
        Assert.Equal(new DailyPack(1, 3), CashPurchasePopupModel.Instant.Pack);
        Assert.Equal(DailyPack.None, CoinPurchasePopupModel.Instant.Pack);
    }
}
