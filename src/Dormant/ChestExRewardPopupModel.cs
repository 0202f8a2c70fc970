// Dormant until there are chests that take time to open; so far all open at once.
namespace Felthaven.Game.Dormant;

/// <summary>The player's chests that take time to open. A chest's time runs once the player has begun to unlock it.</summary>
public sealed class ChestExRewardPopupModel : MenuModel<ChestExRewardPopupModel>
{
    public enum ChestExState
    {
        Close,
        UnlockTime,
        OpenReady,
    }

    /// <summary>In the order in which the pop-up shows them.</summary>
    public List<ChestExData> exDatas { get; } = [];

    /// <summary>
    /// Starts to unlock a chest, or opens it, and updates the list. While this is null, the pop-up has no buttons for it.
    /// </summary>
    public Action<ChestExData>? TakeOn { get; set; }

    /// <summary>
    /// The chest that the lobby's button is about: one that can be opened, else one that could be unlocked, else the one that opens next.
    /// </summary>
    public ChestExData? Foremost =>
        First(ChestExState.OpenReady) ?? First(ChestExState.Close) ?? exDatas.MinBy(static chest => chest.openTime);

    public ChestExData? GetChestExData(long serialId) => exDatas.Find(chest => chest.serialId == serialId);

    /// <summary>Null for an empty place.</summary>
    public ChestExData? GetChestExDataFromIndex(int index) => exDatas.ElementAtOrDefault(index);

    public bool isExistExData(ChestExState state) => First(state) != null;

    ChestExData? First(ChestExState state) => exDatas.Find(chest => chest.chestState == state);

    /// <param name="serialId">The chest's number on the server.</param>
    /// <param name="last">The state as it was last set; the chest may have become ready since.</param>
    /// <param name="openTime">When it will be unlocked, in local time.</param>
    public sealed record ChestExData(long serialId, ChestExState last, DateTime openTime)
    {
        /// <summary>Whole seconds.</summary>
        public long TimeLeft => Math.Max(0, (long)(openTime - Clock.Wall.DateTime).TotalSeconds);

        /// <summary>The current state: a chest whose time is over can be opened.</summary>
        public ChestExState chestState => last == ChestExState.UnlockTime && TimeLeft == 0 ? ChestExState.OpenReady : last;
    }
}
