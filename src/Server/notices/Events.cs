using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Rooms;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Notices;

/// <summary>Events that last some days: pages, offers and boosts. The lobby shows them after a login.</summary>
sealed class Events : TransientEntity
{
    const int Page = 1, Package = 2, Bonus = 3, PageWithLink = 5;

    public List<Event> All { get; set; } = [];

    public bool HasWeekly { get; set; } = true;

    [Command("shows everybody a page after the login: a text, or the link of a picture")]
    public static void EventPage(RequestContext context, int days, string text) => Begin(context, days, new(Page, "News", text));

    [Command("after the login, shows everybody a page that leads to an address on the web")]
    public static void EventLink(RequestContext context, int days, string address, string text) =>
        Begin(context, days, new(PageWithLink, address, text));

    [Command("offers a row of the shop after the login")]
    public static void EventOffer(RequestContext context, int days, int shopRow, string text) =>
        Begin(context, days, new(Package, "Offer", text, Param2: context.Row<BS_SHOPTABLE>(shopRow).index));

    [Command("announces more of something, but gives nothing; KIND is 1 gold, 2 PvP coins or 3 chips")]
    public static void EventBoost(RequestContext context, int days, int kind, string amount) =>
        Begin(context, days, new(Bonus, amount, "", Param1: kind));

    [Command("shows today the events of all days of the week")]
    public static void WholeWeek(RequestContext context)
    {
        DateTime today = context.Today;
        context.Get<Events>().All.AddRange(context.Data.WeeklyEvents.Select(one => PartOf(context, one, today, today.AddDays(1))));
        context.ForOnlinePlayers(Send);
    }

    [Command("ends all events; the weekly ones return when the server starts again")]
    public static void NoEvents(RequestContext context)
    {
        Events events = context.Get<Events>();
        events.All.Clear();
        events.HasWeekly = false;
        context.ForOnlinePlayers(Send);
    }

    /// <summary>Sends all current events. The client waits for both messages, even if one is empty.</summary>
    public static void Send(Player player)
    {
        RequestContext context = player.Context;
        Events events = context.Get<Events>();
        IEnumerable<Event> weekly = events.HasWeekly
            ? context.Data.WeeklyEvents.Select(one => TodaysPart(context, one)).OfType<Event>()
            : [];
        List<Event> running =
        [
            .. events.All.Where(one => one.Ends > context.Seconds).Concat(weekly)
                .Select(one => one.LeadsTo == "" ? one : WithRoom(player, one)).OfType<Event>(),
        ];
        List<Event> pages = [.. running.Where(static one => one.Type != PageWithLink), .. SpecialOffers.PackagesFor(player)];
        List<Event> links = running.FindAll(static one => one.Type == PageWithLink);
        player.Send(new rs_login_event_data
        {
            types = [.. pages.Select(static one => one.Type)],
            titles = [.. pages.Select(static one => one.Title)],
            msgs = [.. pages.Select(static one => one.Text)],
            param1 = [.. pages.Select(static one => one.Param1)],
            param2 = [.. pages.Select(static one => one.Param2)],
            beginDate = [.. pages.Select(static one => one.Begins)],
            endDate = [.. pages.Select(static one => one.Ends)],
            remainTime = [.. pages.Select(one => Rest(context, one))],
        });
        player.Send(new rs_redirect_event
        {
            types = [.. links.Select(static one => one.Type)],
            imgUrl = [.. links.Select(static one => one.Text)],
            linkUrl = [.. links.Select(static one => one.Title)],
            param1 = [.. links.Select(static _ => 0)],
            param2 = [.. links.Select(static _ => 0)],
            beginDate = [.. links.Select(static one => one.Begins)],
            endDate = [.. links.Select(static one => one.Ends)],
            remainTime = [.. links.Select(one => Rest(context, one))],
        });
    }

