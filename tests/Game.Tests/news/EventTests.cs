/*
 * Feeds event messages straight into the session's event object and then checks the page model,
 * the pop-ups and the buttons that result. Each test starts on the home screen, which the
 * constructor opens, and acts through the one hand created there. SendEvents builds the login
 * message from short tuples, and pop-ups are then opened through ReferenceManager. Tests must send
 * their events before they open a pop-up, since its pages and categories come from what was sent.
 */
using Felthaven.Game.News.Events;
using Felthaven.Game.News.Events.Categories;
using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Tests.News;

/// <summary>Events and offers, which the server announces after a login.</summary>
public sealed class EventTests : GameTest
{
    /// <summary>
    /// A message text that begins like these becomes the URL of its page, while a plain sentence
    /// leaves the URL empty.
    /// </summary>
    const string First = "http://127.0.0.1:1/first.jpg", Second = "http://127.0.0.1:1/second.jpg";

    readonly Hand hand;

    /// <summary>
    /// xUnit creates a new instance for every test, so each one begins on a freshly opened home
    /// screen that has had 1.5 seconds to settle.
    /// </summary>
    public EventTests()
    {
        OpenPlace("home");
        hand = new Hand();
        hand.Run(1.5);
    }

    static EventPageFullPopupModel Pages => EventPageFullPopupModel.Instant;

    /// <summary>
    /// Type name of the pop-up opened last, or an empty string when none is open, so that a
    /// comparison fails plainly instead of throwing.
    /// </summary>
    static string Foremost => BackButtonManager.Instant.ActivePopups.LastOrDefault()?.GetType().Name ?? "";

    [Fact]
    public void Pages_with_links_come_first_the_newest_before_the_others()
    {
        SendEvents((1, First, 0), (1, "The harbour cup begins", 0));
        NetworkSession.Instant.NetworkEvent.Call_rs_redirect_event(new rs_redirect_event
        {
            types = [5, 5],
            imgUrl = ["R0.jpg", "R1.jpg"],
            linkUrl = ["a", "b"],
            param1 = [0, 0],
            param2 = [0, 0],
            beginDate = [0, 0],
            endDate = [0, 0],
            remainTime = [60, 60],
        });
        // The two linked pages were sent last, as R0 and R1, yet they lead, with R1 before R0. The
        // login events follow in the order they were sent, and the one with plain text has no URL.
        Assert.Equal(["R1.jpg", "R0.jpg", First, ""], Pages.EventPages.Select(static page => page.URL));
    }

    [Fact]
    public void An_event_page_that_was_hidden_for_today_is_shown_again_tomorrow()
    {
        SendEvents((1, First, 0), (1, Second, 0));
        ReferenceManager.ShowMultiEventPagePopup();
        hand.Press("Not today");
        // The button hides the page that was showing and leaves the second one alone.
        Assert.Equal([true, false], Pages.EventPages.Select(static page => page.DoNotShow));
        hand.Run(1);
        Assert.Null(hand.Find("Not today"));
        // Yesterday and tomorrow are both tried, so a stored day hides the page on that very day
        // and not before or after it.
        foreach (int days in new[] { -1, 1 })
        {
            DateTime other = Clock.Wall.DateTime.AddDays(days);
            // The day is kept under the page's URL plus "date", as month times 100 plus day: 7
            // March is 307.
            PrefsX.SetInt(First + "date", other.Month * 100 + other.Day);
            Assert.False(Pages.EventPages[0].DoNotShow);
        }
    }

    [Fact]
    public void Pages_can_be_turned_after_their_events_have_ended()
    {
        SendEvents((1, First, 0), (1, Second, 0));
        ReferenceManager.ShowMultiEventPagePopup();
        hand.Run(0.5);
        // An empty message takes the events away while their pop-up is still open, so the presses
        // below work on pages whose events are gone.
        SendEvents();
        hand.Press("Next page");
        hand.Run(1);
        hand.Press("Not today");
        hand.Run(1);
        Assert.Empty(Errors);
    }

