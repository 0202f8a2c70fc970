// Dormant until clubs can rise to a higher league; so far only players have leagues.
namespace Felthaven.Game.Dormant;

/// <summary>Limits and pictures for the battles of a league of clubs.</summary>
public static class ClubLeagues
{
    public const int ClubLeagueRoomIndex = 10000;
    public const int MaxClubLeagueJoinMember = 10;

    // Seconds before the battle may be asked for again, while it runs and while it is prepared
    public const float ClubLeagueUpdateLimit = 5;
    public const float ClubLeagueReadyUpdateLimit = 60;

    public const string ClubLeagueFailSpritePrefix = "battleresult_top";
    public const string ClubLeagueNextLeagueSpritePrefix = "nextbattle_Top";
}
