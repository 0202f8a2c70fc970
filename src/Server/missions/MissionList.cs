using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Friends;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Missions;

/// <summary>
/// Small goals with rewards: daily ones, reached by playing matches, and ones for player levels, in several steps. Each step is rewarded
/// once.
/// </summary>
[StorageName("MissionList")]
public sealed class MissionList : PlayerPart
{
    const int Day = (int)MISSION_GROUP_TYPE.MISSION_DAILY;
    const int MissionsADay = 6;

    /// <summary>The day that <see cref="Amounts"/> belong to.</summary>
    public DateTime Today { get; set; }

    /// <summary>How far the player is in each mission of the day.</summary>
    public Dictionary<int, int> Amounts { get; set; } = [];

    /// <summary>How many rewards of each mission the player has taken.</summary>
    public Dictionary<int, int> Steps { get; set; } = [];

    [Answers]
    public static void Status(RequestContext context, rq_mission_status asked)
    {
        context.Player.Get<MissionList>().Send(asked.missionGroup);
        // Clients ask this when the home screen opens: from now on both of these have somebody to send news to.
        Midnight.Await(context);
        RarePrizes.ScheduleNext(context);
        // Clients ask for the day's missions at the end of a match, too, where they show no requests for friendship.
        if (asked.missionGroup != Day) FriendRequests.CountAsShown(context.Player);
    }

    [Answers]
    public static void Collect(RequestContext context, rq_collect_mission_reward asked) =>
        context.Player.Get<MissionList>().Pay(asked.missionIndex, times: 1);

    /// <summary>The reward comes twice. Clients ask for this after a video, or always if there are no videos.</summary>
    [Answers]
    public static void CollectTwice(RequestContext context, rq_collect_mission_reward_twice asked) =>
        context.Player.Get<MissionList>().Pay(asked.missionIndex, times: 2);

    [Command("counts this many wins in a room for the daily missions")]
    public static void Missions(RequestContext context, Player player, int room, int won)
    {
        for (; won > 0; won--) player.Get<MissionList>().CountMatch(context.Row<BS_GAMETABLE>(room), hasWon: true);
    }

    [Command("counts this many level rewards as taken")]
    public static void LevelRewards(RequestContext context, Player player, int taken)
    {
        const int LevelsEach = 5;
        MissionList list = player.Get<MissionList>();
        foreach (BS_MISSION mission in context.Data.Tables.Rows<BS_MISSION>()
            .Where(mission => mission.mission_Group == (int)MISSION_GROUP_TYPE.MISSION_MAIN).OrderBy(mission => mission.index))
        {
            list.Steps[mission.index] = Math.Clamp(taken, 0, LevelsEach);
            taken -= LevelsEach;
        }
    }

    /// <summary>Sends the missions of a group; the daily ones are drawn anew on a new day.</summary>
    public void Send(int group)
    {
        BeginDay();
        BS_MISSION[] missions =
        [
            .. Context.Data.Tables.Rows<BS_MISSION>()
                .Where(mission => mission.mission_Group == group && (group != Day || Amounts.ContainsKey(mission.index))),
        ];
        Owner.Send(new rs_mission_status
        {
            missionGroup = group,
            missions = [.. missions.Select(mission => mission.index)],
            amounts = [.. missions.Select(AmountOf)],
            steps = [.. missions.Select(mission => (sbyte)Steps.GetValueOrDefault(mission.index))],
        });
    }

    /// <summary>Counts a match that the player has played to its end.</summary>
    public void CountMatch(BS_GAMETABLE room, bool hasWon)
    {
        BeginDay();
        HashSet<int> done = [.. Achieved(room, hasWon).Select(type => (int)type)];
        foreach (int index in Amounts.Keys.ToArray())
        {
            BS_MISSION mission = Context.Row<BS_MISSION>(index);
            if (!done.Contains(mission.mission_Type) || Amounts[index] >= mission.mission_Amount[0]) continue;
            Owner.Send(new rs_set_mission_amount { missionIndex = index, missionAmount = ++Amounts[index] });
        }
    }

