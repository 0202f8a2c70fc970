using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>Packs of sentences for the chat. The shop for PvP coins has the same page.</summary>
sealed partial class ShopMessageController() : ShopPage(NewList(), NewRows())
{
    protected override IEnumerable<ShopProductsData> Products =>
        ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.PVP)
            .Where(static product => product.data.shop_Type == ESHOP_SHOP_TYPE.MESSAGEPACK)
            .OrderBy(static product => product.data.shop_TabOrder);

    protected override ProductCard NewCard(ShopProductsData product) => new MessageProductCard(product);
}
