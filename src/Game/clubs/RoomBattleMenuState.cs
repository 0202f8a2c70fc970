namespace Felthaven.Game.Clubs;

/// <summary>The menu that has asked about a room.</summary>
public enum RoomBattleMenuState
{
    RANKPOPUP,
    REWARDMENU,
}
