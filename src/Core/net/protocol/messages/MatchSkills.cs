/*
 * Carries the extras of a running match: second chance, lucky gauge and items, characters, foul
 * guard and cards. Where a message has a userSerial, it must be checked first, as the news may be
 * about either player.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE678)]
public sealed partial class rq_pvp_second_chance;

[Message(0xE679)]
public sealed partial class rs_pvp_second_chance
{
    public int result, changedScore;
    /// <summary>
    /// Not marked Rows, so don't use an index of one list in the other.
    /// </summary>
    public List<byte> tableInfo, ballDirInfo;
}

// luckyGauge is in thousandths of a percent: a full gauge is 100000, as maxLuckyGauge in rs_server_features says.
[Message(0xE67A)]
public sealed partial class rs_pvp_lucky_gauge
{
    public long userSerial;
    public int luckyGauge;
}

[Message(0xE67B), Rows]
public sealed partial class rs_pvp_active_skill
{
    public long userSerial;
    /// <summary>
    /// userSerial stands once for all rows; row i is one character, with its grade and level.
    /// </summary>
    public List<int> actCharIndex, actCharGrade, actCharLevel;
}

[Message(0xE67C, Unspoken = true), Rows]
public sealed partial class rs_pvp_lucky_item
{
    public List<int> itemType, itemIndex, itemAmount, param1, param2;
}

[Message(0xE67D), Rows]
public sealed partial class rs_pvp_char_info
{
    public long userSerial;
    public List<int> charIndex, charGrade, charLevel;
}

[Message(0xE67E)]
public sealed partial class rq_pvp_foul_guard;

[Message(0xE67F)]
public sealed partial class rs_pvp_foul_guard
{
    public long userSerial;
}

[Message(0xE685)]
public sealed partial class rs_pvp_card_list
{
    /// <summary>
    /// Four separate lists, two for each side. Without Rows nothing ties their lengths together, so
    /// loop over each by its own Count.
    /// </summary>
    public List<sbyte> myRemainCard, myDropedCardIndex, otherRemainCard, otherDropedCardIndex;
}
