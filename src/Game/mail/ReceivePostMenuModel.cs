namespace Felthaven.Game.Mail;

/// <summary>The player's mails, and what has come out of them that he hasn't seen yet.</summary>
public sealed class ReceivePostMenuModel : MenuModel<ReceivePostMenuModel>
{
    /// <summary>What comes in amounts, and is named in one sum: whoever opens all mails at once doesn't want to press for each.</summary>
    static readonly ReceiveItemType[] summed =
    [
        ReceiveItemType.COIN, ReceiveItemType.CASH, ReceiveItemType.CRYSTAL, ReceiveItemType.PVPCOIN, ReceiveItemType.CLUBPOINT, ReceiveItemType.SLOTBRONZE,
        ReceiveItemType.SLOTSILVER, ReceiveItemType.SLOTROSEGOLD, ReceiveItemType.SLOTPLETINUM,
    ];

    static readonly ReceiveItemType[] named = [.. summed, ReceiveItemType.CUEPIECE, ReceiveItemType.MATERIAL, ReceiveItemType.CHARACTER];

    /// <summary>Each has a card of its own, where its mail is opened alone.</summary>
    static readonly ReceiveItemType[] celebrated =
    [
        ReceiveItemType.CASH, ReceiveItemType.CRYSTAL, ReceiveItemType.CUE, ReceiveItemType.GACHA, ReceiveItemType.SLOTBRONZE, ReceiveItemType.SLOTSILVER,
        ReceiveItemType.SLOTROSEGOLD, ReceiveItemType.SLOTPLETINUM, ReceiveItemType.MATERIAL,
    ];

    readonly List<PostDatas> arriving = [];
    readonly HashSet<long> asked = [];

    /// <summary>Mails that have come after the list.</summary>
    int newer;

    public IReadOnlyList<PostDatas> PostData { get; private set; } = [];

    /// <summary>How many mails still hold something.</summary>
    public int Waiting => PostData.Count(static mail => !mail.Received) + newer;

    /// <summary>The server has been asked for some, and hasn't answered yet.</summary>
    public bool IsOpening => asked.Count > 0;

    /// <summary>Received things that the game still has to name.</summary>
    public Queue<ReadPostData> Names { get; } = [];

    /// <summary>Received things that still wait for their card.</summary>
    public Queue<ReadPostData> Cards { get; } = [];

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

    /// <summary>What stands in a mail, or on the card of what was in it. Nothing for one that isn't in the list any more.</summary>
    public string TextOf(long serial) => Find(serial)?.Text ?? "";

    /// <summary>One page.</summary>
    public void Add(rs_post_list message)
    {
        if (message.pageIndex < 1) arriving.Clear();
        arriving.AddRange(message.postSerial.Select((_, i) => Mail(message, i)));
    }

    /// <summary>The list is complete. A mail that stands on two pages counts once.</summary>
    public void TakeAll()
    {
        PostData = [.. arriving.DistinctBy(static mail => mail.PostSerial)];
        arriving.Clear();
        newer = 0;
    }

    public void AddNewer() => newer++;

    /// <summary>Opens a mail, unless it is being opened already. Boxes wait for each other: the game knows the contents of one at a time.</summary>
    public void Open(PostDatas mail)
    {
        if (mail.Received || asked.Contains(mail.PostSerial)) return;
        if (mail.IsBox && (asked.Any(serial => Find(serial)?.IsBox ?? false) || Cards.Any(static card => card.Kind == ReceiveItemType.GACHA))) return;
        asked.Add(mail.PostSerial);
        NetworkSession.Instant.On_rq_read_post(mail.PostSerial);
    }

    /// <summary>Opens all that don't hold boxes. False when there is nothing to open.</summary>
    public bool OpenAll()
    {
        List<long> serials = [.. PostData.Where(mail => !mail.Received && !mail.IsBox && !asked.Contains(mail.PostSerial)).Select(static mail => mail.PostSerial)];
        if (serials.Count == 0) return false;
        asked.UnionWith(serials);
        NetworkSession.Instant.On_rq_read_post_list(serials);
        return true;
    }

    /// <summary>The line broke before the answers came. The server opens what is still closed, and tells once more what was in the others.</summary>
    public void AskAgain()
    {
        if (asked.Count == 0) return;
        ILookup<bool, long> boxes = asked.ToLookup(serial => Find(serial)?.IsBox ?? false);
        foreach (long box in boxes[true]) NetworkSession.Instant.On_rq_read_post(box);
        if (boxes[false].Any()) NetworkSession.Instant.On_rq_read_post_list([.. boxes[false]]);
    }

    /// <summary>A mail can't be opened any more.</summary>
    public void Refuse()
    {
        asked.Clear();
        NetworkSession.Instant.On_rq_post_list();
    }

    public void ReceiveReadPostData(rs_read_post message)
    {
        ReadPostData read = new(message.postSerial, message.postType, message.itemIndex, message.itemParam1);
        Take(read);
        (celebrated.Contains(read.Kind) && (read.Kind != ReceiveItemType.MATERIAL || read.IsRareMaterial) ? Cards : Names).Enqueue(read);
    }

    /// <summary>Mails that couldn't be opened stay where they are.</summary>
    public void ReceiveReadPostDatas(rs_read_post_list message)
    {
        asked.ExceptWith(message.postSerial);
        List<ReadPostData> reads = [];
        for (int i = 0; i < message.result.Count; i++)
        {
            if (message.result[i] == 0) reads.Add(new(message.postSerial[i], message.postType[i], message.itemIndex[i], message.itemParam1[i]));
        }

        reads.ForEach(Take);
        foreach (ReceiveItemType kind in named)
        {
            List<ReadPostData> alike = reads.FindAll(read => read.Kind == kind);
            if (alike.Count > 0 && summed.Contains(kind)) alike = [alike[0] with { PostSerial = 0, ItemAmount = alike.Sum(static read => read.ItemAmount) }];
            alike.ForEach(Names.Enqueue);
        }

        foreach (ReceiveItemType kind in celebrated.Except(summed))
        {
            foreach (ReadPostData read in reads)
            {
                if (read.Kind == kind && (kind != ReceiveItemType.MATERIAL || read.IsRareMaterial)) Cards.Enqueue(read);
            }
        }
    }

    PostDatas? Find(long serial) => PostData.FirstOrDefault(mail => mail.PostSerial == serial);

    void Take(ReadPostData read)
    {
        asked.Remove(read.PostSerial);
        if (Find(read.PostSerial) is { } mail) mail.Received = true;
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
