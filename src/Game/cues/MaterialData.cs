namespace Felthaven.Game.Cues;

/// <summary>The chips of one kind that the player owns.</summary>
public sealed class MaterialData
{
    public required long Serial { get; init; }

    public required BS_MATERIAL Table { get; init; }

    public int Count { get; set; }

    public int Index => Table.index;
    public BS_DATA.EMATERIAL_TYPE Type => Table.Material_Type;
    public int Param1 => Table.Param1;
    public int Param2 => Table.Param2;
}
