namespace Felthaven.Game.Shop.Menus;

/// <summary>
/// One page of a shop: a card for each thing on sale, and how it is bought. The player is asked first; then the server answers, and the
/// cards show what has changed.
/// </summary>
abstract partial class ShopPage : Controller
{
    readonly Question<rs_purchase_item> buying;
    readonly Grid grid;
    readonly List<ProductCard> cards = [];

    /// <param name="area">Where the cards lie.</param>
    /// <param name="grid">Puts them in order.</param>
    protected ShopPage(ScrollArea area, Grid grid)
    {
        buying = new(this) { Covers = true, IfLost = static () => NetworkSession.Instant.On_rq_item_sale_data(), Ended = Settle };
        this.grid = grid;
        grid.At = new(-462f, 0f);
        On = false;
        area.Children = [grid];
        Children = [Area = area];
    }

    protected ScrollArea Area { get; }

    /// <summary>Below title and tabs, as wide as the screen.</summary>
    protected static ScrollArea NewList(int height = 556) => new(Screen.UnitsWide, height) { At = new(0f, 202f - height / 2f), View = { Margin = new(32f, 10f) }, Fade = 12 };

    /// <summary>Four low cards to a row.</summary>
    protected static Grid NewRows() => new(308f, 268f, perLine: 4);

    /// <summary>In their order on the page.</summary>
    protected abstract IEnumerable<ShopProductsData> Products { get; }

    /// <summary>Asked for, and not answered yet.</summary>
    protected ShopProductsData? Wanted { get; private set; }

    protected abstract ProductCard NewCard(ShopProductsData product);

    protected override void InitData()
    {
        Wanted = null;
        Fill();
        Area.View.ToStart();
    }

    /// <summary>Prices, what is left and what is owned may have changed.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    protected void Refresh()
    {
        if (IsActive) Fill();
    }

    /// <summary>The player has pressed its price.</summary>
    protected virtual void Buy(ShopProductsData product)
    {
        if (!Buying.IsNotEnoughMoney(product)) Ask(product);
    }

    /// <summary>The question covers the cards, so it names what it is about.</summary>
    protected void Ask(ShopProductsData product)
    {
        (string name, string price, string money) = (product.Name, ProductCard.PriceOf(product), Wording.ShopPaymentTypeLocalize(product.data.shop_PaymentType));
        Ask(product, name == "" ? Say.BuyThisFor(price, money) : Say.BuyFor(name, price, money));
    }

    protected void Ask(ShopProductsData product, string question, int count = 1)
    {
        // At midnight prices may change while the question stands there.
        long sale = product.saleItemSerial;
        PopupManager.Instant.AddMsgBoxOkCancel(() => Send(product, sale, count), null, question, Wording.OK, Wording.CANCEL, instantCallback: true);
    }

    protected void Send(ShopProductsData product, long sale, int count = 1)
    {
        Wanted = product;
        if (count > 1) product.SendMultiPurchasePacket(count, buying, sale);
        else product.SendPurchasePacket(buying, sale);
    }

    /// <summary>The player has it.</summary>
    protected virtual void Tell(ShopProductsData product) => PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ItsYours));

    /// <summary>It may come when the player has left the shop, and still waits.</summary>
    [Hears]
    void OnPurchase(rs_purchase_item message)
    {
        if (Wanted is not { } bought || bought.data.index != message.shopIndex) return;
        Wanted = null;
        bought.remainBuyCount = message.param1;
        Refresh();
        Tell(bought);
    }

    /// <summary>After a refusal the lobby tells the player why. The cards show again how things are.</summary>
    void Settle()
    {
        Wanted = null;
        Refresh();
    }

    protected virtual void Fill()
    {
        ShopProductsData[] products = [.. Products];
        // The same cards stay where they are: the player may have gone on to one further along.
        if (!products.SequenceEqual(cards.Select(static card => card.Product)))
        {
            cards.Clear();
            grid.Fill(products, MakeCard);
        }

        foreach (ProductCard card in cards) card.Refresh();
    }

    SceneObject MakeCard(ShopProductsData product)
    {
        ProductCard card = NewCard(product);
        card.Price.Clicked = () => Buy(product);
        cards.Add(card);
        return card;
    }
}
