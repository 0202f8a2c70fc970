namespace Felthaven.Game.Shop;

/// <summary>What the shop sells. Empty until the tables are loaded.</summary>
public sealed partial class ShopProducts : ScriptSingleton<ShopProducts>
{
    /// <summary>
    /// Row of the club's buff for points. The server sends its end with the state of the club, not with the list of sales.
    /// </summary>
    const int PointBuffIndex = 110006;

    const int OwnStore = 0;

    Dictionary<int, ShopProductsData> products = [];

    /// <summary>Called when the server has sent the list of sales or the club's buffs.</summary>
    public Action? InsertCompleteData { get; set; }

    /// <summary>Has to be called again after the tables have changed.</summary>
    public void Initialize() => products = TableUtil.All<BS_SHOPTABLE>()
        .Where(static row => row.shop_PaymentType != BS_DATA.ESHOP_PAYMENT_TYPE.REALMONEY || row.shop_OSType == OwnStore)
        .OrderBy(static row => row.shop_Group)
        .DistinctBy(static row => row.index)
        .ToDictionary(static row => row.index, static row => new ShopProductsData { data = row });

    public ShopProductsData? GetData(int tableIndex) => products.GetValueOrDefault(tableIndex);

    /// <summary>In the table's order.</summary>
    public List<ShopProductsData> GetDataList(BS_DATA.ESHOP_SHOP_GROUP shop_Group) =>
        [.. products.Values.Where(product => product.data.shop_Group == shop_Group)];

    /// <summary>Whether the player can buy this cue, or try it.</summary>
    public bool OffersCue(int cue) => products.Values.Any(product =>
        product is { data.shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE, remainBuyCount: > 0 } && product.data.shop_CueIndex == cue);

    /// <summary>Boxes for members of a club.</summary>
    public IReadOnlyList<ShopProductsData> ClubDraws => [.. GetDataList(BS_DATA.ESHOP_SHOP_GROUP.CLUB)
        .Where(static product => product.data.shop_Type == BS_DATA.ESHOP_SHOP_TYPE.GACHA)
        .OrderBy(static product => product.data.shop_TabOrder)];

    /// <summary>Takes one page of the list. The first page ends all earlier sales.</summary>
    public void SetItemSaleData(rs_item_sale_data_list message)
    {
        if (message.pageIndex < 1) ClearSaleData();
        for (int i = 0; i < message.shopIndex.Count; i++)
        {
            if (GetData(message.shopIndex[i]) is not { } product) continue;
            product.saleItemSerial = message.shopSerial[i];
            product.remainBuyCount = message.remainBuyCount[i];
            product.maxBuyCount = message.maxBuyCount[i];
            product.serverRemainPeriodTime = message.remainPeriodTime[i];
            product.remainUpdateTime = ServerTime.In(message.remainUpdateTime[i]);
            product.remainPeriodTime = ServerTime.ReadyIn(message.remainPeriodTime[i]);
            product.discountCost = message.discountCost[i];
            product.discountRate = message.discountRate[i];
            product.isHot = message.hotSale[i] != 0;
        }
    }

    public void SetItemSaleDataEnd() => InsertCompleteData?.Invoke();

    public void ClearSaleData()
    {
        foreach (ShopProductsData product in products.Values.Where(static product => product.data.index != PointBuffIndex))
            product.EndSale();
    }

    public void SetClubBuffSaleData(rs_guild_status message)
    {
        const int PointBuff = 1;
        if (GetData(PointBuffIndex) is { } product)
        {
            int row = message.statusIndex.IndexOf(PointBuff);
            product.remainUpdateTime = row < 0 ? default : ServerTime.In(message.remainDate[row]);
        }

        InsertCompleteData?.Invoke();
    }

    protected internal override void OnEnabled() => MenuModels.Forgotten += Forget;

    protected override void OnDisabled() => MenuModels.Forgotten -= Forget;

    void Forget()
    {
        foreach (ShopProductsData product in products.Values) product.EndSale();
    }
}