    /// <summary>Adds the room in which the announced race or cup is on; null if the player can't enter any now.</summary>
    static Event? WithRoom(Player player, Event page)
    {
        rs_stage_event_data rooms = player.Context.Get<RoomEvents>().All;
        // The picture about races shows 9-ball, whose race comes after the one at carom.
        int place = rooms.eventIndex.FindLastIndex(number =>
            player.Context.Row<BS_GAMETABLE>(number) is var room
            && (page.LeadsTo == WeeklyEvent.Cup ? room.IsCup : room.IsRace) && player.Purse.Level >= room.game_RoomEntranceLv);
        return place < 0 ? null : page with { Param2 = rooms.stageIndex[place] };
    }

    static long Rest(RequestContext context, Event one) => one.GoesOn ? 0 : one.Ends - context.Seconds;

    /// <summary>The weekly event if it is on today, otherwise null.</summary>
    static Event? TodaysPart(RequestContext context, WeeklyEvent weekly)
    {
        DateTime today = context.Today;
        if (weekly.DaysAt(today) is not var (since, length)) return null;
        DateTime begins = today.AddDays(-since);
        return PartOf(context, weekly, begins, begins.AddDays(length));
    }

    static Event PartOf(RequestContext context, WeeklyEvent weekly, DateTime begins, DateTime ends)
    {
        string shown = Shown(context, weekly.Text);
        return weekly.Kind switch
        {
            WeeklyEvent.Page => PageOf(weekly.Title, shown, begins, ends) with { GoesOn = true, LeadsTo = weekly.Address },
            WeeklyEvent.Link => LinkOf(weekly.Address, shown, begins, ends) with { GoesOn = true },
            _ => BoostOf(WeeklyEvent.Boosts.IndexOf(weekly.Kind) + 1, weekly.Title, begins, ends),
        };
    }

    /// <summary>An offer has no title here: the client names it in the player's language.</summary>
    public static Event PackageOf(Offer offer, string picture, DateTime begins, DateTime ends) =>
        new(Package, "", picture, offer.Serial, offer.Row.index, Timestamp.Of(begins), Timestamp.Of(ends));

    public static Event PageOf(string title, string text, DateTime begins, DateTime ends) =>
        new(Page, title, text, Begins: Timestamp.Of(begins), Ends: Timestamp.Of(ends));

    public static Event LinkOf(string address, string text, DateTime begins, DateTime ends) =>
        PageOf(address, text, begins, ends) with { Type = PageWithLink };

    public static Event BoostOf(int kind, string amount, DateTime begins, DateTime ends) =>
        PageOf(amount, "", begins, ends) with { Type = Bonus, Param1 = kind };

    /// <summary>Turns the file name of one of the game's own pictures into a link; any other text stays as it is.</summary>
    public static string Shown(RequestContext context, string text) =>
        text.EndsWith(".jpg", StringComparison.Ordinal) && !text.Contains('/', StringComparison.Ordinal) ? context.PictureLink(text) : text;

    static void Begin(RequestContext context, int days, Event one)
    {
        context.Get<Events>().All.Add(
            one with { Text = Shown(context, one.Text), Begins = context.Seconds, Ends = context.Seconds + (days * 86_400L) });
        context.ForOnlinePlayers(Send);
    }

    /// <param name="Type">The kind of event, as the client numbers them.</param>
    /// <param name="Title">For a page with a link, the address to which it leads.</param>
    /// <param name="Text">A text, or the link of a picture.</param>
    /// <param name="Param1">Kind of a boost, or number of an offer.</param>
    /// <param name="Param2">Row of the shop, for an offer. For a page about a race or cup, the room whose place that takes.</param>
    /// <param name="GoesOn">Whether what the page announces goes on after it, like the daily cup. No time left is shown then.</param>
    /// <param name="LeadsTo">The kind of room that a page announces, as <see cref="WeeklyEvent.Address"/> names it.</param>
    public sealed record Event(
        int Type, string Title, string Text, long Param1 = 0, int Param2 = 0,
        long Begins = 0, long Ends = 0, bool GoesOn = false, string LeadsTo = "");
}
