/*
 * Carries the clubs themselves: lists and searches, creation, details and their changes, history,
 * donations and status. Most requests have a reply whose id is one higher, as with 0xDE01 and
 * 0xDE02, while rs_add_guild_history and rs_guild_status have no request here.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDE01)]
public sealed partial class rq_guildlist
{
    public byte type;
    public int start, count;
}

[Message(0xDE02), Rows]
public sealed partial class rs_guildlist
{
    public byte type;
    /// <summary>
    /// Repeats the request's start, so that row i can be placed at startindex + i: with startindex
    /// 20, the third row is number 22.
    /// </summary>
    public int startindex;
    public List<int> guildSerial;
    public List<string> name;
    public List<int> level, membercount, maxMembercount, emblem, location, totalScore, totalRank;
    public List<byte> isAutoJoin;
}

[Message(0xDE03)]
public sealed partial class rq_create_guild
{
    public string name, desc, notice;
    public int emblem, location;
    public byte isAutoJoin;
}

[Message(0xDE04)]
public sealed partial class rs_create_guild
{
    public byte result;
    public int guildSerial;
}

[Message(0xDE12)]
public sealed partial class rq_guild_info
{
    public int guildSerial;
    public string guildName;
}

[Message(0xDE13), Rows]
public sealed partial class rs_guild_info
{
    public int guildSerial;
    public string guildName, guildDesc, guildNotice;
    public int guildLevel, memberCount, maxMemberCount, guildEmblem, guildLocation;
    public long leaderSerial;
    public int totalScore, totalRank;
    /// <summary>
    /// The only lists here, so the rows are trophies: trophyCount[i] belongs to trophyIndex[i], and
    /// the other fields describe the one club.
    /// </summary>
    public List<int> trophyIndex, trophyCount;
    public int currDonateCount, lastDonateCount;
    public byte isAutoJoin;
}

[Message(0xDE16)]
public sealed partial class rq_guild_change_info
{
    /// <summary>
    /// The emblem isn't among these; it changes through rq_guild_change_emblem.
    /// </summary>
    public string name, desc, notice;
    public byte isAutoJoin;
}

[Message(0xDE17)]
public sealed partial class rs_guild_change_info
{
    /// <summary>
    /// Brings back none of the new texts, so the game must keep what it sent until this arrives.
    /// </summary>
    public int result;
}

[Message(0xDE18)]
public sealed partial class rq_guild_search_name
{
    public string name;
    public byte exactmatch;
}

[Message(0xDE19), Rows]
public sealed partial class rs_guild_search_name
{
    /// <summary>
    /// The same columns as in rs_guildlist, but without type or startindex: a search isn't asked
    /// for in parts.
    /// </summary>
    public List<int> guildSerial;
    public List<string> name;
    public List<int> level, membercount, maxMembercount, emblem, location, totalScore, totalRank;
    public List<byte> isAutoJoin;
}

[Message(0xDE1E)]
public sealed partial class rq_guild_history;

[Message(0xDE1F), Rows]
public sealed partial class rs_guild_history
{
    public int result;
    public List<int> historyType, intParam;
    public List<string> strParam;
    public List<long> historyDate;
}

[Message(0xDE20, NoDecoder = true)]
public sealed partial class rs_add_guild_history
{
    /// <summary>
    /// One row of rs_guild_history without its historyDate, so a receiver that shows a date must
    /// supply it.
    /// </summary>
    public int historyType, intParam;
    public string strParam;
}

[Message(0xDE2C)]
public sealed partial class rq_donate_guild;

[Message(0xDE2D)]
public sealed partial class rs_donate_guild
{
    public int result, gainGuildPoint, gainGold;
}

[Message(0xDE2E), Rows]
public sealed partial class rs_guild_status
{
    public List<int> statusIndex, statusValue;
    public List<long> remainDate;
}

[Message(0xDE3B)]
public sealed partial class rq_guild_change_emblem
{
    public int emblem;
}

[Message(0xDE3C)]
public sealed partial class rs_guild_change_emblem
{
    public int result;
}
