/*
 * Carries the event missions: a summary, the stages of a group, and the entry, result, energy,
 * reward and bonus turn exchanges. A stage is found by groupid, dayStep and stageOrder together,
 * and the entry and result messages repeat all three in their answers. The stage list has another
 * shape: a row for each day step, with the stages side by side.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE686)]
public sealed partial class rq_load_event_mission_stage_summary;

[Message(0xE687)]
public sealed partial class rs_load_event_mission_stage_summary
{
    /// <summary>
    /// These are short, so int arithmetic on them needs a cast before it is stored back.
    /// </summary>
    public short missionEnergy, accStarCount, todayMissionStep, todayStarCount, rewardStep;
    public long remainTime;
}

[Message(0xE68A)]
public sealed partial class rq_load_event_mission_stages
{
    public short groupid;
}

[Message(0xE68B), Rows]
public sealed partial class rs_load_event_mission_stages
{
    public short groupid;
    /// <summary>
    /// The key of the row: entry i of each star and score column belongs to dayStep[i].
    /// </summary>
    public List<short> dayStep;
    /// <summary>
    /// The stage is part of the name and not an index: starCount3[i] goes with highScore3[i]. A
    /// further stage would need a new column of both kinds.
    /// </summary>
    public List<sbyte> starCount1, starCount2, starCount3, starCount4, starCount5, starCount6, starCount7, starCount8;
    public List<sbyte> starCount9, starCount10;
    public List<int> highScore1, highScore2, highScore3, highScore4, highScore5, highScore6, highScore7, highScore8;
    public List<int> highScore9, highScore10;
}

[Message(0xE68C, NeverSent = true)]
public sealed partial class rq_event_mission_stage_entry
{
    public short groupid, dayStep;
    public int stageOrder;
}

[Message(0xE68D, Unspoken = true)]
public sealed partial class rs_event_mission_stage_entry
{
    public int result;
    /// <summary>
    /// The key comes back with the result, so the answer can be matched without remembering the
    /// request.
    /// </summary>
    public short groupid, dayStep;
    public int stageOrder;
}

[Message(0xE68E, NeverSent = true)]
public sealed partial class rq_event_mission_stage_result
{
    public short groupid, dayStep;
    public int stageOrder;
    public sbyte starCount;
    public int stageScore;
}

[Message(0xE68F, Unspoken = true)]
public sealed partial class rs_event_mission_stage_result
{
    public int result;
    public short groupid, dayStep;
    public int stageOrder;
    public sbyte starCount;
    public int stageScore;
}

[Message(0xE690)]
public sealed partial class rq_event_mission_energy_charge;

[Message(0xE691)]
public sealed partial class rs_event_mission_energy_charge
{
    public int result;
    /// <summary>
    /// Of the same type as missionEnergy in the summary, which it can replace directly.
    /// </summary>
    public short missionEnergy;
}

[Message(0xE692, NeverSent = true)]
public sealed partial class rq_event_mission_star_reward;

[Message(0xE693, Unspoken = true)]
public sealed partial class rs_event_mission_star_reward
{
    public int result;
    public short rewardStep;
    public int rewardIndex, rewardValue;
}

[Message(0xE694, NeverSent = true)]
public sealed partial class rq_event_mission_bonus_turn
{
    /// <summary>
    /// No stageOrder here: the request names the day step but not a stage.
    /// </summary>
    public short groupid, dayStep;
    public int count;
}

[Message(0xE695, Unspoken = true)]
public sealed partial class rs_event_mission_bonus_turn
{
    public int result;
}
