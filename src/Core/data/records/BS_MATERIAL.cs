namespace Felthaven.Core.Data.Records;

/// <summary>A chip that levels up, upgrades or copies cues.</summary>
[Table("Material")]
public partial class BS_MATERIAL : BS_BASE_DATA
{
    public EMATERIAL_TYPE Material_Type { get; init; }
    [Text] public int Material_Name { get; init; }
    [Text] public int Material_Des { get; init; }
    public string Memo { get; init; } = "";

    /// <summary>Experience that one chip gives.</summary>
    public int Param1 { get; init; }

    /// <summary>Gold that using one chip costs.</summary>
    public int Param2 { get; init; }

    public string Icon_Path { get; init; } = "";
    [Picture] public string Icon_Name { get; init; } = "";
    public int Grade { get; init; }
}
