namespace Felthaven.Game.Clubs;

/// <summary>A club as the room battle shows it.</summary>
public sealed class RoomBattleClubData
{
    /// <summary>The room for which the club is shown; 0 for none.</summary>
    public int stageIndex { get; init; }

    /// <summary>0 for no club.</summary>
    public int guildSerial { get; init; }

    public string guildName { get; init; } = "";
    public string guildDesc { get; init; } = "";
    public int guildLevel { get; init; }
    public int memberCount { get; init; }
    public int memberMaxCount { get; init; }
    public int guildEmblem { get; init; }
    public int guildLocation { get; init; }
    public long leaderSerial { get; init; }

    /// <summary>In a room's ranking only for that room, otherwise overall.</summary>
    public int totalScore { get; init; }

    /// <inheritdoc cref="totalScore"/>
    public int totalRank { get; init; }

    /// <summary>The rank as a share of all ranked clubs, in tenths of a percent. Only set in a room's ranking.</summary>
    public int totalRankRate { get; init; }

    public bool isAutoJoin { get; init; }
    public bool isMyClub { get; init; }

    public ClubTrophies Trophies { get; init; } = ClubTrophies.None;

    /// <summary>Takes over a club from another menu, which isn't shown for any room.</summary>
    public static RoomBattleClubData From(ClubData club) => new()
    {
        guildSerial = club.GuildSerial,
        guildName = club.Name,
        guildDesc = club.Description,
        guildLevel = club.Level,
        memberCount = club.MemberCount,
        memberMaxCount = club.MaxMemberCount,
        guildEmblem = club.Emblem,
        guildLocation = club.Location,
        leaderSerial = club.LeaderSerial,
        totalScore = club.TotalScore,
        totalRank = club.TotalRank,
        isAutoJoin = club.IsAutoJoin,
        Trophies = club.Trophies,
    };
}
