using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>Chips that upgrade and copy cues, and how many of each the player has.</summary>
sealed partial class ShopMaterialChipController : ShopPage
{
    const int UpgradeChip = 2100, CopyChip = 2200;

    readonly StockLabel upgrade = new(UpgradeChip) { Pivot = Pivot.Right, At = new(508f, 238f) },
        copy = new(CopyChip) { Pivot = Pivot.Right, At = new(608f, 238f) };

    public ShopMaterialChipController() : base(NewList(), NewRows()) => Children = [upgrade, copy];

    /// <summary>Whether chips are on sale. The server usually sells none, since no menu uses them yet.</summary>
    public static bool IsOpen => OnSale.Any();

    protected override IEnumerable<ShopProductsData> Products => OnSale.OrderBy(static product => product.data.shop_TabOrder);

    static IEnumerable<ShopProductsData> OnSale => ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL).Where(static product =>
        product is { saleItemSerial: > 0, data.shop_Type: ESHOP_SHOP_TYPE.MATERIAL }
        && TableUtil.Find<BS_MATERIAL>(product.data.shop_MaterialIndex)
            ?.Material_Type is EMATERIAL_TYPE.UPGRADE_CHIP or EMATERIAL_TYPE.COPY_CHIP);

    protected override ProductCard NewCard(ShopProductsData product) => new MaterialShopCard(product);

    protected override void InitData()
    {
        base.InitData();
        Count();
    }

    [Hears(nameof(ReferenceManager.UpdateMaterialData))]
    void Count()
    {
        upgrade.Refresh();
        copy.Refresh();
    }
}