    void BeginDay()
    {
        if (Today == Context.Today) return;
        Today = Context.Today;
        foreach (int former in Amounts.Keys) Steps.Remove(former);
        int[] all =
            [.. Context.Data.Tables.Rows<BS_MISSION>().Where(mission => mission.mission_Group == Day).Select(mission => mission.index)];
        Context.Random.Shuffle(all);
        Amounts = all.Take(MissionsADay).ToDictionary(index => index, _ => 0);
    }

    void Pay(int index, int times)
    {
        BeginDay();
        BS_MISSION mission = Context.Row<BS_MISSION>(index);
        int paid = Steps.GetValueOrDefault(index);
        int[] steps = mission.StepsWithGoal;
        bool isDue = (mission.mission_Group != Day || Amounts.ContainsKey(index))
            && paid < steps.Length && AmountOf(mission) >= mission.mission_Amount[steps[paid]];
        if (isDue)
        {
            Steps[index] = paid + 1;
            Owner.Reward(RewardKind.Mission, index, [.. RewardsOf(mission, steps[paid], times)]);
        }

        Context.Answer(new rs_collect_mission_reward
        {
            result = (byte)(isDue ? 0 : 1),
            step = (sbyte)Steps.GetValueOrDefault(index),
            amount = AmountOf(mission),
            missionIndex = index,
        });
    }

    int AmountOf(BS_MISSION mission) => mission.mission_Group == Day ? Amounts.GetValueOrDefault(mission.index) : Owner.Purse.Level;

    static IEnumerable<Item> RewardsOf(BS_MISSION mission, int step, int times)
    {
        foreach ((int[] types, int[] kinds, int[] values) in new[]
        {
            (mission.mission_RewardType1, mission.mission_RewardMoneyType1, mission.mission_RewardValue11),
            (mission.mission_RewardType2, mission.mission_RewardMoneyType2, mission.mission_RewardValue21),
            (mission.mission_RewardType3, mission.mission_RewardMoneyType3, mission.mission_RewardValue31),
        })
        {
            switch ((MISSION_REWARD_TYPE)types[step])
            {
                case MISSION_REWARD_TYPE.MISSION_MONEY:
                    yield return Item.Of((ServerMoneyType)kinds[step], times * values[step]);
                    break;
                case MISSION_REWARD_TYPE.MISSION_Cue:
                    // Never doubled: a second cue of the same kind is of no use.
                    yield return new Item(ItemKind.Cue, kinds[step], Grade: values[step]);
                    break;
            }
        }
    }

    /// <summary>
    /// The daily missions that a match counts for. 4-ball rooms have the type of 3-cushion rooms, but don't count as 3-cushion.
    /// </summary>
    static IEnumerable<MISSION_TYPE_TYPE> Achieved(BS_GAMETABLE room, bool hasWon)
    {
        yield return MISSION_TYPE_TYPE.MISSION_TotalPlayAmount;
        bool isFourBall = room.game_RoomRule1 is EGAME_ROOM_RULE1._4BALL_NO_CUSHION or EGAME_ROOM_RULE1._4BALL_END_WITH_3CUSHION;
        switch (room.game_RoomType)
        {
            case EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._8BALL_TOURNAMENT:
                yield return MISSION_TYPE_TYPE.MISSION_8BallPlayAmount;
                if (hasWon) yield return MISSION_TYPE_TYPE.MISSION_8BallWinAmount;
                break;
            case EGAME_ROOM_TYPE._3CUSHION_1V1 when !isFourBall:
                yield return MISSION_TYPE_TYPE.MISSION_3CushionPlayAmount;
                if (hasWon) yield return MISSION_TYPE_TYPE.MISSION_3CushionWinAmount;
                break;
            case EGAME_ROOM_TYPE._3CUSHION_RACE when !isFourBall:
                yield return MISSION_TYPE_TYPE.MISSION_3CushionPlayAmount;
                yield return MISSION_TYPE_TYPE.MISSION_3CushionRacePlayAmount;
                if (hasWon) yield return MISSION_TYPE_TYPE.MISSION_3CushionWinAmount;
                if (hasWon) yield return MISSION_TYPE_TYPE.MISSION_3CushionRaceWinAmount;
                break;
        }
    }
}
