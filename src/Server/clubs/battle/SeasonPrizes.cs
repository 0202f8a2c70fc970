using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>Mails the members of the best clubs their prizes for a season, whether they are here or not.</summary>
static class SeasonPrizes
{
    /// <summary>In tenths of a percent.</summary>
    const int BestTenth = 100, BestFifth = 200;

    public static void Pay(Work work, BS_GAMETABLE room, int round, Standing standing)
    {
        if (GroupOf(standing) is not { } group || work.Data.Tables.FindData<BS_GUILD_STAGE_REWARD>(room.league_reward_index) is not { } prizes) return;
        RoomBattleRewardData prize = prizes.GetRoomBattleRewardData(group, round % prizes.reward_Type.GetLength(1));
        foreach (ClubMember member in work.Clubs.Find(standing.Club)!.Members)
        {
            if (Bot.Find(member.Player) == null) work.PlayerOf(member.Player).Get<Mailbox>().Add(new Letter { Gift = ItemOf(prize), Text = $"@{room.game_RoomName}{prize.post_Msg}" });
        }
    }

    /// <summary>
    /// Number of the prize, from 0: one for each of the first three clubs, one for the fourth and the rest of the best tenth, and one for the rest of
    /// the best fifth. Null for all others.
    /// </summary>
    static int? GroupOf(Standing standing) =>
        standing.Rank <= 4 ? standing.Rank - 1
        : standing.Rate <= BestTenth ? 3
        : standing.Rate <= BestFifth ? 4
        : null;

    static Item ItemOf(RoomBattleRewardData prize)
    {
        const int Money = 1;
        return new(prize.reward_Type == Money ? ItemKind.Money : ItemKind.Material, prize.reward_Index, prize.reward_Param1);
    }
}
