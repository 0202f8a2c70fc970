/*
 * Checks what the server tells players about events, the cup, races and rare draws. Pages arrive
 * in rs_login_event_data, the list of open rooms in rs_stage_event_data, and news of draws in
 * rs_send_chat. What is shown depends on the server's clock, so the tests skip hours to reach an
 * evening or another day. Where messages are counted in a loop, Heard is cleared at each step so
 * that older ones don't count again.
 */
namespace Felthaven.Server.Tests.Notices;

public class EventTests : ServerTest
{
    [Fact]
    public void Events_are_announced_at_once_and_after_each_login_until_they_end()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Heard.Clear();
        // The number after the command is how many days the event lasts. After the 25 hours below,
        // the page for 1 day is gone and the offer for 5 days is left.
        Server.RunCommand("eventpage 1 Come to the harbour cup!");
        Server.RunCommand("eventoffer 5 180001 A draw for half the price");
        Server.RunCommand("eventlink 5 https://example.org/cup Read more");
        anna.Listen();
        Assert.Equal([1, 2], anna.Heard.OfType<rs_login_event_data>().Last().types);
        // The link isn't among the types above, but comes in a message of its own.
        Assert.Equal("https://example.org/cup", Assert.Single(anna.Heard.OfType<rs_redirect_event>().Last().linkUrl));

