namespace Felthaven.Game.Mail;

/// <summary>The gift from a mail, or the sum of several gifts of the same kind.</summary>
/// <param name="PostSerial">Number of the mail; 0 for several mails.</param>
/// <param name="PostType">Together with the index, this says what the gift is.</param>
/// <param name="ItemIndex">The gift's row in its table; for money the currency.</param>
/// <param name="ItemAmount">For a cue or character this is its grade.</param>
public readonly record struct ReadPostData(long PostSerial, int PostType, int ItemIndex, long ItemAmount)
{
    public ReceiveItemType Kind => ReceivePostMenuModel.PostItemParase(PostType, ItemIndex);

    /// <summary>Whether this is a material other than the chips that raise levels: those are common.</summary>
    public bool IsRareMaterial =>
        Kind == ReceiveItemType.MATERIAL && TableUtil.Find<BS_MATERIAL>(ItemIndex)?.Material_Type != BS_DATA.EMATERIAL_TYPE.LEVELUP_CHIP;
}
