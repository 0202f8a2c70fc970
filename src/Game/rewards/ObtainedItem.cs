namespace Felthaven.Game.Rewards;

/// <summary>A reward that the player gets.</summary>
/// <param name="Index">Row of the reward; for money the kind of money.</param>
/// <param name="Value">Grade of a cue or character; the amount of everything else.</param>
/// <param name="Pieces">Number of pieces, for characters only.</param>
public readonly record struct ObtainedItem(ObtainedKind Kind, int Index, int Value, int Pieces = 0)
{
    /// <summary>Makes a reward from the server's numbers; null for a kind that the game doesn't show.</summary>
    public static ObtainedItem? Of(int itemType, int index, int value, int pieces) => (ServerRewardItemType)itemType switch
    {
        ServerRewardItemType.Money => new(ObtainedKind.Money, index, value),
        ServerRewardItemType.Cue => new(ObtainedKind.Cue, index, value),
        ServerRewardItemType.Character => new(ObtainedKind.Character, index, value, pieces),
        ServerRewardItemType.CuePiece => new(ObtainedKind.CuePiece, index, value),
        ServerRewardItemType.Material => new(ObtainedKind.Material, index, value),
        _ => null,
    };
}
