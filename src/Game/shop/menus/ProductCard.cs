namespace Felthaven.Game.Shop.Menus;

/// <summary>Something on sale, with its price on a button.</summary>
public abstract class ProductCard : Widget
{
    protected ProductCard(ShopProductsData product, int width, int height, ButtonSize priceSize = ButtonSize.Medium)
    {
        Product = product;
        Name = $"Product {product.data.index}";
        Size = (width, height);
        // Lets the player drag the list by its cards.
        With = [new HitArea(), new DragHelper()];
        Price = new MenuButton(size: priceSize) { Name = $"Buy {product.data.index}" };
    }

    public ShopProductsData Product { get; }

    public MenuButton Price { get; }

    /// <summary>The exact amount that the player would pay now, never shortened.</summary>
    public static string PriceOf(ShopProductsData product, int count = 1) =>
        AmountText.ConvertNumberText((long)product.CurrentSaleCost * count, isConvert: false);

    /// <summary>Shows the product's current price and state.</summary>
    public abstract void Refresh();

    protected void ShowPrice()
    {
        Price.Icon = SpriteNames.ShopPaymentTypeSprite(Product.data);
        Price.Text = PriceOf(Product);
        Price.Kind = Product.IsInSale ? ButtonKind.Primary : ButtonKind.Secondary;
    }
}
