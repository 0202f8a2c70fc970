/*
 * Draws a bonus pocket for a player on a run, describes it for messages, and hands out its reward
 * when a fitting ball drops. The match carries the pocket in BonusPocket, counted from 1 with 0
 * for none, while the reward is looked up by the room's combo_reward_index.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Goods;

namespace Felthaven.Server.Matches;

/// <summary>In most pool rooms, one of the pockets holds a reward from a player's second turn in a row on.</summary>
static class PocketBonus
{
    const int Pockets = 6;

    /// <summary>A pocket from 1 to 6, or 0 for none.</summary>
    public static int Draw(Match match) =>
        match.Combo > 1 && match.PoolJudge != null && match.Table is { IsAllIn: false, combo_reward_index: > 0 }
            ? match.Context.Random.Next(Pockets) + 1
            : 0;

    public static List<int> PocketsOf(Match match) => match.BonusPocket == 0 ? [] : [match.BonusPocket];

    public static List<int> RewardsOf(Match match) => match.BonusPocket == 0 ? [] : [match.Table.combo_reward_index];

    /// <summary>Gives the reward that the client showed when the ball dropped.</summary>
    public static void Collect(Match match, PoolReport shot)
    {
        // Any asks only whether some ball wins, so two winning balls in one shot still bring a
        // single reward.
        if (!match.ShootingSeat.IsPerson || !shot.Potted.Any(WinsBonus)) return;
        Player player = match.Context.PlayerOf(match.ShootingSeat.Player);
        int bonus = match.Table.combo_reward_index;
        if (match.Context.Data.Tables.FindData<BS_COMBO_REWARD_ITEM>(bonus) is not { } reward)
        {
            match.Context.Server.Requests.LogOnce($"Nobody gets the bonus at the pocket: ComboRewardItem has no row {bonus}.");
            return;
        }

        // The row's arrays run in parallel: one place holds the type, item and amount of one
        // reward, and type 0 marks an empty place.
        for (int place = 0; place < reward.Reward_Type.Length; place++)
        {
            if (reward.Reward_Type[place] == 0) continue;
            // Only a character piece reads Reward_Item; for other types the type itself names the
            // money, and Reward_Param1 is the amount.
            Item item = reward.Reward_Type[place] == (int)PocketBonusType.CharacterPiece
                ? new(ItemKind.Character, reward.Reward_Item[place], reward.Reward_Param1[place])
                : Item.Of((ServerMoneyType)reward.Reward_Type[place], reward.Reward_Param1[place]);
            if (item.IsKnown(match.Context)) item.GiveTo(player);
        }

        // Balls count pockets from 0, so a ball with Pocket 2 wins when BonusPocket is 3.
        bool WinsBonus(PottedBall ball) =>
            ball.Pocket + 1 == match.BonusPocket && match.PoolJudge!.WinsBonus(match.Pool, shot.FirstBall, ball);
    }
}
