using Felthaven.Game.News.Events;

namespace Felthaven.Game.Shop.Events;

/// <summary>Packages that are only sold for a time, and the deals of the day.</summary>
public sealed class EventPurchaseFullPopupModel : MenuModel<EventPurchaseFullPopupModel>
{
    const int Package = 2;

    public int CurrEventPageIndex { get; set; }

    public List<EventPurchasePack> EventPurchasePacks { get; private set; } = [];

    /// <summary>The left deal of the day and the right one.</summary>
    public DailyDealData[] dealItem { get; } = [new(), new()];

    public bool isDealReady => dealItem.All(static deal => deal.IsOn) && dealItem.Any(static deal => deal.isItemReady);

    public event Action? ReceiveDailyDealData;

    public void Set(rs_login_event_data message)
    {
        EventPurchasePacks =
        [
            .. Enumerable.Range(0, message.types.Count)
                .Where(i => message.types[i] == Package && !IsOwnedCue(message.param2[i])).Select(i => Pack(message, i)),
        ];
    }

    /// <summary>Removes packages with a cue that the player owns by now.</summary>
    public void ReCheckCuePackageValid() => EventPurchasePacks.RemoveAll(static pack => IsOwnedCue(pack.ShopIndex));

    /// <summary>The event names the row of the deal on the right. The deal on the left is the row before it.</summary>
    public void ReceivedDailyDealProtocol(rs_time_event message)
    {
        if (TableUtil.Find<BS_TIME_EVENT>(message.timeEventIndex) is not { } time) return;
        dealItem[0].Set(time.Param1 - 1, message.remainTime);
        dealItem[1].Set(time.Param1, message.remainTime);
        ReceiveDailyDealData?.Invoke();
    }

    public void UpdateDailyDealData()
    {
        foreach (DailyDealData deal in dealItem) deal.Refresh();
    }

    static bool IsOwnedCue(int shopIndex) =>
        TableUtil.Find<BS_SHOPTABLE>(shopIndex) is { shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE } row
        && CueModel.isOwnedFromCueIndex(row.shop_CueIndex);

    static string TitleOf(int shopIndex) => TableUtil.Find<BS_SHOPTABLE>(shopIndex) is { } row ? Texts.Get(row.shop_Desc) : "";

    static EventPurchasePack Pack(rs_login_event_data message, int i)
    {
        string link = EventPageFullPopupModel.PictureLinkOf(message.msgs[i]);
        EventPurchasePack pack = new()
        {
            ID = UIDefine.EventPurchaseBaseID + i,
            Message = link == "" ? message.msgs[i] : "",
            Title = message.titles[i] == "" ? TitleOf(message.param2[i]) : message.titles[i],
            ShopSerial = message.param1[i],
            ShopIndex = message.param2[i],
            EndsTime = message.remainTime[i] + ServerTime.CurrentTime,
        };
        if (link == "") return pack;
        NetData.Instant.DownloadPictureLocalCache(link, pack.Texture, pack.ID);
        NetData.Instant.DownloadPictureLocalCache(
            EventPageFullPopupModel.BannerOf(link), pack.BannerTexture, pack.ID + UIDefine.EventPageBannerBaseID);
        return pack;
    }
}
