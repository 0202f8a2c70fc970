using Felthaven.Core.Data.Records;
using Felthaven.Server.Rooms;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>What everybody may know about a club.</summary>
static class ClubInfo
{
    const int MostMembers = 30, PointsForLevel = 20_000, ScorePerWin = 10;

    /// <summary>By its serial, or else by its name. Serial 0 and no texts for one that doesn't exist.</summary>
    [Answers]
    public static void Tell(Work work, rq_guild_info asked)
    {
        SeededClub? club = SeededClub.All.FirstOrDefault(club => asked.guildSerial != 0
            ? club.Serial == asked.guildSerial
            : club.Name.Equals(asked.guildName, StringComparison.OrdinalIgnoreCase));
        work.Answer(club == null ? new() : Of(work, club));
    }

    static rs_guild_info Of(Work work, SeededClub club)
    {
        Neighbour[] members = MembersOf(club);
        List<int> trophies =
            [.. work.Data.Tables.Rows<BS_GAMETABLE>().Where(room => room.trophy_index != 0 && RoomList.HolderOf(room.index) == club).Select(room => room.trophy_index).Distinct()];
        int score = ScoreOf(club);
        return new()
        {
            guildSerial = club.Serial,
            guildName = club.Name,
            guildLevel = 1 + score / PointsForLevel,
            memberCount = members.Length,
            maxMemberCount = MostMembers,
            guildEmblem = club.Emblem,
            guildLocation = club.Country,
            leaderSerial = members.MaxBy(member => member.Level)?.Serial ?? 0,
            totalScore = score,
            totalRank = 1 + SeededClub.All.Count(other => ScoreOf(other) > score),
            trophyIndex = trophies,
            trophyCount = [.. trophies.Select(_ => 1)],
            isAutoJoin = 1,
        };
    }

    static Neighbour[] MembersOf(SeededClub club) => [.. Neighbour.All.Where(member => member.Club == club.Serial)];

    static int ScoreOf(SeededClub club) => MembersOf(club).Sum(member => member.Won.Sum()) * ScorePerWin;
}
