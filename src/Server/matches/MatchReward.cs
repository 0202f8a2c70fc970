using Felthaven.Server.Goods;

namespace Felthaven.Server.Matches;

/// <summary>What the last match has brought besides its prize; a player can get it once more.</summary>
[KeptAs("MatchReward")]
public sealed class MatchReward : PlayerPart
{
    public List<Item> Items { get; set; } = [];

    public void Give(List<Item> items)
    {
        Items = items;
        if (items.Count > 0) Owner.Reward(RewardKind.Match, 0, items);
    }

    [Answers]
    public static void Repeat(Work work, rq_last_stage_reward_twice _)
    {
        MatchReward last = work.Player.Get<MatchReward>();
        last.Give(last.Items);
        last.Items = [];
    }
}
