namespace Felthaven.Core.Data.Records;

/// <summary>Rules and prizes of one round of a club race. The index is the number of clubs that are left.</summary>
[Table("ClubLeagueInfo")]
public partial class BS_CLUB_LEAGUE : BS_BASE_DATA
{
    public int RewardPoint { get; init; }
    public int GachaIndex { get; init; }
    public int GachaCount { get; init; }
    public ClubLeague_Rule1 GameRule1 { get; init; }
    public ClubLeague_Rule2 GameRule2 { get; init; }
    public int TargetScore { get; init; }
    public int GameTime { get; init; }
    public string RoomTable { get; init; } = "";
}
