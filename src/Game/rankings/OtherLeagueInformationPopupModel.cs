namespace Felthaven.Game.Rankings;

/// <summary>Holds the ranking that the pop-up explains.</summary>
public sealed class OtherLeagueInformationPopupModel : MenuModel<OtherLeagueInformationPopupModel>
{
    public RankType Ranking { get; set; } = RankType.FRIEND;

    /// <summary>Text key of the ranking's name; the explaining sentences have the keys after it.</summary>
    public int StartIndex => Ranking switch
    {
        RankType.FRIEND => 11200200,
        RankType.AREA => 11200300,
        _ => 11200400,
    };
}
