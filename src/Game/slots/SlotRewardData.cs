namespace Felthaven.Game.Slots;

/// <summary>Something that a spin has paid; the item's type decides what the other numbers mean.</summary>
public readonly record struct SlotRewardData(int itemType, int itemIndex, int itemParam1, int itemParam2)
{
    public ServerRewardItemType Kind => (ServerRewardItemType)itemType;

    /// <summary>The number of pieces for a character, 1 for a cue, and the amount of anything else.</summary>
    public int Amount => Kind switch
    {
        ServerRewardItemType.Character => itemParam2,
        ServerRewardItemType.Cue => 1,
        _ => itemParam1,
    };

    /// <summary>Whether the reward comes in a box that the player sees opened.</summary>
    public bool IsInBox => Kind is ServerRewardItemType.Cue or ServerRewardItemType.Character;
}
