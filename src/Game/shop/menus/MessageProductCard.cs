/*
 * Wraps a ChatPackCard as a product on sale and hands it the price button, which the base class
 * keeps up to date through ShowPrice.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>A pack of sentences on sale.</summary>
sealed class MessageProductCard : ProductCard
{
    /// <summary>
    /// Null when the table has no row for the pack.
    /// </summary>
    readonly ChatPackCard? card;

    public MessageProductCard(ShopProductsData product) : base(product, ChatPackCard.CardWidth, ChatPackCard.CardHeight, ButtonSize.Small)
    {
        Price.At = new Vector2(-50f, -90f);
        Price.Width = 152;
        if (TableUtil.Find<BS_MESSAGEPACKTABLE>(product.data.shop_MessagePackIndex) is { } pack)
            Children = [card = new ChatPackCard(pack, Price)];
    }

    public override void Refresh()
    {
        card?.Refresh();
        ShowPrice();
    }

    protected override void Paint(Canvas canvas) { }
}
