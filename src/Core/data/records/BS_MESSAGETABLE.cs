/*
 * Holds the text and icon of a chat message, which message packs refer to by row.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A chat message.</summary>
[Table("Message")]
public partial class BS_MESSAGETABLE : BS_BASE_DATA
{
    [Text] public string message_Dialogue { get; init; } = "";
    public string message_IconPath { get; init; } = "";
    [Picture] public string message_IconName { get; init; } = "";
    public string message_Memo { get; init; } = "";

    /// <summary>
    /// No separator is added between the parts: "a/" and "b" give "a/b.png", but "a" and "b" give
    /// "ab.png".
    /// </summary>
    public string message_IconFile => message_IconPath + message_IconName + ".png";
}
