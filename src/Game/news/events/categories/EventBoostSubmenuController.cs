/*
 * Fills a scrolling list with one row for each boost that the model holds when InitData runs.
 * NewRow reads the texts once, so the remaining time in a row stands still until InitData builds
 * the rows again.
 */
namespace Felthaven.Game.News.Events.Categories;

/// <summary>Lists the events in which everybody gets more of something: of what, how much, and for how long.</summary>
sealed class EventBoostSubmenuController : Controller
{
    const int RowWide = 816, RowHigh = 96;

    readonly Grid rows = new(RowWide, RowHigh + 14f, perLine: 1) { Pivot = Pivot.Top, At = new(0f, 188f) };
    readonly ScrollArea area = new(EventPopupController.Wide, EventPopupController.High)
    {
        View = { Margin = new(20f, 16f) },
        Panel = { Softness = new(0f, 12f) },
    };

    public EventBoostSubmenuController()
    {
        On = false;
        area.Children = [rows];
        Children = [area];
    }

    protected override void InitData()
    {
        rows.Fill(EventBoostFullPopupModel.Instant.EventBoosts, NewRow);
        // The area is kept between fillings, so without this the new rows could appear scrolled to
        // where the player left the old ones.
        area.View.ToStart();
    }

    static SceneObject NewRow(EventBoost boost) => new InkPlane(RowWide, RowHigh)
    {
        Name = boost.Name,
        Children =
        [
            new Sprite(boost.Sprite, 64, 64) { At = new(-352f, 2f) },
            new Label(boost.Name, TextStyles.Item) { Pivot = Pivot.Left, At = new(-300f, 18f) },
            new Label(boost.Time, TextStyles.Detail) { Pivot = Pivot.Left, At = new(-300f, -16f) },
            new Label(boost.Title, TextStyles.Title) { Pivot = Pivot.Right, At = new(376f, 2f) },
        ],
    };
}
