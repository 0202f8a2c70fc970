// Dormant until chests open with time; those of today open at once.
namespace Felthaven.Game.Dormant;

/// <summary>Chests that open with time: one after the other, once the player has begun to unlock them.</summary>
public sealed class ChestExRewardPopupModel : MenuModel<ChestExRewardPopupModel>
{
    public enum ChestExState
    {
        Close,
        UnlockTime,
        OpenReady,
    }

    /// <summary>In the order of their places.</summary>
    public List<ChestExData> exDatas { get; } = [];

    /// <summary>What the lobby tells of them: one that can be opened, else one that could be unlocked, else the one that opens next.</summary>
    public ChestExData? Foremost => First(ChestExState.OpenReady) ?? First(ChestExState.Close) ?? First(ChestExState.UnlockTime);

    public ChestExData? GetChestExData(long serialId) => exDatas.Find(chest => chest.serialId == serialId);

    /// <summary>Null for an empty place.</summary>
    public ChestExData? GetChestExDataFromIndex(int index) => exDatas.ElementAtOrDefault(index);

    public bool isExistExData(ChestExState state) => First(state) != null;

    ChestExData? First(ChestExState state) => exDatas.Find(chest => chest.chestState == state);

    /// <param name="serialId">The server's number.</param>
    /// <param name="chestState">How far it is.</param>
    /// <param name="openTime">By the clock on the wall.</param>
    public sealed record ChestExData(long serialId, ChestExState chestState, DateTime openTime)
    {
        public string TimeLeft => RemainingTime.ParseRemainingTime(openTime - Clock.Wall.DateTime);
    }
}
