namespace Felthaven.Game.Clubs.Finding;

/// <summary>Lists of clubs, as the server numbers them.</summary>
enum ClubDataType
{
    TotalScore,
    Invited,
    Recommended,
    Searched,
}
