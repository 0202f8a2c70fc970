namespace Felthaven.Game.State;

/// <summary>Rule and goal of a match in a champions' room.</summary>
public sealed class ChampionMatchInfo
{
    public BS_DATA.EGAME_ROOM_RULE1 gameRoomRule1 { get; set; }
    public int targetScore { get; set; }
}
