/*
 * Reads the counts afresh from the other models at each call and keeps none itself, so
 * EventPopupController sees the state of that moment.
 */
using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.News.Events.Categories;

/// <summary>Counts the current events and offers of each kind.</summary>
public sealed class EventPopupModel : MenuModel<EventPopupModel>
{
    public int EventPageCount => EventPageFullPopupModel.Instant.EventPages.Count;

    public int EventPackageCount => EventPurchaseFullPopupModel.Instant.EventPurchasePacks.Count;

    public int EventBoostCount => EventBoostFullPopupModel.Instant.EventBoosts.Count;

    public int EventDailyPackageCount => PAM.Instant.isEnableMonthlyGoodsAndroid ? 1 : 0;

    /// <summary>
    /// Attendance isn't counted, so 0 can go with a visible attendance button.
    /// </summary>
    public int TotalCount => EventPageCount + EventPackageCount + EventBoostCount + EventDailyPackageCount;
}
