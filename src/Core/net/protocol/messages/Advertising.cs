/*
 * Carries advertising rewards. rq_advertisement_finish has no fields, so it can tell that an
 * advertisement has ended but not which; only rs_daily_advertise holds any figures.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C26, NeverSent = true)]
public sealed partial class rq_daily_advertise;

[Message(0x3C27, NoDecoder = true)]
public sealed partial class rs_daily_advertise
{
    public int result, rewardCount, maxCount;
    public long remainTime;
    public int goodsIndex, goodsAmount;
}

[Message(0x6423, Unspoken = true)]
public sealed partial class rs_advertise;

[Message(0x6424)]
public sealed partial class rq_advertisement_finish;

[Message(0x6425, Unspoken = true)]
public sealed partial class rs_advertisement_finish;
