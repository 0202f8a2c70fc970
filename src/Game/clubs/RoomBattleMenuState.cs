namespace Felthaven.Game.Clubs;

/// <summary>Who has asked about a room.</summary>
public enum RoomBattleMenuState
{
    RANKPOPUP,
    REWARDMENU,
}
