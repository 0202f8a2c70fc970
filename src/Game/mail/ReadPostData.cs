namespace Felthaven.Game.Mail;

/// <summary>What was in a mail, or in several of the same kind.</summary>
/// <param name="PostSerial">The mail; 0 for several.</param>
/// <param name="PostType">With the index it tells what was in it.</param>
/// <param name="ItemIndex">Its row; for money its kind.</param>
/// <param name="ItemAmount">For a cue or character its grade.</param>
public readonly record struct ReadPostData(long PostSerial, int PostType, int ItemIndex, long ItemAmount)
{
    public ReceiveItemType Kind => ReceivePostMenuModel.PostItemParase(PostType, ItemIndex);

    /// <summary>Chips for levels come in numbers; all else that upgrades something is rare.</summary>
    public bool IsRareMaterial =>
        Kind == ReceiveItemType.MATERIAL && TableUtil.Find<BS_MATERIAL>(ItemIndex)?.Material_Type != BS_DATA.EMATERIAL_TYPE.LEVELUP_CHIP;
}
