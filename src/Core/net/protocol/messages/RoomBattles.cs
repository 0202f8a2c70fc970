/*
 * Carries the stages and the guilds that are ranked in them, from the lists of stages down to the
 * details of one guild, and the confirming of a stage's result. stageIndex links the messages: the
 * lists name the stages, and rq_stage_guildlist and rq_stage_guild_info send one back to ask for
 * more.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDD16)]
public sealed partial class rq_gd_confirm_stage_result;

[Message(0xDD17), Rows]
public sealed partial class rs_gd_confirm_stage_result
{
    public sbyte result;
    public int roundID;
    public List<int> stageIndex, rewardRankTypeIdx;
}

[Message(0xDE3F)]
public sealed partial class rq_stage_guildlist
{
    public int stageIndex;
}

[Message(0xDE40), Rows]
public sealed partial class rs_stage_guildlist
{
    /// <summary>
    /// A single value, since all rows are guilds of the stage that was asked for. In
    /// rs_guild_stage_list and rs_stage_list it is a column instead, as each row there names its
    /// own stage.
    /// </summary>
    public int stageIndex;
    public List<int> guildSerial;
    public List<string> name;
    public List<int> level, membercount, maxMembercount, emblem, location, stageScore, stageRank, stageRankRate;
}

[Message(0xDE41)]
public sealed partial class rq_guild_stage_list;

[Message(0xDE42), Rows]
public sealed partial class rs_guild_stage_list
{
    public int roundID;
    public List<int> stageIndex, guildSerial, guildEmblem, guildLocation;
    public List<string> guildName;
    public List<int> myGuildRank, myGuildRankRate;
}

[Message(0xE621)]
public sealed partial class rq_stage_list;

[Message(0xE622), Rows]
public sealed partial class rs_stage_list
{
    public List<int> stageIndex, guildSerial, guildEmblem, guildLocation;
    public List<string> guildName;
    public List<int> userCount;
}

[Message(0xE623)]
public sealed partial class rq_stage_guild_info
{
    public int stageIndex;
}

[Message(0xE624), Rows]
public sealed partial class rs_stage_guild_info
{
    public int stageIndex, guildSerial;
    public string guildName, guildDesc;
    public int guildLevel, memberCount, maxMemberCount, guildEmblem, guildLocation;
    public long leaderSerial;
    public int totalScore, totalRank;
    /// <summary>
    /// Only these two lists form rows, trophyCount[i] being the count for trophyIndex[i]. The
    /// fields around them describe the one guild and are there even if it has no trophies.
    /// </summary>
    public List<int> trophyIndex, trophyCount;
    public byte isAutoJoin;
}
