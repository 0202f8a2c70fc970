namespace Felthaven.Game.Shop.Menus;

/// <summary>Something on sale, with its price on a button.</summary>
public abstract class ProductCard : Widget
{
    protected ProductCard(ShopProductsData product, int width, int height, ButtonSize priceSize = ButtonSize.Medium)
    {
        Product = product;
        Name = $"Product {product.data.index}";
        Size = (width, height);
        // The list can be pulled by its cards.
        With = [new HitArea(), new DragHelper()];
        Price = new MenuButton(size: priceSize) { Name = $"Buy {product.data.index}" };
    }

    public ShopProductsData Product { get; }

    public MenuButton Price { get; }

    /// <summary>As it stands on the button and in the question, and as it leaves the purse.</summary>
    public static string PriceOf(ShopProductsData product) => AmountText.ConvertNumberText((long)product.CurrentSaleCost, isConvert: false);

    /// <summary>Shows how it stands now.</summary>
    public abstract void Refresh();

    protected void ShowPrice()
    {
        Price.Icon = SpriteNames.ShopPaymentTypeSprite(Product.data);
        Price.Text = PriceOf(Product);
        Price.Kind = Product.IsInSale ? ButtonKind.Primary : ButtonKind.Secondary;
    }
}
