/*
 * Keeps what is known of one club in properties that can't be set after creation, and derives from
 * them the texts and sprite names that ClubCard and ClubHead show. The two From methods fill it
 * from the server's messages. An entry of a list is read from parallel arrays at one index and has
 * no description, notice, leader, check-ins or trophies, so these keep their defaults. The message
 * about a single club fills them too.
 */
namespace Felthaven.Game.Clubs;

/// <summary>A club, the player's own or another.</summary>
public sealed record ClubData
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
    public int Emblem { get; init; } = UIDefine.ClubDefaultEmblem;

    /// <summary>Row of the country.</summary>
    public int Location { get; init; } = UIDefine.ClubDefaultFlag;

    public long LeaderSerial { get; init; }
    public int TotalScore { get; init; }
    public int TotalRank { get; init; }

    /// <summary>Whether players can join without an invitation.</summary>
    public bool IsAutoJoin { get; init; }

    /// <summary>Members who have checked in today.</summary>
    public int NewAttendanceCount { get; init; }

    /// <summary>Members who checked in yesterday.</summary>
    public int OldAttendanceCount { get; init; }

    /// <summary>
    /// Starts as None and not as null, because ClubCard reads the trophies without a check, even
    /// for a club that came from a list.
    /// </summary>
    public ClubTrophies Trophies { get; init; } = ClubTrophies.None;

    public string EmblemSprite => SpriteNames.ClubEmblemSprite(Emblem);

    /// <summary>
    /// The table's FlagName is the name of a picture. The property FlagName below is something
    /// else: the country's name in words.
    /// </summary>
    public string FlagSprite => Country?.FlagName ?? "";

    public string FlagName => Texts.Get(Country?.CountryName ?? "");

    /// <summary>17/30 members</summary>
    public string MemberText => Say.MembersOfMost(MemberCount, MaxMemberCount);

    public string RankText => Say.RankOfClub(TotalRank);

    public string JoinText => Texts.Get(IsAutoJoin ? Say.FreeToJoin : Say.ByInvitation);

    /// <summary>
    /// Looked up again at each read. It is null if Location has no row, so both properties that use
    /// it fall back to an empty string.
    /// </summary>
    BS_COUNTRY_TABLE? Country => TableUtil.Find<BS_COUNTRY_TABLE>(Location);

    /// <param name="list">Clubs as the server sends them.</param>
    /// <param name="i">The club's place in the list.</param>
    public static ClubData From(rs_guildlist list, int i) => new()
    {
        GuildSerial = list.guildSerial[i],
        Name = list.name[i],
        Level = list.level[i],
        MemberCount = list.membercount[i],
        MaxMemberCount = list.maxMembercount[i],
        Emblem = list.emblem[i],
        Location = list.location[i] == 0 ? UIDefine.ClubDefaultFlag : list.location[i],
        TotalScore = list.totalScore[i],
        TotalRank = list.totalRank[i],
        IsAutoJoin = list.isAutoJoin[i] != 0,
    };

    /// <summary>
    /// The name is kept as received, while description and notice go through Texts.Translate. The
    /// check-ins come from the donation counters: currDonateCount for today, lastDonateCount for
    /// yesterday. A location of 0 becomes the default flag, as in the other overload.
    /// </summary>
    public static ClubData From(rs_guild_info message) => new()
    {
        GuildSerial = message.guildSerial,
        Name = message.guildName,
        Description = Texts.Translate(message.guildDesc),
        Notice = Texts.Translate(message.guildNotice),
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
        Trophies = ClubTrophies.Of(message.trophyIndex, message.trophyCount),
    };
}
