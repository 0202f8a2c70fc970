/*
 * Lets players reach goals and collect the rewards, and checks that nothing is paid twice and that
 * a new day brings new missions. Ask reads the missions of a group with their parallel lists of
 * amounts and steps, Collect claims one mission and compares the answer with the reward message,
 * and Row fetches the record that says what a mission needs and pays. The tests reach goals
 * through server commands and cross midnight by skipping hours.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Missions;

/// <summary>Goals that are reached by playing, and what they bring.</summary>
public sealed class MissionTests : MatchTest
{
    const int Day = 1, Levels = 2;

    [Fact]
    public void Matches_count_towards_the_days_missions_and_each_mission_pays_once()
    {
        TestGame anna = SignIn("Anna");
        // Both variables stand for the same connection. TableGame moves the messages it reads out
        // of anna's list into its own.
        TableGame table = new(anna);
        rs_mission_status day = Ask(anna, Day);
        Assert.Equal((6, 0), (day.missions.Count, day.amounts.Sum()));
        // Whichever missions the day has drawn, three matches complete some of them.
        for (int i = 0; i < 3; i++)
        {
            MeetComputer(table);
            Server.RunCommand($"wins {anna.Serial}");
            table.Send(new rq_pvp_leave());
        }

        // Each win brings 40 points of experience. The first two levels cost 30 and 70 of these.
        Server.Do(context => Assert.Equivalent(new { Level = 3, Experience = 20 }, context.PlayerOf(anna.Serial).Purse));
        rs_mission_status later = Ask(anna, Day);
        Assert.Equal(day.missions, later.missions);
        Assert.True(later.amounts.Max() >= 2);
        int goals = 0;
        for (int i = 0; i < later.missions.Count; i++)
        {
            BS_MISSION mission = Row(later.missions[i]);
            // Amounts stop at the goal: with a goal of 2, three wins show 2, so equality means
            // that the mission is done.
            bool isDone = later.amounts[i] == mission.mission_Amount[0];
            Assert.InRange(later.amounts[i], 0, mission.mission_Amount[0]);
            if (isDone) goals++;
            // Missions at even places are collected doubled: a reward of 100 would bring 200 at
            // place 0 and 100 at place 1. An unfinished mission must refuse the claim.
            Assert.Equal(isDone, Collect(anna, mission.index, twice: i % 2 == 0, out long brought));
            if (isDone) Assert.Equal((i % 2 == 0 ? 2 : 1) * mission.mission_RewardValue11[0], brought);
            // Refused either way, as the mission has been paid by now or was not done.
            Assert.False(Collect(anna, mission.index, twice: false, out _));
        }

        Assert.True(goals > 0, "No mission was done in three matches.");
        Assert.Equal(goals, Ask(anna, Day).steps.Count(step => step == 1));
        // Some of these missions are drawn again, and pay again.
        for (int next = 0; next < 3; next++)
        {
            // A new day sets the steps back to 0, even for a mission that was paid before and is
            // drawn again.
            SkipHours(24);
            anna.Listen();
            Assert.All(Ask(anna, Day).steps, static step => Assert.Equal(0, step));
        }
    }

    [Fact]
    public void At_midnight_new_missions_and_stamps_come_by_themselves()
    {
        TestGame anna = SignIn("Anna");
        Ask(anna, Day);
        anna.Heard.Clear();
        // The test doesn't depend on the hour at which the server starts: 24 steps of one hour
        // cross one midnight. The stamps must then be among the same messages as the missions.
        for (int hour = 0; hour < 24; hour++)
        {
            SkipHours(1);
            anna.Ask(new rq_alive());
            if (!anna.Heard.OfType<rs_mission_status>().Any()) continue;
            Assert.All(Assert.Single(anna.Heard.OfType<rs_check_attendance>()).received, static received => Assert.Equal(0, received));
            return;
        }

        Assert.Fail("A day has passed without new missions.");
    }

    /// <summary>The server sends the news to a few players at a time.</summary>
    [Fact]
    public void A_crowd_hears_of_the_new_day_and_each_player_once()
    {
        TestGame[] crowd = [.. Enumerable.Range(0, 50).Select(place => SignIn($"{place}"))];
        Ask(crowd[0], Day);
        foreach (TestGame one in crowd) one.Heard.Clear();
        SkipHours(24);
        // One player leaves right after the day has changed. The other 49 must still get the news,
        // and not twice.
        crowd[^1].Disconnect();
        PassSeconds(3);
        Assert.All(crowd[..^1], static one =>
        {
            one.Listen();
            Assert.Single(one.Heard.OfType<rs_check_attendance>());
        });
    }

    [Fact]
    public void Levels_pay_step_by_step_as_soon_as_they_are_reached()
    {
        TestGame anna = SignIn("Anna");
        Server.RunCommand($"level {anna.Serial} 26");
        Assert.Equal([1000, 1001, 1002], Ask(anna, Levels).missions);
        // At level 26 three steps of mission 1001 are reached, so three claims in a row are paid
        // and the fourth is refused.
        Assert.True(Collect(anna, 1001, twice: false, out _) && Collect(anna, 1001, twice: false, out _));
        Assert.True(Collect(anna, 1001, twice: true, out _));
        // A cue comes only once, even if the reward is doubled.
        Assert.Single(anna.Heard.OfType<rs_cue_create>(), static cue => cue is { cueIndex: 1302, grade: 3 });
        Assert.False(Collect(anna, 1001, twice: false, out _));
        Assert.Equal([0, 3, 0], Ask(anna, Levels).steps);
    }

    static rs_mission_status Ask(TestGame game, int group) => game.Ask<rs_mission_status>(new rq_mission_status { missionGroup = group });

    /// <param name="brought">The amount of the reward's first item.</param>
    static bool Collect(TestGame game, int mission, bool twice, out long brought)
    {
        rs_collect_mission_reward answer = game.Ask<rs_collect_mission_reward>(
            twice
                ? new rq_collect_mission_reward_twice { missionIndex = mission }
                : new rq_collect_mission_reward { missionIndex = mission });
        // No list means that nothing was paid, and brought becomes 0. Two lists would make
        // SingleOrDefault throw, so a double payment fails the test.
        rs_reward_item_list? reward = game.Heard.OfType<rs_reward_item_list>().SingleOrDefault();
        brought = reward?.itemAmount[0] ?? 0;
        // Answer and reward must agree: a result of 0 needs a list of type 4 for this mission, and
        // another result must come without such a list.
        Assert.Equal(answer.result == 0, reward is { rewardType: 4 } && reward.rewardParam == mission);
        return answer.result == 0;
    }

    /// <summary>
    /// The callback hands the record out through the captured variable, which relies on Server.Do
    /// running it before returning.
    /// </summary>
    BS_MISSION Row(int index)
    {
        BS_MISSION? row = null;
        Server.Do(context => row = context.Row<BS_MISSION>(index));
        return row!;
    }
}
