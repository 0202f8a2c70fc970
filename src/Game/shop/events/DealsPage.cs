/*
 * Puts a title above one card for each deal that has a shop row.
 */
namespace Felthaven.Game.Shop.Events;

/// <summary>The two deals of the day.</summary>
sealed class DealsPage : Widget
{
    /// <summary>
    /// Deals without a row are dropped before places are counted, so a single remaining deal stands
    /// on the left, whichever it was.
    /// </summary>
    public DealsPage(DailyDealData[] deals)
    {
        Size = (PageTable.Wide, PageTable.High);
        Children =
        [
            new Label("", TextStyles.Title) { Key = Say.TwoDealsADay, At = new(0f, 194f) },
            .. deals.Where(static deal => deal.shopData != null)
                .Select(static (deal, place) => new DealCard(deal) { At = new(place == 0 ? -245f : 245f, -30f) }),
        ];
    }

    protected override void Paint(Canvas canvas) { }
}
