/*
 * Lists the cue pieces of the PvP shop in tab order, and gives each card a second button beside
 * the price. The price goes through ShopPage.Buy for one pack; the other button goes to
 * BuyMissing, which makes the cue or asks about several packs.
 */
using Felthaven.Game.Shop.Menus;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Pvp;

/// <summary>Sells pieces of cues, one pack at a time or several for the next whole cue.</summary>
sealed partial class PvPShopCuePiecesController() : ShopPage(NewList(), new Grid(308f, CuePieceShopCard.CardHeight + 16f, perLine: 4))
{
    protected override IEnumerable<ShopProductsData> Products => ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.PVP)
        .Where(static product => product.data.shop_Type == ESHOP_SHOP_TYPE.CUE_PIECE)
        .OrderBy(static product => product.data.shop_TabOrder);

    protected override ProductCard NewCard(ShopProductsData product)
    {
        CuePieceShopCard card = new(product);
        card.Missing.Clicked = () => BuyMissing(card);
        return card;
    }

    void BuyMissing(CuePieceShopCard card)
    {
        BS_SHOPTABLE row = card.Product.data;
        if (card.Owned >= card.Needed)
        {
            // The button is only on if Needed is above 0, so Owned is above 0 here and the record
            // exists.
            MakeCue(CueModel.FindPieces(row.shop_CuePieceIndex)!);
            return;
        }

        if (Buying.IsNotEnoughMoney(card.Product)) return;
        int price = (int)card.Product.CurrentSaleCost;
        // With 50 needed, 42 owned and 5 in a pack, 8 are missing: (8 + 4) / 5 = 2 packs, or fewer
        // if the coins run out.
        int packs = PiecePacks.For(card.Needed, card.Owned, row.shop_Param_1, price, NetData.Instant.AccountProfile.money.PVPCoin);
        Ask(card.Product, packs);
    }
}
