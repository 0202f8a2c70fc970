namespace Felthaven.Game.Rankings;

/// <summary>The player's mails, and what he has taken out of them last.</summary>
public sealed class ReceivePostMenuModel : MenuModel<ReceivePostMenuModel>
{
    readonly List<PostDatas> arriving = [];

    public IReadOnlyList<PostDatas> PostData { get; private set; } = [];

    /// <summary>Out of a single mail; null before the first one.</summary>
    public ReadPostData? ReadPost { get; private set; }

    /// <summary>Out of several at once.</summary>
    public IReadOnlyList<ReadPostData> ReadPosts { get; private set; } = [];

    public event Action? ReceivedPostData;
    public event Action? ReceivedReadPost;
    public event Action? ReceivedReadPosts;

    /// <summary>What a mail with this item brings.</summary>
    public static ReceiveItemType PostItemParase(int postType, int itemIndex) => postType switch
    {
        1 => (ServerMoneyType)itemIndex switch
        {
            ServerMoneyType.Diamond => ReceiveItemType.CASH,
            ServerMoneyType.Crystal => ReceiveItemType.CRYSTAL,
            ServerMoneyType.BattleCoin => ReceiveItemType.PVPCOIN,
            ServerMoneyType.ClubPoint => ReceiveItemType.CLUBPOINT,
            ServerMoneyType.Bronze => ReceiveItemType.SLOTBRONZE,
            ServerMoneyType.Silver => ReceiveItemType.SLOTSILVER,
            ServerMoneyType.RoseGold => ReceiveItemType.SLOTROSEGOLD,
            ServerMoneyType.Platinum => ReceiveItemType.SLOTPLETINUM,
            _ => ReceiveItemType.COIN,
        },
        2 => ReceiveItemType.CUE,
        5 => ReceiveItemType.CUEPIECE,
        6 => ReceiveItemType.MATERIAL,
        7 => ReceiveItemType.CHARACTER,
        8 => ReceiveItemType.GACHA,
        _ => ReceiveItemType.COIN,
    };

    /// <summary>One page.</summary>
    public void Add(rs_post_list message)
    {
        if (message.pageIndex < 1) arriving.Clear();
        arriving.AddRange(message.postSerial.Select((_, i) => Mail(message, i)));
    }

    /// <summary>The list is complete. A mail that stands on two pages counts once.</summary>
    public List<PostDatas> TakeAll()
    {
        List<PostDatas> all = [.. arriving.DistinctBy(static mail => mail.PostSerial)];
        arriving.Clear();
        PostData = all;
        ReceivedPostData?.Invoke();
        return all;
    }

    public void ReceiveReadPostData(rs_read_post message)
    {
        ReadPost = new(message.postSerial, message.postType, message.itemIndex, message.itemParam1);
        ReceivedReadPost?.Invoke();
    }

    /// <summary>Mails that couldn't be opened stay where they are.</summary>
    public void ReceiveReadPostDatas(rs_read_post_list message)
    {
        ReadPosts =
        [
            .. Enumerable.Range(0, message.result.Count)
                .Where(i => message.result[i] == 0)
                .Select(i => new ReadPostData(message.postSerial[i], message.postType[i], message.itemIndex[i], message.itemParam1[i])),
        ];
        // Also when nothing could be opened: the menu waits for an answer.
        ReceivedReadPosts?.Invoke();
    }

    static PostDatas Mail(rs_post_list message, int i) => new()
    {
        PostSerial = message.postSerial[i],
        FromSerial = message.fromSerial[i],
        FromNickname = message.fromNickName[i],
        FromProfileImageUrl = message.fromProfile[i],
        Message = message.message[i],
        Grade = NetData.LowByte(message.grade[i]),
        Lvl = message.lv[i],
        PostType = message.postType[i],
        ItemIndex = message.itemIndex[i],
        ItemAmount = message.itemParam1[i],
        RemainTime = message.remainTime[i],
        GachaTypeIsCharacter = PostItemParase(message.postType[i], message.itemIndex[i]) == ReceiveItemType.GACHA
            && TableUtil.Find<BS_SHOPTABLE>(message.itemIndex[i])?.shop_Group == BS_DATA.ESHOP_SHOP_GROUP.CHARACTER,
    };
}
