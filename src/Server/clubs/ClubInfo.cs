namespace Felthaven.Server.Clubs;

/// <summary>What everybody may know about a club.</summary>
static class ClubInfo
{
    /// <summary>
    /// Finds the club by its serial, or by its name if the request has no serial. For an unknown club the answer has serial 0 and no texts.
    /// </summary>
    [Answers]
    public static void Send(RequestContext context, rq_guild_info asked)
    {
        Club? club = asked.guildSerial != 0 ? context.Clubs.Find(asked.guildSerial) : context.Clubs.Find(asked.guildName);
        context.Answer(Of(context.Player, club));
    }

    public static rs_guild_info Of(Player asking, Club? club) => club == null ? new() : new()
    {
        guildSerial = club.Serial,
        guildName = club.Name,
        guildDesc = club.Description,
        guildNotice = club.Find(asking.Serial) == null ? "" : club.Notice,
        guildLevel = club.Level,
        memberCount = club.Members.Count,
        maxMemberCount = club.Seats,
        guildEmblem = club.Emblem,
        guildLocation = club.Country,
        leaderSerial = club.Leader,
        totalScore = club.Points,
        totalRank = asking.Context.Clubs.RankOf(club),
        trophyIndex = [.. club.Trophies.Keys],
        trophyCount = [.. club.Trophies.Values],
        currDonateCount = club.CheckIns,
        lastDonateCount = club.CheckInsBefore,
        isAutoJoin = (byte)(club.IsOpen ? 1 : 0),
    };
}
