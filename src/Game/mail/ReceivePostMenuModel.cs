namespace Felthaven.Game.Mail;

/// <summary>The player's mails, and collected gifts that still have to be shown.</summary>
public sealed class ReceivePostMenuModel : MenuModel<ReceivePostMenuModel>
{
    /// <summary>If the player opens all mails at once, gifts of each of these kinds are added up and named as one sum.</summary>
    static readonly ReceiveItemType[] summed =
    [
        ReceiveItemType.COIN, ReceiveItemType.CASH, ReceiveItemType.CRYSTAL, ReceiveItemType.PVPCOIN, ReceiveItemType.CLUBPOINT,
        ReceiveItemType.SLOTBRONZE, ReceiveItemType.SLOTSILVER, ReceiveItemType.SLOTROSEGOLD, ReceiveItemType.SLOTPLETINUM,
    ];

    /// <summary>Mails that one request names at most. It has room for 2000, and a month of presents from friends may be more.</summary>
    const int MostInRequest = 1000;

    static readonly ReceiveItemType[] named = [.. summed, ReceiveItemType.CUEPIECE, ReceiveItemType.MATERIAL, ReceiveItemType.CHARACTER];

    /// <summary>
    /// Gifts that get a card of their own, materials only if they are rare. If all mails are opened at once, those in <see cref="summed"/>
    /// don't.
    /// </summary>
    static readonly ReceiveItemType[] celebrated =
    [
        ReceiveItemType.CASH, ReceiveItemType.CRYSTAL, ReceiveItemType.CUE, ReceiveItemType.GACHA, ReceiveItemType.SLOTBRONZE,
        ReceiveItemType.SLOTSILVER, ReceiveItemType.SLOTROSEGOLD, ReceiveItemType.SLOTPLETINUM, ReceiveItemType.MATERIAL,
    ];

    readonly List<PostDatas> arriving = [];
    readonly HashSet<long> asked = [];

    /// <summary>How many mails have come since the list was loaded.</summary>
    int newer;

    public IReadOnlyList<PostDatas> PostData { get; private set; } = [];

    /// <summary>How many mails still have a gift to collect.</summary>
    public int Waiting => PostData.Count(static mail => !mail.Received) + newer;

    /// <summary>Whether the server still has to answer requests to open mails.</summary>
    public bool IsOpening => asked.Count > 0;

    /// <summary>Collected gifts that still have to be named in a floating text.</summary>
    public Queue<ReadPostData> Names { get; } = [];

    /// <summary>Collected gifts that still have to be shown on a card.</summary>
    public Queue<ReadPostData> Cards { get; } = [];

    /// <summary>The kind of gift that a mail's type and item stand for.</summary>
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

    /// <summary>The text of a mail, also used as title of its gift's card. Empty if the mail isn't in the list any more.</summary>
    public string TextOf(long serial) => Find(serial)?.Text ?? "";

    /// <summary>Adds one page of a list of mails. The first page begins a new list.</summary>
    public void Add(rs_post_list message)
    {
        if (message.pageIndex < 1) arriving.Clear();
        arriving.AddRange(message.postSerial.Select((_, i) => Mail(message, i)));
    }

    /// <summary>
    /// Called when all pages have come. A mail that is on two pages counts once. Mails whose gift has been collected aren't listed any
    /// more, but keep their places, so that the others don't move in the open menu.
    /// </summary>
    public void TakeAll()
    {
        PostData =
        [
            .. arriving.Concat(PostData.Where(static mail => mail.Received)).DistinctBy(static mail => mail.PostSerial)
                .OrderByDescending(static mail => mail.PostSerial),
        ];
        arriving.Clear();
        newer = 0;
    }

    /// <summary>Called when the menu opens. Removes the mails whose gift has been collected.</summary>
    public void ForgetCollected() => PostData = [.. PostData.Where(static mail => !mail.Received)];

    public void AddNewer() => newer++;

    /// <summary>
    /// Opens a mail, unless it is being opened already. A box stays closed while another one is being opened: the game can keep the
    /// contents of only one.
    /// </summary>
    public void Open(PostDatas mail)
    {
        if (mail.Received || asked.Contains(mail.PostSerial)) return;
        if (mail.IsBox
            && (asked.Any(serial => Find(serial)?.IsBox ?? false) || Cards.Any(static card => card.Kind == ReceiveItemType.GACHA)))
            return;
        asked.Add(mail.PostSerial);
        NetworkSession.Instant.On_rq_read_post(mail.PostSerial);
    }

    /// <summary>Opens all mails without boxes. False if there are none to open.</summary>
    public bool OpenAll()
    {
        List<long> serials =
        [
            .. PostData.Where(mail => !mail.Received && !mail.IsBox && !asked.Contains(mail.PostSerial))
                .Select(static mail => mail.PostSerial),
        ];
        if (serials.Count == 0) return false;
        asked.UnionWith(serials);
        AskForAll(serials);
        return true;
    }

    /// <summary>
    /// Repeats requests whose answers were lost with the connection. For mails that it has already opened, the server sends the contents
    /// again.
    /// </summary>
    public void AskAgain()
    {
        if (asked.Count == 0) return;
        ILookup<bool, long> boxes = asked.ToLookup(serial => Find(serial)?.IsBox ?? false);
        foreach (long box in boxes[true]) NetworkSession.Instant.On_rq_read_post(box);
        AskForAll(boxes[false]);
    }

    /// <summary>Called when a mail that the player wants to open isn't there any more: loads the list again.</summary>
    public void Refuse()
    {
        asked.Clear();
        NetworkSession.Instant.On_rq_post_list();
    }

    /// <summary>Called when the server has failed to open mails, as on a full disk: lets the player try again.</summary>
    public void StopOpening() => asked.Clear();

    public void ReceiveReadPostData(rs_read_post message)
    {
        ReadPostData read = new(message.postSerial, message.postType, message.itemIndex, message.itemParam1);
        Take(read);
        (celebrated.Contains(read.Kind) && (read.Kind != ReceiveItemType.MATERIAL || read.IsRareMaterial) ? Cards : Names).Enqueue(read);
    }

    /// <summary>Mails that couldn't be opened stay closed.</summary>
    public void ReceiveReadPostDatas(rs_read_post_list message)
    {
        asked.ExceptWith(message.postSerial);
        List<ReadPostData> reads = [];
        for (int i = 0; i < message.result.Count; i++)
        {
            if (message.result[i] == 0)
                reads.Add(new(message.postSerial[i], message.postType[i], message.itemIndex[i], message.itemParam1[i]));
        }

        reads.ForEach(Take);
        foreach (ReceiveItemType kind in named)
        {
            List<ReadPostData> alike = reads.FindAll(read => read.Kind == kind);
            if (alike.Count > 0 && summed.Contains(kind))
                alike = [alike[0] with { PostSerial = 0, ItemAmount = alike.Sum(static read => read.ItemAmount) }];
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

    static void AskForAll(IEnumerable<long> serials)
    {
        foreach (long[] some in serials.Chunk(MostInRequest)) NetworkSession.Instant.On_rq_read_post_list([.. some]);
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
