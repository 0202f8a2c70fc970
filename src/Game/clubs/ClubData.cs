namespace Felthaven.Game.Clubs;

/// <summary>A club, the player's own or another.</summary>
public sealed class ClubData
{
    /// <summary>0 for no club.</summary>
    public int GuildSerial { get; init; }

    public string Name { get; init; } = "";
    public string Description { get; init; } = "";

    /// <summary>From the leader to the members.</summary>
    public string Notice { get; init; } = "";

    public int Level { get; init; }
    public int MemberCount { get; init; }
    public int MaxMemberCount { get; init; }
    public int Emblem { get; init; }

    /// <summary>Country.</summary>
    public int Location { get; init; } = UIDefine.ClubDefaultFlag;

    public long LeaderSerial { get; init; }
    public int TotalScore { get; init; }
    public int TotalRank { get; init; }

    /// <summary>Nobody has to agree to a new member.</summary>
    public bool IsAutoJoin { get; init; }

    /// <summary>How many members have given something: today and the day before.</summary>
    public int NewAttendanceCount { get; init; }

    /// <inheritdoc cref="NewAttendanceCount"/>
    public int OldAttendanceCount { get; init; }

    /// <summary>Trophies that it has won, and how often.</summary>
    public IReadOnlyList<(int Index, int Count)> Trophies { get; init; } = [];

    public static ClubData From(rs_guild_info message) => new()
    {
        GuildSerial = message.guildSerial,
        Name = message.guildName,
        Description = message.guildDesc,
        Notice = message.guildNotice,
        Level = message.guildLevel,
        MemberCount = message.memberCount,
        MaxMemberCount = message.maxMemberCount,
        Emblem = message.guildEmblem,
        Location = message.guildLocation == 0 ? UIDefine.ClubDefaultFlag : message.guildLocation,
        LeaderSerial = message.leaderSerial,
        TotalScore = message.totalScore,
        TotalRank = message.totalRank,
        IsAutoJoin = message.isAutoJoin != 0,
        NewAttendanceCount = message.currDonateCount,
        OldAttendanceCount = message.lastDonateCount,
        Trophies = [.. message.trophyIndex.Zip(message.trophyCount)],
    };
}
