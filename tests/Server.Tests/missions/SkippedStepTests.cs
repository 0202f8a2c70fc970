/*
 * Checks that collecting level rewards passes over a step whose amount is 0. Change puts a mission
 * row with such a gap into the loaded tables, the Tables override hands them to the server, and
 * the test claims the mission until nothing is left.
 */
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Tests.Missions;

/// <summary>Level rewards whose row leaves out a step.</summary>
public sealed class SkippedStepTests : ServerTest
{
    const int Levels = 1000;

    static readonly GameData changed = Change();

    protected override GameData Tables => changed;

    static GameData Change()
    {
        GameData data = LoadTables();
        data.Tables.Put(new BS_MISSION
        {
            index = Levels,
            mission_Group = (int)BS_DATA.MISSION_GROUP_TYPE.MISSION_MAIN,
            mission_Amount = [5, 0, 20, 0, 0],
            mission_RewardType1 = [1, 0, 1, 0, 0],
            mission_RewardMoneyType1 = [1, 0, 1, 0, 0],
            mission_RewardValue11 = [50, 0, 200, 0, 0],
        });
        return data;
    }

    [Fact]
    public void The_reward_after_a_skipped_step_is_paid()
    {
        TestGame anna = SignIn("Anna");
        Server.RunCommand($"level {anna.Serial} 20");
        // The first and third steps ask for levels 5 and 20, so a player of level 20 has earned
        // both. The claims pay 50 and 200, and the next one is refused.
        Assert.Equal([50, 200], [Collect(), Collect()]);
        Assert.NotEqual(0, Ask().result);

        long Collect()
        {
            Assert.Equal(0, Ask().result);
            return anna.Heard.OfType<rs_reward_item_list>().Single().itemAmount[0];
        }

        rs_collect_mission_reward Ask() =>
            anna.Ask<rs_collect_mission_reward>(new rq_collect_mission_reward { missionIndex = Levels });
    }
}
