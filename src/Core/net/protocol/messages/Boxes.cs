/*
 * Carries the player's boxes: loading them, changes to single ones, and opening them for items.
 * Time boxes have messages of their own, from 0xC851 on, with a remaining time where ordinary
 * boxes have an amount and a creation date. boxSerial identifies a box in requests.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC849)]
public sealed partial class rs_box_update
{
    /// <summary>
    /// There is no boxIndex here, so the receiver must already know the box from rs_box_load or
    /// rs_box_create and find it by its serial.
    /// </summary>
    public long boxSerial;
    public int boxAmount;
}

[Message(0xC84A)]
public sealed partial class rq_box_load;

[Message(0xC84B), Rows]
public sealed partial class rs_box_load
{
    public List<long> boxSerial;
    public List<int> boxIndex, boxAmount;
    public List<long> createDate;
}

[Message(0xC84C)]
public sealed partial class rs_box_create
{
    public long boxSerial;
    public int boxIndex, boxAmount;
    public long createDate;
}

[Message(0xC84D)]
public sealed partial class rq_open_box
{
    public long boxSerial;
}

[Message(0xC84E), Rows]
public sealed partial class rs_open_box
{
    /// <summary>
    /// Unlike rs_open_time_box, this doesn't repeat the serial: the game must remember which box it
    /// asked to open.
    /// </summary>
    public int result, boxIndex;
    /// <summary>
    /// One row for each item: itemType[2], itemIndex[2], itemAmount[2], param1[2] and param2[2]
    /// belong together.
    /// </summary>
    public List<int> itemType, itemIndex, itemAmount, param1, param2;
}

[Message(0xC84F)]
public sealed partial class rq_reward_win_box;

[Message(0xC850)]
public sealed partial class rs_reward_win_box
{
    public int result;
}

[Message(0xC851, NeverSent = true)]
public sealed partial class rq_time_box_load;

[Message(0xC852, NoDecoder = true), Rows]
public sealed partial class rs_time_box_load
{
    public List<long> boxSerial;
    public List<int> boxIndex;
    public List<long> boxRemainTime;
}

[Message(0xC853, NoDecoder = true)]
public sealed partial class rs_time_box_create
{
    public long boxSerial;
    public int boxIndex;
    public long boxRemainTime;
}

[Message(0xC854, NeverSent = true)]
public sealed partial class rq_open_time_box
{
    public long boxSerial;
}

[Message(0xC855, NoDecoder = true), Rows]
public sealed partial class rs_open_time_box
{
    public int result;
    public long boxSerial;
    public int boxIndex;
    public List<int> itemType, itemIndex, itemAmount, param1, param2;
}

[Message(0xC856, NeverSent = true)]
public sealed partial class rq_skip_time_box
{
    public long boxSerial;
    public int skipType;
}

[Message(0xC857, NoDecoder = true)]
public sealed partial class rs_skip_time_box
{
    public int result;
    public long boxSerial, boxRemainTime;
}
