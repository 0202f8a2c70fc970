using Felthaven.Core.Data.Parameters;

namespace Felthaven.Core.Data.Views;

/// <summary>Views of a set of tables, sorted in advance for frequent look-ups.</summary>
public sealed class TableViews(DocumentTable tables, PAM parameters)
{
    public CueChains Cues { get; } = new(tables);

    public CharacterChains Characters { get; } = new(tables);

    public ShopShelves Shop { get; } = new(tables);

    public RoomLists Rooms { get; } = new(tables, parameters);

    public SlotViews Slots { get; } = new(tables);
}
