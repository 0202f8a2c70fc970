namespace Felthaven.Game.News.Events;

/// <summary>Receives the current events, which the server sends after each login.</summary>
sealed partial class EventAnswers : Answers
{
    [Hears]
    void Events(rs_login_event_data message)
    {
        EventPageFullPopupModel.Instant.Set(message);
        EventBoostFullPopupModel.Instant.Set(message);
    }

    [Hears] void Links(rs_redirect_event message) => EventPageFullPopupModel.Instant.Set(message);
}
