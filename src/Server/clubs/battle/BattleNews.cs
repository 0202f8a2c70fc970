/*
 * Answers requests for the list of battle rooms, the holder of one room and the ranking in one
 * room. Each handler first calls ClubSeason.Current, which closes seasons that have run out, so
 * the holders and points read afterwards belong to the season whose remaining time is sent. The
 * lists in an answer are parallel: the same index in each describes the same room or club.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>Answers questions about the battle for the rooms, and sends with each answer how long the season still lasts.</summary>
static class BattleNews
{
    /// <summary>As many clubs as fit into one answer.</summary>
    const int MostClubs = 100;

    [Answers]
    public static void Rooms(RequestContext context, rq_guild_stage_list _)
    {
        ClubSeason season = ClubSeason.Current(context);
        season.SendTime(context.Player);
        int own = context.Player.Club?.Serial ?? 0;
        rs_guild_stage_list answer = new() { roundID = season.Round };
        foreach (BS_GAMETABLE room in BattleRoom.All(context))
        {
            BattleRoom battle = context.Get<BattleRoom>(room.index);
            Club? holder = context.Clubs.Find(battle.Holder);
            // Without a club the rank stays 0 and no ranking is built; Ranking computes a new one
            // whenever it is read.
            Standing place = own == 0 ? default : battle.Ranking.Of(own);
            answer.stageIndex.Add(room.index);
            answer.guildSerial.Add(holder?.Serial ?? 0);
            answer.guildEmblem.Add(holder?.Emblem ?? SeededClub.None.Emblem);
            answer.guildLocation.Add(holder?.Country ?? SeededClub.None.Country);
            answer.guildName.Add(holder?.Name ?? SeededClub.None.Name);
            answer.myGuildRank.Add(place.Rank);
            answer.myGuildRankRate.Add(place.Rate);
        }

        context.Answer(answer);
    }

    /// <summary>Describes the club that holds the room; serial 0 if there is none.</summary>
    [Answers]
    public static void Holder(RequestContext context, rq_stage_guild_info asked)
    {
        ClubSeason.Current(context).SendTime(context.Player);
        rs_stage_guild_info holder = ClubInfo.Of(context.Player, BattleRoom.HolderOf(context, asked.stageIndex)).As<rs_stage_guild_info>();
        // Returns the number that was asked for, though the lookup may use another: 5203 is looked
        // up as 5201.
        holder.stageIndex = asked.stageIndex;
        context.Answer(holder);
    }

    /// <summary>The best clubs, and the player's own wherever it stands.</summary>
    [Answers]
    public static void Ranking(RequestContext context, rq_stage_guildlist asked)
    {
        ClubSeason season = ClubSeason.Current(context);
        season.SendTime(context.Player);
        int own = context.Player.Club?.Serial ?? 0;
        rs_stage_guildlist answer = new() { stageIndex = asked.stageIndex };
        RoomRanking? ranking = BattleRoom.RankingIn(context, asked.stageIndex);
        Standing[] best = [.. ranking?.Best(MostClubs) ?? []];
        // A club without points has rank 0, and ranks up to 100 are already in the best, so only a
        // club further down is added: one at rank 137 follows the first 100 and keeps its rank.
        foreach (Standing standing in ranking?.Of(own) is { Rank: > MostClubs } last ? [.. best, last] : best)
        {
            // Skipped before any list grows, so that the lists stay aligned. Later clubs keep
            // their ranks, which leaves a gap.
            if (context.Clubs.Find(standing.Club) is not { } club) continue;
            answer.guildSerial.Add(club.Serial);
            answer.name.Add(club.Name);
            answer.level.Add(club.Level);
            answer.membercount.Add(club.Members.Count);
            answer.maxMembercount.Add(club.Seats);
            answer.emblem.Add(club.Emblem);
            answer.location.Add(club.Country);
            answer.stageScore.Add(standing.Points);
            answer.stageRank.Add(standing.Rank);
            answer.stageRankRate.Add(standing.Rate);
        }

        context.Answer(answer);
    }
}
