namespace Felthaven.Game.Clubs;

/// <summary>A trophy, and how often a club has won it.</summary>
public readonly record struct RoomTrophyData(BS_TROPHY table, int count)
{
    public string Picture => table.trophyFile + (count > 0 ? "_on" : "_off");
}
