namespace Felthaven.Game.Rankings;

/// <summary>What was in a mail.</summary>
/// <param name="PostSerial">The mail.</param>
/// <param name="PostType">With the index it tells what was in it.</param>
/// <param name="ItemIndex">Its row; for money its kind.</param>
/// <param name="ItemAmount">For a cue or character its grade.</param>
public readonly record struct ReadPostData(long PostSerial, int PostType, int ItemIndex, int ItemAmount)
{
    public ReceiveItemType Kind => ReceivePostMenuModel.PostItemParase(PostType, ItemIndex);
}
