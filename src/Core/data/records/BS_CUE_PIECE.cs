namespace Felthaven.Core.Data.Records;

/// <summary>Pieces that add up to a whole cue.</summary>
[Table("Piece")]
public partial class BS_CUE_PIECE : BS_BASE_DATA
{
    [Text] public int piece_Name { get; init; }
    [Text] public int piece_Desc { get; init; }
    public string piece_Memo { get; init; } = "";
    [Row(typeof(BS_CUETABLE))] public int piece_CueIndex { get; init; }
    public int piece_Count { get; init; }
    public int piece_Evolution { get; init; }

    /// <summary>Not used, since the level follows from the grade, but stored in the file.</summary>
    public int piece_Lv { get; init; }

    /// <summary>Begins with a separator, which the finished path drops.</summary>
    public string piece_IconFolder { get; init; } = "";

    [Picture] public string piece_IconName { get; init; } = "";

    public string? piece_IconPath => field ??= CombinePath(piece_IconFolder, piece_IconName, FileTypes.Image);
}
