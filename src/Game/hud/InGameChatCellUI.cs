/*
 * Builds one row of the chat list from a message number: the icon named in the message table on
 * the left, and the sentence for the same number beside it.
 */
namespace Felthaven.Game.Hud;

/// <summary>One of the ready-made sentences in the chat list of a match.</summary>
public sealed class InGameChatCellUI : ListRow
{
    public const int Wide = 276, High = 58;

    readonly Picture mark;
    readonly Label words;

    public InGameChatCellUI(int message)
    {
        Name = $"Say {message}";
        Size = (Wide, High);
        // A number without a table row, or a row without an icon file, ends as null here, and the
        // cell then keeps its sentence without a texture.
        string? picture = TableUtil.Find<BS_MESSAGETABLE>(message)?.message_IconFile;
        Children =
        [
            mark = new Picture { Size = (44, 44), Texture = picture == null ? null : AssetFiles.Instant.LoadAsset<Texture>(picture) },
            words = new Label(Texts.Get(message), TextStyles.Item) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (196, 44) },
        ];
    }

    protected override void OnLayout()
    {
        mark.At = new Vector2(Area.Left + 34f, Area.Centre.Y);
        words.At = new Vector2(Area.Left + 66f, Area.Centre.Y);
    }
}
