/*
 * Opens the popups about leagues and the guide. Those that need no server go through LobbyPlaces;
 * the guide's pages go through Arrival, which gets the popup as its Then step.
 */
namespace Felthaven.Game.Places;

/// <summary>What the house has to say.</summary>
static class NewsPlaces
{
    [Place("league-info", "the leagues, how they work, and what they bring")]
    public static SceneObject Leagues() => LobbyPlaces.Open(ReferenceManager.ShowLeagueInformationPopup);

    [Place("league-info-benefits", "... opened where one looks for prizes")]
    public static SceneObject LeagueBenefits() => LobbyPlaces.Open(ReferenceManager.ShowLeagueRewardPopup);

    [Place("guide", "what can be read about the game")]
    public static SceneObject Guide() => LobbyPlaces.Open(ReferenceManager.ShowGuideMenuPopup);

    /// <summary>
    /// The method is handed over, not called, so the popup opens when Arrival runs Then and not
    /// while the place is built.
    /// </summary>
    [Place("guide-page", "... its pages", HasServer = true)]
    public static SceneObject GuidePage() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuidePagePopup });

    [Place("guide-reward", "... the page that brings the next reward", HasServer = true)]
    public static SceneObject GuideReward() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowGuideRewardPagePopup });
}
