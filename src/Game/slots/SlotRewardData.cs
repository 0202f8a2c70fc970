namespace Felthaven.Game.Slots;

/// <summary>Something that a spin has paid; the item's type tells what the other numbers mean.</summary>
public readonly record struct SlotRewardData(int itemType, int itemIndex, int itemParam1, int itemParam2)
{
    public ServerRewardItemType Kind => (ServerRewardItemType)itemType;

    /// <summary>How much it is: pieces of a character, one cue, and of all else what it says.</summary>
    public int Amount => Kind switch
    {
        ServerRewardItemType.Character => itemParam2,
        ServerRewardItemType.Cue => 1,
        _ => itemParam1,
    };

    /// <summary>Comes in a box that is opened in front of the player.</summary>
    public bool IsInBox => Kind is ServerRewardItemType.Cue or ServerRewardItemType.Character;
}
