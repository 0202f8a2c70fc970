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

    /// <summary>Takes a chest on, to its unlocking or its opening, and changes the list. Without it nobody is offered that.</summary>
    public Action<ChestExData>? TakeOn { get; set; }

    /// <summary>What the lobby tells of them: one that can be opened, else one that could be unlocked, else the one that opens next.</summary>
    public ChestExData? Foremost => First(ChestExState.OpenReady) ?? First(ChestExState.Close) ?? exDatas.MinBy(static chest => chest.openTime);

    public ChestExData? GetChestExData(long serialId) => exDatas.Find(chest => chest.serialId == serialId);

    /// <summary>Null for an empty place.</summary>
    public ChestExData? GetChestExDataFromIndex(int index) => exDatas.ElementAtOrDefault(index);

    public bool isExistExData(ChestExState state) => First(state) != null;

    ChestExData? First(ChestExState state) => exDatas.Find(chest => chest.chestState == state);

    /// <param name="serialId">The server's number.</param>
    /// <param name="last">How far it was when somebody last took it on.</param>
    /// <param name="openTime">By the clock on the wall.</param>
    public sealed record ChestExData(long serialId, ChestExState last, DateTime openTime)
    {
        /// <summary>Whole seconds.</summary>
        public long TimeLeft => Math.Max(0, (long)(openTime - Clock.Wall.DateTime).TotalSeconds);

        /// <summary>How far it is: once its time is over, it can be opened.</summary>
        public ChestExState chestState => last == ChestExState.UnlockTime && TimeLeft == 0 ? ChestExState.OpenReady : last;
    }
}
