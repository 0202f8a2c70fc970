namespace Felthaven.Game.Rooms;

/// <summary>From where the player came to the rooms.</summary>
public enum EnterType
{
    MainLobby,
    MatchingMenu,
}
