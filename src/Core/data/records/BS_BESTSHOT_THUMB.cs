/*
 * Gives a badge its place in the display order, its picture, and the numbers of its title and
 * description texts.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A badge for shared shots.</summary>
[Table("BestshotThumb")]
public partial class BS_BESTSHOT_THUMB : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    public int Display_Order { get; init; }
    [Picture] public string Icon_Image { get; init; } = "";
    [Text] public int Icon_Title { get; init; }
    [Text] public int Icon_Desc { get; init; }
}
