namespace Felthaven.Game.Rooms;

/// <summary>Where the player goes from the rooms.</summary>
public enum ExitType
{
    MainLobby,
    MatchingMenu,
}
