/*
 * Puts a purchase card for each club draw in one panel, with counts and times filled in by hand.
 * The shipped tables are loaded and sorted before the shop is initialized, and the cards are built
 * from the products that the shop then holds.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>Boxes that a club could sell. No menu has them.</summary>
static class DrawCardsPlace
{
    [Place("draw-cards", "two boxes that a club could sell, one of them sold out", HasServer = true)]
    public static SceneObject Build()
    {
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        ShopProducts.Instant.Initialize();
        DrawCard[] cards = [.. ShopProducts.Instant.ClubDraws.Select(static (product, place) =>
        {
            (product.remainBuyCount, product.maxBuyCount) = (1 - place, 1);
            product.remainPeriodTime = ServerTime.In(3725);
            // Place 0 stands at x = -160 with one purchase left; place 1 stands at x = 160 with
            // none, which makes it the sold-out card.
            DrawCard card = new(product) { At = new(320f * place - 160f, 0f), Ended = static () => { } };
            card.Refresh();
            return card;
        })];
        // Needs at least two club draws, since index 1 is out of range otherwise.
        cards[1].Art = $"http://{PlayerSetting.Instant.GetServerIp()}:{PlayerSetting.Instant.GetServerPort()}/pictures/offer_1.jpg";
        InterfaceRoot root = InterfaceRoot.WithCamera("Draws");
        root.Children = [new Panel { Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), .. cards] }];
        return new SceneObject { Children = [root] };
    }
}
