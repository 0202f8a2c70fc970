/*
 * Carries daily missions: rs_mission_status lists the progress of one group, the collect requests
 * ask for a mission's reward, and rs_set_mission_amount reports the progress of a single mission.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6501)]
public sealed partial class rq_mission_status
{
    public int missionGroup;
}

[Message(0x6502), Rows]
public sealed partial class rs_mission_status
{
    /// <summary>
    /// The group stands once for all rows; missions[i], amounts[i] and steps[i] belong together.
    /// </summary>
    public int missionGroup;
    public List<int> missions, amounts;
    public List<sbyte> steps;
}

[Message(0x6503)]
public sealed partial class rq_collect_mission_reward
{
    public int missionIndex;
}

[Message(0x6504)]
public sealed partial class rs_collect_mission_reward
{
    /// <summary>
    /// Unsigned here, unlike the int results elsewhere, so a negative code can't be carried.
    /// </summary>
    public byte result;
    public sbyte step;
    public int amount, missionIndex;
}

[Message(0x6505, NeverSent = true)]
public sealed partial class rq_set_mission_amount
{
    public int missionIndex, amount, settingType;
}

[Message(0x6506)]
public sealed partial class rs_set_mission_amount
{
    public int missionIndex, missionAmount;
}

[Message(0x6507, NeverSent = true)]
public sealed partial class rq_set_mission_type
{
    public long userSerial;
    public int missionType, amount, settingType;
}

[Message(0x6508)]
public sealed partial class rq_collect_mission_reward_twice
{
    public int missionIndex;
}
