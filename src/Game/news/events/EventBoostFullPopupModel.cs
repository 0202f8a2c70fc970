/*
 * Turns the login message into boosts: its lists run in parallel, so one index reads a whole row,
 * rows of another type are skipped, and each message replaces the former list.
 */
namespace Felthaven.Game.News.Events;

/// <summary>The current events in which everybody gets more of something.</summary>
public sealed class EventBoostFullPopupModel : MenuModel<EventBoostFullPopupModel>
{
    const int Boost = 3;

    public IReadOnlyList<EventBoost> EventBoosts { get; private set; } = [];

    public void Set(rs_login_event_data message) => EventBoosts =
    [
        .. Enumerable.Range(0, message.types.Count)
            .Where(i => message.types[i] == Boost)
            .Select(i => new EventBoost(
                message.param1[i], message.titles[i], Timestamp.ToDate(message.beginDate[i]), Timestamp.ToDate(message.endDate[i]))),
    ];
}
