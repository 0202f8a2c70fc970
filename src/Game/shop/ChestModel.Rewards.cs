namespace Felthaven.Game.Shop;

/// <summary>What comes out of a box.</summary>
public sealed partial class ChestModel
{
    /// <summary>A box that didn't open, or was empty, leaves the last rewards as they are.</summary>
    public void ReceivedOpenBoxProtocol(rs_open_box message)
    {
        if (message.result != 0 || message.itemType.Count == 0) return;
        chestRewards.Clear();
        for (int i = 0; i < message.itemType.Count; i++) chestRewards.Add(Reward(message, i));
    }

    static ChestReward Reward(rs_open_box message, int i) => (ServerRewardItemType)message.itemType[i] switch
    {
        ServerRewardItemType.Character =>
            new(message.boxIndex, ServerRewardItemType.Character, default, message.itemIndex[i], message.param2[i]),
        ServerRewardItemType.Money =>
            new(message.boxIndex, ServerRewardItemType.Money, (ServerMoneyType)message.itemIndex[i], 0, message.param1[i]),
        var type => new(message.boxIndex, type, default, 0, 0),
    };
}
