using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Mail;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>
/// Mails the members of the best clubs their prizes for a season, whether they are here or not. Many clubs have many members, so it is done
/// in steps; a server that ends between two of them goes on with the next one.
/// </summary>
static class SeasonPrizes
{
    const int MailsAtOnce = 40;

    /// <summary>In tenths of a percent.</summary>
    const int BestTenth = 100, BestFifth = 200;

    /// <summary>Called with each request about the battle, so that no prize is forgotten.</summary>
    public static void GoOn(ClubSeason season) => ScheduleRest(season, Steps.Delay);

    /// <summary>Sends the next prizes that are due, room by room.</summary>
    public static void PaySome(ClubSeason season)
    {
        BS_GAMETABLE[] rooms = [.. BattleRoom.All(season.Context)];
        for (int mails = 0; mails < MailsAtOnce && season.Paid < season.Round - 1;)
        {
            if (season.PaidRooms < rooms.Length) mails += PaySome(season, rooms[season.PaidRooms]);
            else (season.Paid, season.PaidRooms) = (season.Paid + 1, 0);
        }

        ScheduleRest(season, Steps.Pause);
    }

    static void ScheduleRest(ClubSeason season, TimeSpan time)
    {
        if (season.Paid < season.Round - 1)
            season.Context.NextStep(time, static context => PaySome(ClubSeason.Current(context)), "season prizes");
    }

    /// <returns>How many mails were sent.</returns>
    static int PaySome(ClubSeason season, BS_GAMETABLE room)
    {
        (RequestContext context, int round, int mails) = (season.Context, season.Paid!.Value + 1, 0);
        RoomRanking ranking = new(context, room.index, round, share: 1);
        foreach (Standing standing in ranking.Best(ranking.Count).Skip(season.PaidClubs)
            .TakeWhile(static standing => GroupOf(standing) != null))
        {
            mails += Pay(context, room, round, standing);
            season.PaidClubs++;
            if (mails >= MailsAtOnce) return mails;
        }

        // Nobody needs the season's ranking any more. It may take several steps to remove it.
        season.PaidClubs = int.MaxValue;
        string list = RoomRanking.ListOf(room.index, round);
        if (context.Scores(list).Count > 0 && context.RemoveSomeScores(list)) return MailsAtOnce;
        (season.PaidRooms, season.PaidClubs) = (season.PaidRooms + 1, 0);
        return mails;
    }

    static int Pay(RequestContext context, BS_GAMETABLE room, int round, Standing standing)
    {
        if (context.Data.Tables.FindData<BS_GUILD_STAGE_REWARD>(room.league_reward_index) is not { } prizes) return 0;
        if (context.Clubs.Find(standing.Club) is not { } club) return 0;
        RoomBattleRewardData prize = prizes.GetRoomBattleRewardData(GroupOf(standing)!.Value, round % prizes.reward_Type.GetLength(1));
        long[] people = [.. club.Members.Select(static member => member.Player).Where(static player => Bot.Find(player) == null)];
        foreach (long player in people) context.DoOrSkip(player, () => context.PlayerOf(player).Get<Mailbox>().Add(Write()));
        return people.Length;

        Letter Write() => new() { Gift = ItemOf(prize), Text = $"@{room.game_RoomName}{prize.post_Msg}" };
    }

    /// <summary>
    /// Number of the prize, from 0: one for each of the first three clubs, one for the fourth and the rest of the best tenth, and one for
    /// the rest of the best fifth. Null for all others.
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
