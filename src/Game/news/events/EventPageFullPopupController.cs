using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.News.Events;

/// <summary>Shows pages about current events. After a login it opens once the day's gifts are collected.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/EventPageFullPopup")]
sealed partial class EventPageFullPopupController : FSPopupController
{
    const string NextPageKey = "selEventId";

    readonly PageTable table;
    readonly EndTime ends = new();
    readonly MenuButton more = new(Say.ReadMore, size: ButtonSize.Large) { Name = "More", Width = 248, At = new(404f, -272f) };
    readonly MenuButton play = new(Say.PlayNow, ButtonKind.Primary, ButtonSize.Large) { Name = "Play", Width = 248, At = new(404f, -272f) };
    readonly MenuButton notToday = new(Say.NotToday, size: ButtonSize.Small) { Name = "Not today", Width = 136 };

    /// <summary>The pages on the table.</summary>
    IReadOnlyList<EventPage> pages = [];

    /// <summary>Whether the first page for this visit to the lobby was already chosen.</summary>
    bool hasBegun;

    public EventPageFullPopupController()
    {
        table = new PageTable(Palette.NineBall) { Chosen = ShowPage, MarksWide = 220f };
        (more.Clicked, play.Clicked, notToday.Clicked) = (RedirectWebPage, GoToRoom, HideToday);
        Window =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground" },
            table, ends, notToday, more, play,
            new IconButton("icon_close") { Name = "Close", At = new(582f, 306f), Clicked = HideView },
        ];
    }

    static EventPageFullPopupModel Data => EventPageFullPopupModel.Instant;

    public override void Subscribe()
    {
        base.Subscribe();
        hasBegun = false;
    }

    protected override void AfterClose() => QueueManager.IterateAfterLoginQueue();

    [Hears(nameof(ReferenceManager.OpenMultiEventPagePopup))] void ShowMultiPage() => Show(hasBegun ? table.Page : NextPage());

    [Hears(nameof(ReferenceManager.OpenSingleEventPagePopup))] void ShowSinglePage() => Show(Data.CurrEventPageIndex);

    /// <summary>Chooses the first page to show: on each visit to the lobby the next one that the player hasn't hidden for today.</summary>
    int NextPage()
    {
        hasBegun = true;
        IReadOnlyList<EventPage> all = Data.EventPages;
        int next = PrefsX.GetInt(NextPageKey);
        int[] wanted = [.. Enumerable.Range(0, all.Count).Where(page => !all[page].DoNotShow)];
        int page = wanted.FirstOrDefault(page => page >= next, wanted.FirstOrDefault());
        PrefsX.SetInt(NextPageKey, (page + 1) % Math.Max(1, all.Count));
        return page;
    }

    void Show(int first)
    {
        if (Data.EventPages.Count == 0)
        {
            QueueManager.IterateAfterLoginQueue();
            return;
        }

        ShowView();
        Fill(first);
    }

    void Fill(int first)
    {
        pages = Data.EventPages;
        table.Fill([.. pages.Select(NewPage)], first);
        ShowPage(table.Page);
    }

    /// <summary>Called when an event may have begun or ended. If the page in front is still there, the player stays on it.</summary>
    [Hears]
    void OnEvents(rs_redirect_event message)
    {
        if (!IsActive) return;
        var now = Data.EventPages.Select(static page => page.Announced).ToList();
        if (now.Count == 0) HideView();
        else if (!now.SequenceEqual(pages.Select(static page => page.Announced)))
        {
            Fill(Math.Max(0, now.IndexOf(pages[table.Page].Announced)));
            Pointer.IgnorePresses();
        }
    }

    PicturePage NewPage(EventPage page) => new(Texts.Get(page.Title), Texts.Get(page.Message), page.URL == "" ? null : page.Texture)
    {
        KeepsWords = page.Title != "",
        Clicked = LeadsToWeb(page) ? RedirectWebPage : page.Room != 0 ? GoToRoom : null,
    };

    void ShowPage(int page)
    {
        ends.Ends = pages[page].EndsTime;
        ends.On = ends.Ends != 0;
        more.On = LeadsToWeb(pages[page]);
        play.On = pages[page].Room != 0;
        notToday.On = pages[page].URL != "" && !pages[page].DoNotShow;
        // Left of the balls that stand for the pages.
        notToday.At = new(pages.Count > 1 ? -216f : 0f, -272f);
    }

    void HideToday()
    {
        HiddenToday.Add(pages[table.Page].URL);
        HideView();
    }

    /// <summary>Opens the rooms once the player has seen all greetings that are still to come.</summary>
    void GoToRoom()
    {
        int room = pages[table.Page].Room;
        QueueManager.AddAfterLoginQueueStack(() =>
            MainLobbyController.LeaveFor(() => UIControllerManager.Find<RoomSelectionMenuController>()?.ShowRoom(room)));
        HideView();
    }

    /// <summary>Only addresses on the web are opened.</summary>
    static bool LeadsToWeb(EventPage page) => WebClient.IsWeb(page.linkURL, out _);

    void RedirectWebPage()
    {
        NetworkSession.Instant.On_rq_set_event(0);
        Stage.Links.Open(pages[table.Page].linkURL);
    }
}