        anna.Disconnect();
        SkipHours(25);
        anna = SignIn("Ben's computer");
        Assert.Equal([2], anna.Heard.OfType<rs_login_event_data>().Single().types);
        Server.RunCommand("noevents");
        anna.Listen();
        Assert.Empty(anna.Heard.OfType<rs_login_event_data>().Last().types);
    }

    /// <summary>The pages are listed from Monday to Sunday. With a countdown, the cup would seem to end tonight.</summary>
    [Theory]
    [InlineData(0, 10, "", "", "event_cup.jpg to 1112", "", "", "", "")]
    [InlineData(10, 10, "", "", "event_cup.jpg to 1112", "", "event_race.jpg to 4102", "event_race.jpg to 4102", "event_race.jpg to 4102")]
    [InlineData(10, 4, "", "", "", "", "", "", "")]
    public void The_cup_and_the_races_have_pages_without_a_countdown_for_players_who_can_enter_them(
        int hours, int level, params string[] pages)
    {
        // Races are listed ten hours after the start but not at the start, so the cases look at
        // the week from both hours.
        SkipHours(hours);
        List<string> week = [];
        for (int day = 1; day <= 7; day++)
        {
            TestGame game = SignIn($"Computer {day}");
            Server.RunCommand($"level {game.Serial} {level}");
            // The level is set after the first login, so a second one is needed to get the pages
            // that suit it.
            rs_login_event_data told = SignInAgain(game).Heard.OfType<rs_login_event_data>().Last();
            // Takes the file name after the last slash and adds the room: a link that ends in
            // /event_cup.jpg, with room 1112, becomes "event_cup.jpg to 1112". A day without pages
            // gives an empty text.
            week.Add(
                string.Join(' ', told.msgs.Zip(told.param2, static (link, room) => $"{link[(link.LastIndexOf('/') + 1)..]} to {room}")));
            Assert.All(told.remainTime, static rest => Assert.Equal(0, rest));
            SkipHours(24);
        }

        Assert.Equal(pages, week);
    }

    [Fact]
    public void Players_who_stay_online_see_the_pages_of_the_cup_and_the_races_come_and_go()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"level {anna.Serial} 10");
        anna.Ask(new rq_stage_event_list());
        List<string> changes = [""];
        for (int hour = 0; hour < 7 * 24; hour++)
        {
            SkipHours(1);
            // Without any request, the server would take the connection for lost.
            anna.Ask(new rq_mission_status());
            // An hour without news changes nothing, and neither does a list with the same pages as
            // before.
            if (anna.Heard.OfType<rs_login_event_data>().LastOrDefault() is not { } told) continue;
            string pages = string.Join(' ', told.msgs.Select(static link => link[(link.LastIndexOf('/') + 1)..]));
            if (pages != changes[^1]) changes.Add(pages);
        }

        const string Cup = "event_cup.jpg", Race = "event_race.jpg";
        // In one week the cup's page comes once and the race page three times, with a time without
        // pages after each.
        Assert.Equal(["", Cup, "", Race, "", Race, "", Race, ""], changes);
    }

    /// <summary>
    /// Counts the races without the cup, which is always in the list. Unasked, the server sends the list only when races begin or end.
    /// </summary>
    [Fact]
    public void Races_are_announced_when_they_begin_and_when_they_are_over()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_stage_event_list());
        List<int> told = [];
        // These 96 half hours are two days, and on each of them two races begin and end.
        for (int half = 0; half < 96; half++)
        {
            // After this login the client doesn't ask for the list.
            if (half == 40) anna = SignInAgain(anna);
            // Drops what came with the login above, so that just the lists sent unasked are
            // counted.
            anna.Heard.Clear();
            SkipHours(0.5);
            anna.Listen();
            told.AddRange(anna.Heard.OfType<rs_stage_event_data>().Select(static rooms => rooms.stageIndex.Count - 1));
        }

        Assert.Equal([2, 0, 2, 0], told);
    }

    /// <summary>Home screens show such news. The chat index is 9 for a character and 5 for a cue.</summary>
    [Fact]
    public void Players_who_draw_something_rare_are_named_and_so_are_bots_now_and_then()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"money {anna.Serial} diamond 20");
        // Settles the outcome of the next draw, so the test doesn't depend on chance.
        Server.RunCommand($"nextspin {anna.Serial} ultra");
        anna.Ask(new rq_run_slotmachine { machineIndex = 1 });
        PassSeconds(1);
        anna.Listen();
        rs_send_chat drawn = Assert.Single(anna.Heard.OfType<rs_send_chat>());
        Assert.Equal((9, 4), (drawn.chatIndex, drawn.intArgs[1]));

        anna.Ask(new rq_mission_status());
        List<rs_send_chat> others = [];
        // One day in half hours. The number of lines from bots isn't fixed, so the check below
        // allows a range.
        for (int half = 0; half < 48; half++)
        {
            anna.Heard.Clear();
            SkipHours(0.5);
            anna.Listen();
            others.AddRange(anna.Heard.OfType<rs_send_chat>());
        }

        Assert.InRange(others.Count, 10, 40);
        Assert.All(others, static line => Assert.Contains(line.chatIndex, new[] { 5, 9 }));
    }

    [Fact]
    public void Races_are_listed_in_the_evening_or_until_they_are_ended_and_the_cup_is_always_listed()
    {
        TestGame anna = SignIn("Anna's computer");
        Assert.Equal([1112], Races());
        SkipHours(10);
        anna = SignIn("Ben's computer");
        // Beside 4102, the evening race changes from day to day: 2103 here, 2104 on the next
        // evening and 2103 again on the third.
        Assert.Equal([2103, 4102, 1112], Races());
        SkipHours(24);
        anna = SignIn("Cleo's computer");
        Assert.Equal([2104, 4102, 1112], Races());
        // With 0 as the last number the running races end and the cup is left. With 3, room 1102
        // joins the list, and a day later the usual races are back.
        Server.RunCommand("race 1102 6101 0");
        anna.Listen();
        Assert.Equal([1112], Races());
        Server.RunCommand("race 1102 6101 3");
        anna.Listen();
        Assert.Equal([1102, 1112], Races());
        SkipHours(24);
        anna = SignIn("Dan's computer");
        Assert.Equal([2103, 4102, 1112], Races());

        // Asks through the client that the variable holds at the time of the call, so it follows
        // each new login.
        List<int> Races() => anna.Ask<rs_stage_event_data>(new rq_stage_event_list()).stageIndex;
    }
}
