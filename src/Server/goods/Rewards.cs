using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Goods;

public static class Rewards
{
    extension(Player player)
    {
        /// <summary>Gives all items and has the client show them.</summary>
        /// <param name="kind">What the reward is for.</param>
        /// <param name="cause">The row of the shop, mission or stage that brings it.</param>
        /// <param name="items">At least one.</param>
        public void Reward(RewardKind kind, int cause, params IReadOnlyCollection<Item> items)
        {
            foreach (Item item in items) item.GiveTo(player);
            player.ShowReward(kind, cause, items);
        }

        /// <summary>Has the client show items that the player has got already.</summary>
        public void ShowReward(RewardKind kind, int cause, IReadOnlyCollection<Item> items)
        {
            if (DropsEverySecond(player.Context, kind, cause)) items = [.. items.SelectMany(item => new[] { item, item })];
            player.Send(new rs_reward_item_list
            {
                rewardType = (int)kind,
                rewardParam = cause,
                itemType = [.. items.Select(item => (int)item.Kind)],
                itemIndex = [.. items.Select(item => item.Index)],
                itemAmount = [.. items.Select(item => item.Amount)],
                param1 = [.. items.Select(item => item.Parameters.First)],
                param2 = [.. items.Select(item => item.Parameters.Second)],
            });
        }
    }

    /// <summary>For most shop rows the client expects a bonus before each item, and shows only the second of every two.</summary>
    static bool DropsEverySecond(RequestContext context, RewardKind kind, int cause)
    {
        if (kind is not (RewardKind.Purchase or RewardKind.ShopReward)) return false;
        BS_SHOPTABLE row = context.Row<BS_SHOPTABLE>(cause);
        return row.shop_Group != BS_DATA.ESHOP_SHOP_GROUP.CHARACTER
            && !(kind == RewardKind.ShopReward && row.shop_Type == BS_DATA.ESHOP_SHOP_TYPE.CUE);
    }
}
