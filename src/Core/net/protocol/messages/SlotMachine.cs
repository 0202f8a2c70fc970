namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C20)]
public sealed partial class rq_run_slotmachine
{
    public int machineIndex, runType;
    public long cueSerial;
}

// slotResult has an entry for each spin, the other lists one for each reward. rewardReelOrder counts the spins from 1.
[Message(0x3C21)]
public sealed partial class rs_run_slotmachine
{
    public int result;
    public List<int> slotResult;
    [Rows] public List<int> rewardExp, rewardType, rewardReelOrder, rewardItemType, rewardItemIndex, rewardItemParam1;
    [Rows] public List<int> rewardItemParam2;
}

[Message(0x3C22)]
public sealed partial class rs_jackpot_reset;

[Message(0x3C23, NoDecoder = true)]
public sealed partial class rs_jackpot_bonus;

[Message(0x3C24)]
public sealed partial class rq_jackpot_info
{
    public int machineIndex;
}

[Message(0x3C25)]
public sealed partial class rs_jackpot_info
{
    public int result, rewardType;
    public long jackpotReward, bonusReward;
    public int rewardable;
}
