namespace Felthaven.Game.Clubs.Finding;

/// <summary>Clubs that the player could join, in the lists that the server has sent last.</summary>
sealed class NoClubMenuModel : MenuModel<NoClubMenuModel>
{
    readonly ClubData[][] lists = [[], [], [], []];

    /// <summary>Rank of the last recommended club; the next recommendations go on from there.</summary>
    public int LastRecommendedClubIndex { get; set; }

    public IReadOnlyList<ClubData> this[ClubDataType type] => lists[(int)type];

    public void ParseClubData(rs_guildlist message)
    {
        if (message.type >= lists.Length) return;
        lists[message.type] = [.. message.guildSerial.Select((_, place) => ClubData.From(message, place))];
        if (message.type == (int)ClubDataType.Recommended && message.totalRank.Count > 0) LastRecommendedClubIndex = message.totalRank[^1];
    }

    public void ParseSearchClubData(rs_guild_search_name message) => ParseClubData(new()
    {
        type = (byte)ClubDataType.Searched,
        guildSerial = message.guildSerial,
        name = message.name,
        level = message.level,
        membercount = message.membercount,
        maxMembercount = message.maxMembercount,
        emblem = message.emblem,
        location = message.location,
        totalScore = message.totalScore,
        totalRank = message.totalRank,
        isAutoJoin = message.isAutoJoin,
    });
}