    /// <param name="isAtSlotMachines">Whether the page is opened from the banner above the slot machines.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_page_about_a_race_leads_to_its_room(bool isAtSlotMachines)
    {
        const int BarberShop = 4102;
        SendEvents((1, First, BarberShop));
        if (isAtSlotMachines) MainLobbyController.LeaveFor(ReferenceManager.ShowSlotMachineMenu);
        hand.Run(1);
        ReferenceManager.ShowSingleEventPagePopup();
        hand.Run(0.5);
        hand.Press("Play");
        hand.Until("the rooms are there", () => hand.Find($"Room {BarberShop}") != null, 3);
        hand.Run(1);
        // The room's middle lies within one unit of the scene's middle, so the list has moved to
        // this room and doesn't merely contain it.
        Assert.Equal(0f, hand.Find($"Room {BarberShop}")!.Object.ToScenePoint(Vector3.Zero).X, 1f);
    }

    [Fact]
    public void Kinds_of_events_have_a_button_each_and_the_first_one_is_open()
    {
        SendEvents((1, "The harbour cup begins", 0), (2, "Two for one", 170001), (2, "Three for one", 170002));
        Assert.Equal(4, EventPopupModel.Instant.TotalCount);
        ReferenceManager.ShowEventPopup();
        hand.Run(1);
        // Of the five possible buttons number 2 is missing, because no event of its kind exists.
        Assert.Equal([true, true, false, true, true], Enumerable.Range(0, 5).Select(kind => hand.Find($"Category {kind}") != null));
        hand.Press("Event 0");
        hand.Run(0.5);
        Assert.Equal("EventPageFullPopupController", Foremost);
        hand.Hit(Key.Escape);
        hand.Run(0.5);

        // This category holds the two packs. "Package 1" counts from zero and so opens the second,
        // row 170002.
        hand.Press("Category 1");
        hand.Run(0.5);
        hand.Press("Package 1");
        // The purchase of the other pack, and then that of the pack that is shown.
        foreach (int row in new[] { 170001, 170002 })
            NetworkSession.Instant.NetworkEvent.Call_rs_purchase_item(new rs_purchase_item { shopIndex = row });
        hand.Run(0.2);
        // The purchase of row 170001 arrives while the other pack is shown and must not mark
        // anything. The purchase of 170002 marks the shown pack and takes its buy button away.
        Assert.Equal([false, true], EventPurchaseFullPopupModel.Instant.EventPurchasePacks.Select(static pack => pack.Purchased));
        Assert.Null(hand.Find("Buy package"));

        hand.Press("Category 4");
        hand.Run(1);
        // This button leads out of the events, so neither the event list nor one of its pages may
        // remain in front.
        Assert.DoesNotContain("Event", Foremost, StringComparison.Ordinal);
    }

    /// <summary>
    /// Turns each tuple into one entry of the message's parallel lists, which must all have the
    /// same length. ShopRow travels in param2 and serves as a race's room or a pack's shop row,
    /// depending on the type. Every event has 3600 seconds left; without arguments all lists are
    /// empty.
    /// </summary>
    static void SendEvents(params (int Type, string Text, int ShopRow)[] events) =>
        NetworkSession.Instant.NetworkEvent.Call_rs_login_event_data(new rs_login_event_data
        {
            types = [.. events.Select(static one => one.Type)],
            titles = [.. events.Select(static _ => "")],
            msgs = [.. events.Select(static one => one.Text)],
            param1 = [.. events.Select(static _ => 0L)],
            param2 = [.. events.Select(static one => one.ShopRow)],
            beginDate = [.. events.Select(static _ => 0L)],
            endDate = [.. events.Select(static _ => 0L)],
            remainTime = [.. events.Select(static _ => 3600L)],
        });
}
