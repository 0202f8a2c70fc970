namespace Felthaven.Game.News.Events;

/// <summary>What there is more of at present.</summary>
public sealed class EventBoostFullPopupModel : MenuModel<EventBoostFullPopupModel>
{
    const int Boost = 3;

    public IReadOnlyList<EventBoost> EventBoosts { get; private set; } = [];

    public void Set(rs_login_event_data message) => EventBoosts =
    [
        .. Enumerable.Range(0, message.types.Count)
            .Where(i => message.types[i] == Boost)
            .Select(i => new EventBoost(message.param1[i], message.titles[i], ServerTime.GetDate(message.beginDate[i]), ServerTime.GetDate(message.endDate[i]))),
    ];
}
