using Felthaven.Game.Shop.Menus;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Pvp;

/// <summary>Sells pieces of cues, one pack at a time or several for the next whole cue.</summary>
sealed partial class PvPShopCuePiecesController : ShopPage
{
    readonly Question<rs_piece_complete> completing;

    public PvPShopCuePiecesController() : base(NewList(), new Grid(308f, CuePieceShopCard.CardHeight + 16f, perLine: 4)) =>
        completing = new(this) { Covers = true, IfLost = Question.LoginTells, Ended = Refresh };

    protected override IEnumerable<ShopProductsData> Products => ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.PVP)
        .Where(static product => product.data.shop_Type == ESHOP_SHOP_TYPE.CUE_PIECE)
        .OrderBy(static product => product.data.shop_TabOrder);

    protected override ProductCard NewCard(ShopProductsData product)
    {
        CuePieceShopCard card = new(product);
        card.Missing.Clicked = () => BuyMissing(card);
        return card;
    }

    /// <summary>With the last missing piece the player gets the cue at once.</summary>
    protected override void Tell(ShopProductsData product)
    {
        if (IsActive && CueModel.FindPieces(product.data.shop_CuePieceIndex) is { IsReady: true } pieces)
            completing.On_rq_piece_complete(pieces.Serial);
        else base.Tell(product);
    }

    void BuyMissing(CuePieceShopCard card)
    {
        BS_SHOPTABLE row = card.Product.data;
        if (card.Owned >= card.Needed)
        {
            completing.On_rq_piece_complete(CueModel.FindPieces(row.shop_CuePieceIndex)!.Serial);
            return;
        }

        if (Buying.IsNotEnoughMoney(card.Product)) return;
        int price = (int)card.Product.CurrentSaleCost;
        int packs = PiecePacks.For(card.Needed, card.Owned, row.shop_Param_1, price, NetData.Instant.AccountProfile.money.PVPCoin);
        string question = Say.BuyPiecesFor(row.shop_Param_1 * packs, price * packs, Wording.ShopPaymentTypeLocalize(row.shop_PaymentType));
        Ask(card.Product, question, packs);
    }
}
