/*
 * Carries what the shop offers, the buying of an offer, and the rewards, presents and gold that a
 * player gets. The offers come as rows whose shopSerial a purchase request sends back, together
 * with an index, to say what is bought. Messages marked Rows hold parallel lists with one entry
 * for each row, and their plain fields count once for the whole message.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C05), Rows]
public sealed partial class rs_reward_item_list
{
    /// <summary>
    /// Says once what the whole list is a reward for. param1 and param2 below are columns, with a
    /// value for each item.
    /// </summary>
    public int rewardType, rewardParam;
    public List<int> itemType, itemIndex, itemAmount, param1, param2;
}

[Message(0x3C06)]
public sealed partial class rq_purchase_item_amount
{
    public long shopSerial;
    /// <summary>
    /// amount is the only difference from rq_purchase_item, which has no means of asking for more
    /// than one.
    /// </summary>
    public int index, amount;
}

[Message(0x3C07)]
public sealed partial class rq_purchase_item
{
    public long shopSerial;
    public int index;
}

[Message(0x3C08), Rows]
public sealed partial class rs_purchase_item
{
    public int shopIndex;
    /// <summary>
    /// One purchase can yield several items: type, index and amount at the same position describe
    /// one of them. param1 and param2 are not part of the rows, unlike those in
    /// rs_reward_item_list.
    /// </summary>
    public List<int> purchaseItemType, purchaseItemIndex;
    public List<long> purchaseItemAmount;
    public int param1;
    public long param2;
}

[Message(0x3C09, Unspoken = true), Rows]
public sealed partial class rs_item_sale_data
{
    public List<long> shopSerial;
    public List<int> shopIndex, shopGroupType;
    public List<long> remainUpdateTime, remainPeriodTime;
    public List<int> remainBuyCount;
    public List<sbyte> hotSale;
}

[Message(0x3C0A)]
public sealed partial class rq_item_sale_data;

[Message(0x3C0B, NoDecoder = true), Rows]
public sealed partial class rs_item_present_data
{
    public List<int> type;
    public List<long> param1, param2, beginDate, endDate;
    public List<int> presentPostIndex, presentItemAmount;
}

[Message(0x3C0C, NeverSent = true)]
public sealed partial class rq_item_present_data;

[Message(0x3C0D, NeverSent = true)]
public sealed partial class rq_item_present
{
    public int type;
    public long param1, param2;
    public sbyte direct;
}

[Message(0x3C0E)]
public sealed partial class rq_inapp_sale_data
{
    public byte osType;
}

[Message(0x3C0F), Rows]
public sealed partial class rs_inapp_sale_data
{
    public List<int> shopIndex;
    public List<string> pid;
}

[Message(0x3C1C)]
public sealed partial class rq_recharge_gold;

[Message(0x3C1D, NoDecoder = true)]
public sealed partial class rs_recharge_gold
{
    public int result;
    public long gainGold;
}

[Message(0x3C1E), Rows]
public sealed partial class rs_item_sale_data_list
{
    /// <summary>
    /// The offers come in pages, so one message need not hold them all. rs_item_sale_data_list_end
    /// has no fields; its arrival alone tells that the list is complete.
    /// </summary>
    public int pageIndex;
    public List<long> shopSerial;
    public List<int> shopIndex, shopGroupType;
    public List<long> remainUpdateTime, remainPeriodTime;
    /// <summary>
    /// maxBuyCount, discountCost and discountRate are the columns that rs_item_sale_data lacks; the
    /// others have the same names and types in both, so a change to a shared column concerns both
    /// classes.
    /// </summary>
    public List<int> remainBuyCount, maxBuyCount, discountCost, discountRate;
    public List<sbyte> hotSale;
}

[Message(0x3C1F)]
public sealed partial class rs_item_sale_data_list_end;

[Message(0x6F02, NeverSent = true)]
public sealed partial class rq_item_decrease
{
    public long userSerial;
    public int view, itemIndex, itemElementType;
    /// <summary>
    /// Unsigned, so the amount to take away is given as a positive number: 3 takes three away, and
    /// -3 can't be expressed.
    /// </summary>
    public uint decCount;
    public sbyte subType;
    public int spotIndex;
}
