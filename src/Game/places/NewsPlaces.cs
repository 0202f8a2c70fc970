namespace Felthaven.Game.Places;

/// <summary>What the house has to say.</summary>
static class NewsPlaces
{
    [Place("league-info", "the leagues, how they work, and what they bring")]
    public static SceneObject Leagues() => LobbyPlaces.Open(ReferenceManager.ShowLeagueInformationPopup);

    [Place("league-info-benefits", "... opened where one looks for prizes")]
    public static SceneObject LeagueBenefits() => LobbyPlaces.Open(ReferenceManager.ShowLeagueRewardPopup);
}
