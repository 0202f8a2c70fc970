/*
 * Opens information pages, event pages and notices in one of two ways. Those that need no server
 * go through LobbyPlaces.Open, which shows them over a home screen with made-up data. The others
 * are marked HasServer and go through Arrival, with commands that create the events or levels they
 * show. A place without a closing action relies on the login itself to open its pages.
 */
namespace Felthaven.Game.Places;

/// <summary>Leagues, the guide, events, and notices about cues.</summary>
static class NewsPlaces
{
    [Place("league-info", "the leagues, their rules and their prizes")]
    public static SceneObject Leagues() => LobbyPlaces.Open(ReferenceManager.ShowLeagueInformationPopup);

    [Place("league-info-benefits", "the benefits of each league")]
    public static SceneObject LeagueBenefits() => LobbyPlaces.Open(ReferenceManager.ShowLeagueRewardPopup);

    [Place("guide", "the guide's list of topics")]
    public static SceneObject Guide() => LobbyPlaces.Open(ReferenceManager.ShowGuideMenuPopup);

    /// <summary>
    /// Unlike the list of topics above, the pages take the way through a server and a login.
    /// </summary>
    [Place("guide-page", "the guide's pages", HasServer = true)]
    public static SceneObject GuidePage() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuidePagePopup });

    [Place("guide-reward", "the guide, open at the page that brings the next reward", HasServer = true)]
    public static SceneObject GuideReward() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuideRewardPagePopup });

    /// <summary>
    /// Sets no action on purpose: the pages come up after the login, and a menu opened here would
    /// get in their way.
    /// </summary>
    [Place("event-pages", "the pages about events that open after the login", HasServer = true)]
    public static SceneObject EventPages() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands =
        [
            "level mika 5",
            "eventpage 3 The harbour cup begins on Sunday. Bring a friend!",
            "eventlink 5 https://example.org/cup event_race.jpg",
        ],
    });

    /// <summary>
    /// Here too the login opens the pages. The commands raise the level, set up a race and ask for
    /// the whole week's events, so that there is a page for each.
    /// </summary>
    [Place("event-week", "the pages about every event of the week, opened after the login", HasServer = true)]
    public static SceneObject EventWeek() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["level mika 10", "race 4102 4201 2", "wholeweek"] });

    /// <summary>
    /// Needs its own action, since no button leads to this menu. The commands create events of
    /// different kinds, so that the sorting has something to sort.
    /// </summary>
    [Place("event-kinds", "all events, sorted by kind; no menu of the game leads here", HasServer = true)]
    public static SceneObject EventKinds() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands =
        [
            "openstore on",
            "eventpage 3 The harbour cup begins on Sunday. Bring a friend!",
            "eventlink 5 https://example.org/cup event_race.jpg",
            "eventboost 2 1 50%",
        ],
        Then = ReferenceManager.ShowEventPopup,
    });

    /// <summary>
    /// The store is opened by command before the menu, which shows packages for real money.
    /// </summary>
    [Place("event-offer", "packages for real money, and the deals of the day", HasServer = true)]
    public static SceneObject EventOffer() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["openstore on"], Then = ReferenceManager.ShowEventPurchasePopup });

    /// <summary>
    /// The raised level is what gives the notice something to announce, so the command and the
    /// pop-up belong together.
    /// </summary>
    [Place("notice", "a notice that a new level has unlocked cues", HasServer = true)]
    public static SceneObject Notice() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["level all 30"], Then = ReferenceManager.ShowNoticeNewCuePopup });

    [Place("notice-trial", "an offer to try a better cue for free", HasServer = true)]
    public static SceneObject TrialNotice() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ShowTrial });

    /// <summary>
    /// Asks the model first whether there is a cue to try. If there is none, nothing opens and the
    /// player just stays in the lobby.
    /// </summary>
    static void ShowTrial()
    {
        if (NoticeNewCuePopupModel.CheckNoticeTrialCue()) ReferenceManager.ShowNoticeTrialCuePopup();
    }
}
