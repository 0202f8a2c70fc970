namespace Felthaven.Game.Rewards.Levels;

/// <summary>The reward for reaching a player level.</summary>
/// <param name="Mission">Row of the mission, which has rewards for several levels.</param>
/// <param name="Level">The level that the player needs.</param>
/// <param name="Prizes">Up to three.</param>
/// <param name="IsTaken">Whether the player has collected the reward.</param>
public readonly record struct LevelReward(int Mission, int Level, IReadOnlyList<ObtainedItem> Prizes, bool IsTaken)
{
    const int PlayerLevels = 13;

    /// <summary>The rewards of all levels, from the lowest on.</summary>
    public static IReadOnlyList<LevelReward> All =>
    [
        .. from mission in TableUtil.All<BS_MISSION>()
           where mission.mission_Type == PlayerLevels
           orderby mission.index
           from next in mission.StepsWithGoal.Index()
           select new LevelReward(
               mission.index, mission.mission_Amount[next.Item], [.. PrizesOf(mission, next.Item)],
               next.Index < MissionModel.Instant.Missions.GetValueOrDefault(mission.index).Step),
    ];

    static IEnumerable<ObtainedItem> PrizesOf(BS_MISSION mission, int step)
    {
        const int Money = 1, Cue = 2;
        foreach ((int[] kinds, int[] indexes, int[] values) in new[]
        {
            (mission.mission_RewardType1, mission.mission_RewardMoneyType1, mission.mission_RewardValue11),
            (mission.mission_RewardType2, mission.mission_RewardMoneyType2, mission.mission_RewardValue21),
            (mission.mission_RewardType3, mission.mission_RewardMoneyType3, mission.mission_RewardValue31),
        })
        {
            if (kinds[step] == Cue) yield return new(ObtainedKind.Cue, indexes[step], values[step]);
            else if (kinds[step] == Money) yield return new(ObtainedKind.Money, indexes[step], values[step] * ViewAdsManager.Times);
        }
    }
}
