/*
 * Carries the player's characters: loading, creation, enhancement and equipping. Requests identify
 * a character by charSerial, while changes can also arrive as rs_char_create and rs_char_update,
 * which have no request here.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC834)]
public sealed partial class rq_char_load;

[Message(0xC835), Rows]
public sealed partial class rs_char_load
{
    public List<long> charSerial;
    public List<int> charIndex, charLevel, pieceCount;
}

[Message(0xC836)]
public sealed partial class rs_char_create
{
    public long charSerial;
    public int charIndex, level, pieceCount;
}

[Message(0xC837)]
public sealed partial class rs_char_update
{
    /// <summary>
    /// Has no charIndex, so it only makes sense for a character that the receiver already holds
    /// under this serial.
    /// </summary>
    public long charSerial;
    public int charLevel, pieceCount;
}

[Message(0xC839, Unspoken = true)]
public sealed partial class rq_char_enhance
{
    public long charSerial;
}

[Message(0xC83A)]
public sealed partial class rs_char_enhance
{
    public int result;
    public long charSerial;
    public int charLevel, pieceCount;
}

[Message(0xC83E)]
public sealed partial class rq_char_equip
{
    public int equipSlot;
    public long charSerial;
}

[Message(0xC83F)]
public sealed partial class rs_char_equip
{
    /// <summary>
    /// Repeats slot and serial, so that the reply can be applied without remembering the request.
    /// </summary>
    public int result, equipSlot;
    public long charSerial;
}

[Message(0xC840)]
public sealed partial class rs_equip_info
{
    public long cueSerial;
    /// <summary>
    /// A plain list beside a single cue, not rows: the characters go with cueSerial.
    /// </summary>
    public List<long> charSerial;
}

[Message(0xC841), Rows]
public sealed partial class rs_char_skill_use_count
{
    /// <summary>
    /// Counts go by charIndex, not by charSerial, so they can't be looked up with the serials used
    /// elsewhere.
    /// </summary>
    public List<int> charIndex, useCount;
}

[Message(0xC842, Unspoken = true)]
public sealed partial class rq_char_exchange_equip
{
    public long charSerial01, charSerial02;
}

[Message(0xC843, Unspoken = true)]
public sealed partial class rs_char_exchange_equip
{
    public int result;
    public List<long> charSerial;
}
