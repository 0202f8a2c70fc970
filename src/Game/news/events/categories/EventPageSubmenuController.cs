/*
 * Fills a scrolling grid with one card for each entry of EventPageFullPopupModel's page list, and
 * on a click passes that entry's place in the list to the pop-up for a single page, through the
 * model's shared index.
 */
namespace Felthaven.Game.News.Events.Categories;

/// <summary>A card for each event's page, which opens it.</summary>
sealed class EventPageSubmenuController : Controller
{
    const int PerLine = 2;

    /// <summary>
    /// Two cards of 404 + 16 take 840 of the area's 864.
    /// </summary>
    readonly Grid cards = new(EventPageCard.Wide + 16f, EventPageCard.High + 16f, PerLine) { Pivot = Pivot.Top, At = new(0f, 140f) };
    readonly ScrollArea area = new(EventPopupController.Wide, EventPopupController.High)
    {
        View = { Margin = new(20f, 16f) },
        Panel = { Softness = new(0f, 12f) },
    };

    public EventPageSubmenuController()
    {
        On = false;
        area.Children = [cards];
        Children = [area];
    }

    protected override void InitData()
    {
        cards.Fill(
            EventPageFullPopupModel.Instant.EventPages.Select(static (page, place) => (page, place)),
            static one => NewCard(one.page, one.place));
        area.View.ToStart();
    }

    static EventPageCard NewCard(EventPage page, int place) => new(page) { Name = $"Event {place}", Clicked = () => Open(place) };

    static void Open(int page)
    {
        // The index goes first, because the call below carries no argument to say which page was
        // clicked.
        EventPageFullPopupModel.Instant.CurrEventPageIndex = page;
        ReferenceManager.ShowSingleEventPagePopup();
    }
}
