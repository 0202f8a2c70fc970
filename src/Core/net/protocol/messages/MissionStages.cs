/*
 * Carries the mission stages: the stages of a group with their stars, the steps within a stage,
 * and its completion. Stages are found by groupid and stageid together, and a step by stepid as
 * well.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C04)]
public sealed partial class rq_last_stage_reward_twice;

[Message(0x6F09, NeverSent = true)]
public sealed partial class rq_update_stageroundtimer;

[Message(0xE642, NeverSent = true)]
public sealed partial class rq_load_mission_stage_summary;

[Message(0xE643, Unspoken = true), Rows]
public sealed partial class rs_load_mission_stage_summary
{
    /// <summary>
    /// Entry i of laststages belongs to the group in entry i of groups.
    /// </summary>
    public List<short> groups, laststages;
}

[Message(0xE644)]
public sealed partial class rq_step_mission_stage
{
    public short groupid, stageid;
    public sbyte stepid, result;
}

[Message(0xE645)]
public sealed partial class rs_step_mission_stage
{
    public short groupid, stageid;
    public sbyte stepid;
    /// <summary>
    /// An unsigned byte: check for zero before subtracting, or it wraps round to 255.
    /// </summary>
    public byte tryremains;
    public sbyte result;
}

[Message(0xE646)]
public sealed partial class rs_mission_stage_complete
{
    public short groupid, stageid;
    public sbyte stars;
    public int goldamount;
    /// <summary>
    /// A plain list beside single values; it can be empty, so don't read its first entry without a
    /// check.
    /// </summary>
    public List<int> items;
}

[Message(0xE647)]
public sealed partial class rq_load_mission_stages
{
    public short groupid;
}

[Message(0xE648), Rows]
public sealed partial class rs_load_mission_stages
{
    public short groupid;
    /// <summary>
    /// Row i pairs a stage with its stars, all within the one groupid above.
    /// </summary>
    public List<short> stages;
    public List<sbyte> stars;
}

[Message(0xE64C)]
public sealed partial class rq_retry_mission_stage
{
    public short groupid, stageid;
    public sbyte stepid;
}
