namespace Felthaven.Game.Shop.Events;

/// <summary>One of the two deals of the day.</summary>
public sealed class DailyDealData
{
    /// <summary>The deal's picture; white until it has been downloaded.</summary>
    public Textures itemTexture { get; } = new();

    /// <summary>Null until the server has sent the deals.</summary>
    public ShopProductsData? shopData { get; private set; }

    /// <summary>End of the deal, by <see cref="ServerTime.CurrentTime"/>.</summary>
    public long remainTime { get; private set; }

    /// <summary>When the deal can be bought, by <see cref="ServerTime.CurrentTime"/>; 0 for at once.</summary>
    public long remainPTime { get; private set; }

    /// <summary>Whether the deal is known and hasn't ended.</summary>
    public bool IsOn => shopData != null && remainTime > ServerTime.CurrentTime;

    public bool isItemReady => remainPTime <= ServerTime.CurrentTime;

    /// <summary>Passed to NetData.FinishedDownload when the deal's picture has been downloaded.</summary>
    public int ID => shopData == null ? 0 : shopData.data.index + UIDefine.DailyDealBaseID;

    public void Set(int shopIndex, long secondsLeft)
    {
        shopData = ShopProducts.Instant.GetData(shopIndex);
        remainTime = secondsLeft + ServerTime.CurrentTime;
        Refresh();
        itemTexture.Texture = UIDefine.WhiteTexture;
        if (shopData?.data.shop_PackImage is { Length: > 0 } picture)
            NetData.Instant.DownloadPictureLocalCache(PlayerSetting.Instant.Pictures + picture, itemTexture, ID);
    }

    /// <summary>Updates <see cref="remainPTime"/> after the list of sales has changed.</summary>
    public void Refresh()
    {
        double wait = shopData == null ? 0 : Math.Ceiling(ServerTime.Parse2TimeSpan(shopData.remainPeriodTime).TotalSeconds);
        remainPTime = wait < 1 ? 0 : (long)wait + ServerTime.CurrentTime;
    }
}
