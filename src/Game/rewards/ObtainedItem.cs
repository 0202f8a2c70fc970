namespace Felthaven.Game.Rewards;

/// <summary>Something that the player has got.</summary>
/// <param name="Index">Its row; for money its kind.</param>
/// <param name="Value">The grade of a cue or character, of all else the amount.</param>
/// <param name="Pieces">How many pieces of a character.</param>
public readonly record struct ObtainedItem(ObtainedKind Kind, int Index, int Value, int Pieces = 0)
{
    /// <summary>As the server numbers the kinds; null for one that nobody shows.</summary>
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
