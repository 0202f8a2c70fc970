namespace Felthaven.Game.Clubs;

/// <summary>
/// A room, the club that holds it, and how the player's own club stands there. A room that nobody holds belongs to the house.
/// </summary>
public sealed class RoomGuildData
{
    public const string House = "QuellmoorClub";

    public int roundID { get; init; }
    public int stageIndex { get; init; }

    /// <summary>0 for the house.</summary>
    public int guildSerial { get; init; }

    public int guildEmblem { get; init; } = 1;
    public int guildLocation { get; init; } = UIDefine.ClubDefaultFlag;
    public string guildName { get; init; } = House;

    /// <summary>0 or less if the club has no rank.</summary>
    public int myGuildRank { get; init; }

    /// <summary>The rank as a share of all ranked clubs, in tenths of a percent.</summary>
    public int myGuildRankRate { get; init; }
}
