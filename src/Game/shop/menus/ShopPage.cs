namespace Felthaven.Game.Shop.Menus;

/// <summary>
/// One page of a shop, with a card for each product. The player confirms a purchase before it is sent, and the server's answer updates the
/// cards.
/// </summary>
abstract partial class ShopPage : Controller
{
    readonly ServerCall<rs_purchase_item> buying;
    readonly ServerCall<rs_piece_complete> completing;
    readonly Grid grid;
    readonly List<ProductCard> cards = [];

    /// <param name="area">Scrolls the cards.</param>
    /// <param name="grid">Arranges the cards.</param>
    protected ShopPage(ScrollArea area, Grid grid)
    {
        buying = new(this) { Covers = true, IfLost = static () => NetworkSession.Instant.On_rq_item_sale_data(), Ended = Settle };
        completing = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult, Ended = Refresh };
        this.grid = grid;
        grid.At = new(-462f, 0f);
        On = false;
        area.Children = [grid];
        Children = [Area = area];
    }

    protected ScrollArea Area { get; }

    /// <summary>A list as wide as the screen, below title and tabs.</summary>
    protected static ScrollArea NewList(int height = 556) =>
        new(Screen.UnitsWide, height) { At = new(0f, 202f - height / 2f), View = { Margin = new(32f, 10f) }, Fade = 12 };

    /// <summary>Four low cards to a row.</summary>
    protected static Grid NewRows() => new(308f, 268f, perLine: 4);

    /// <summary>In their order on the page.</summary>
    protected abstract IEnumerable<ShopProductsData> Products { get; }

    /// <summary>The product that the player is buying, until the server has answered.</summary>
    protected ShopProductsData? Wanted { get; private set; }

    protected abstract ProductCard NewCard(ShopProductsData product);

    protected override void InitData()
    {
        Wanted = null;
        Fill();
        Area.View.ToStart();
    }

    /// <summary>Called when prices, or what is left or owned, may have changed.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    [Hears(nameof(ReferenceManager.CueChangeData))]
    protected void Refresh()
    {
        if (!IsActive) return;
        ProductCard? first = cards.FirstOrDefault();
        Fill();
        // The pointer may be about to press a card that has another place now, or is gone.
        if (cards.FirstOrDefault() != first) Pointer.IgnorePresses();
    }

    /// <summary>Called when the player presses the product's price.</summary>
    protected virtual void Buy(ShopProductsData product)
    {
        if (!Buying.IsNotEnoughMoney(product)) Ask(product);
    }

    /// <summary>Asks the player to confirm. The question covers the cards, so it names the product.</summary>
    protected void Ask(ShopProductsData product, int count = 1)
    {
        (string name, string price, string money) =
            (product.NameFor(count), ProductCard.PriceOf(product, count), Wording.ShopPaymentTypeLocalize(product.data.shop_PaymentType));
        Ask(product, name == "" ? Say.BuyThisFor(price, money) : Say.BuyFor(name, price, money), count);
    }

    protected void Ask(ShopProductsData product, string question, int count = 1)
    {
        // The price may change while the question is open. The player only buys at the price that was shown.
        long sale = product.saleItemSerial;
        PopupManager.Instant.AddMsgBoxOkCancel(
            () => Send(product, sale, count), null, question, Wording.OK, Wording.CANCEL, instantCallback: true);
    }

    protected void Send(ShopProductsData product, long sale, int count = 1)
    {
        Wanted = product;
        if (count > 1) product.SendMultiPurchasePacket(count, buying, sale);
        else product.SendPurchasePacket(buying, sale);
    }

    /// <summary>
    /// Shows that the purchase is complete. With the last missing piece of a cue, the player gets the cue at once.
    /// </summary>
    protected virtual void ShowBought(ShopProductsData product)
    {
        CuePieceData? pieces =
            product.data.shop_Type == BS_DATA.ESHOP_SHOP_TYPE.CUE_PIECE ? CueModel.FindPieces(product.data.shop_CuePieceIndex) : null;
        string news = pieces == null ? Texts.Get(Say.ItsYours) : $"{pieces.Name}: {Say.Pieces(pieces.CurrAmount, pieces.CompleteAmount)}";
        if (IsActive && pieces is { IsReady: true }) MakeCue(pieces);
        else PopupManager.Instant.AddToastMsg(null, news);
    }

    protected void MakeCue(CuePieceData pieces) => completing.On_rq_piece_complete(pieces.Serial);

    /// <summary>The answer may come after the player has left the shop, and is shown all the same.</summary>
    [Hears]
    void OnPurchase(rs_purchase_item message)
    {
        if (Wanted is not { } bought || bought.data.index != message.shopIndex) return;
        Wanted = null;
        bought.remainBuyCount = message.param1;
        Refresh();
        ShowBought(bought);
    }

    /// <summary>Called when no answer is due any more. If the server has refused, the lobby shows why.</summary>
    void Settle()
    {
        Wanted = null;
        Refresh();
    }

    protected virtual void Fill()
    {
        ShopProductsData[] products = [.. Products];
        // If the products are the same, their cards are kept, so that the list stays where the player has scrolled.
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
