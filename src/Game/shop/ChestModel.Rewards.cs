namespace Felthaven.Game.Shop;

/// <summary>What comes out of a box.</summary>
public sealed partial class ChestModel
{
    /// <summary>Row of the box that was opened last.</summary>
    public int OpenedBox { get; private set; }

    /// <summary>Contents of the last opened box, one item for each card.</summary>
    public IReadOnlyList<ObtainedItem> chestRewards { get; private set; } = [];

    /// <summary>Whether the player hasn't been shown the rewards yet.</summary>
    public bool IsUnseen { get; set; }

    /// <summary>A box that didn't open, or was empty, leaves the last rewards as they are.</summary>
    public void ReceivedOpenBoxProtocol(rs_open_box message)
    {
        if (message.result != 0 || message.itemType.Count == 0) return;
        OpenedBox = message.boxIndex;
        IsUnseen = true;
        chestRewards =
        [
            .. Enumerable.Range(0, message.itemType.Count)
                .Select(i => ObtainedItem.Of(message.itemType[i], message.itemIndex[i], message.param1[i], message.param2[i]))
                .OfType<ObtainedItem>(),
        ];
    }
}
