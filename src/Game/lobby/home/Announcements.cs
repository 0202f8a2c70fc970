namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// Shows the server's announcements as banners, one after the other, and repeats all of them several times after long pauses. The next
/// lobby goes on where this one ends.
/// </summary>
sealed partial class Announcements : Component
{
    static NetData State => NetData.Instant;

    protected override void OnStart()
    {
        Listen();
        if (State.queuedGlobalAnnounceDataExists) ShowNext();
    }

    protected override void OnDestroyed() => StopListening();

    [Hears] void OnAnnouncements(rs_announce_data message) => ShowNext();

    [Hears(nameof(ReferenceManager.IterateAnnouncementQueue))]
    void ShowNext()
    {
        // New announcements must not begin a second round beside the running one.
        CancelCall(ShowNext);
        List<string> texts = State.queuedGlobalAnnounceDataTexts;
        if (texts.Count == 0) return;
        if (State.queuedAnnouncePlayedMessagesCount < texts.Count)
        {
            PopupManager.Instant.AddAnnouncementMsg(texts[State.queuedAnnouncePlayedMessagesCount++]);
            CallLater(ShowNext, UIDefine.AnnouncementDisplayDelay);
        }
        else if (State.queuedAnnounceTotalPlayCount < UIDefine.AnnouncementDisplayCount)
        {
            State.queuedAnnounceTotalPlayCount++;
            State.queuedAnnouncePlayedMessagesCount = 0;
            State.announcementTimerStart = true;
        }
        else
        {
            State.queuedGlobalAnnounceDataExists = false;
        }
    }
}
