namespace Felthaven.Game.Places;

/// <summary>Leagues, the guide, events, and notices about cues.</summary>
static class NewsPlaces
{
    [Place("league-info", "the leagues, how they work, and what they bring")]
    public static SceneObject Leagues() => LobbyPlaces.Open(ReferenceManager.ShowLeagueInformationPopup);

    [Place("league-info-benefits", "... opened where one looks for prizes")]
    public static SceneObject LeagueBenefits() => LobbyPlaces.Open(ReferenceManager.ShowLeagueRewardPopup);

    [Place("guide", "what can be read about the game")]
    public static SceneObject Guide() => LobbyPlaces.Open(ReferenceManager.ShowGuideMenuPopup);

    [Place("guide-page", "... its pages", HasServer = true)]
    public static SceneObject GuidePage() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuidePagePopup });

    [Place("guide-reward", "... the page that brings the next reward", HasServer = true)]
    public static SceneObject GuideReward() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuideRewardPagePopup });

    [Place("event-pages", "what is on, as it greets a player", HasServer = true)]
    public static SceneObject EventPages() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = ["level mika 5", "eventpage 3 The harbour cup begins on Sunday. Bring a friend!", "eventlink 5 https://example.org/cup event_race.jpg"],
    });

    [Place("event-week", "... what the house tells on its days of the week", HasServer = true)]
    public static SceneObject EventWeek() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["level mika 5", "wholeweek"] });

    [Place("event-kinds", "all that is on, by its kind; the game itself has no door to it", HasServer = true)]
    public static SceneObject EventKinds() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = ["openstore on", "eventpage 3 The harbour cup begins on Sunday. Bring a friend!", "eventlink 5 https://example.org/cup event_race.jpg", "eventboost 2 1 50%"],
        Then = ReferenceManager.ShowEventPopup,
    });

    [Place("event-offer", "packages for real money, and the deals of the day", HasServer = true)]
    public static SceneObject EventOffer() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["openstore on"], Then = ReferenceManager.ShowEventPurchasePopup });

    [Place("notice", "a new level has opened cues", HasServer = true)]
    public static SceneObject Notice() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["level all 30"], Then = ReferenceManager.ShowNoticeNewCuePopup });

    [Place("notice-trial", "a better cue can be tried for nothing", HasServer = true)]
    public static SceneObject TrialNotice() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ShowTrial });

    static void ShowTrial()
    {
        if (NoticeNewCuePopupModel.CheckNoticeTrialCue()) ReferenceManager.ShowNoticeTrialCuePopup();
    }
}
