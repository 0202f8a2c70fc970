namespace Felthaven.Game.Missions;

/// <summary>A mission of the day, and how far the player is in it.</summary>
public readonly record struct DailyMission(BS_MISSION Table, MissionProgress Progress)
{
    public int Goal => Table.mission_Amount[0];

    public int Amount => Math.Min(Progress.Amount, Goal);

    /// <summary>Whether the reward was collected.</summary>
    public bool IsTaken => Progress.Step > 0;

    public bool IsDone => IsTaken || Amount >= Goal;

    /// <summary>Whether the reward can be collected.</summary>
    public bool IsWaiting => IsDone && !IsTaken;

    public ServerMoneyType RewardKind => (ServerMoneyType)Table.mission_RewardMoneyType1[0];

    public int Reward => Table.mission_RewardValue11[0] * ViewAdsManager.Times;
}
