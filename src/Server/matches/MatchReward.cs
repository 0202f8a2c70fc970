using Felthaven.Server.Goods;

namespace Felthaven.Server.Matches;

/// <summary>The rewards of the last match besides its prize. The player can have them doubled.</summary>
[StorageName("MatchReward")]
public sealed class MatchReward : PlayerPart
{
    public List<Item> Items { get; set; } = [];

    /// <summary>Whether the player has got the reward a second time.</summary>
    public bool IsDoubled { get; set; }

    public void Give(List<Item> items)
    {
        (Items, IsDoubled) = (items, false);
        if (items.Count > 0) Owner.Reward(RewardKind.Match, 0, items);
    }

    [Answers(IsSentOnce = true)]
    public static void Double(RequestContext context, rq_last_stage_reward_twice _)
    {
        MatchReward last = context.Player.Get<MatchReward>();
        if (last.Items.Count == 0) return;
        // A client that asks again hasn't received the first answer.
        if (last.IsDoubled) context.Player.ShowReward(RewardKind.Match, 0, last.Items);
        else context.Player.Reward(RewardKind.Match, 0, last.Items);
        last.IsDoubled = true;
    }
}
