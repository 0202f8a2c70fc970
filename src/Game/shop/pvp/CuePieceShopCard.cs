/*
 * Shows one product of cue pieces as a card, with the cue on its cloth, its grade and figures, the
 * count of pieces and two buttons. The constructor finds the cue through the row's piece index and
 * lays out all that stays the same. Refresh sets what changes with the player's stock: the owned
 * mark, the count, the price and which buttons can be pressed. The clicks are set from outside,
 * Price by ShopPage and Missing by PvPShopCuePiecesController.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Shop.Pvp;

/// <summary>Sells the pieces of a cue.</summary>
sealed class CuePieceShopCard : ProductCard
{
    public const int CardHeight = 404;

    const int CardWidth = 292, ClothHeight = 200, ButtonWidth = 120;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    /// <summary>
    /// Built from the table with serial 0 instead of the player's own record, so it doesn't depend
    /// on the player having any pieces. It is null if the table lacks the index; then name and
    /// figures stay empty and Needed is 0.
    /// </summary>
    readonly CuePieceData? pieces;
    readonly Label count = new("", TextStyles.Name) { Pivot = Pivot.Left, At = sheet.Place(22, 306) };
    readonly Pill owned = new(new Sprite("check", 20, 20), new Label("", TextStyles.Label) { Key = Say.Owned })
    {
        Pivot = Pivot.Right,
        At = sheet.Place(276, 34),
    };

    public CuePieceShopCard(ShopProductsData product) : base(product, CardWidth, CardHeight)
    {
        BS_SHOPTABLE row = product.data;
        if (TableUtil.Find<BS_CUE_PIECE>(row.shop_CuePieceIndex) is { } table) pieces = new CuePieceData { Serial = 0, Table = table };
        Price.At = sheet.Place(82, 356);
        Price.Width = ButtonWidth;
        // Needed reads pieces, so pieces must be set before this. PiecePacks.For divides by the
        // pieces needed and by the pieces in a pack, so a row where either is 0 doesn't show this
        // button.
        Missing = new MenuButton(Say.CompleteCue)
        {
            Name = $"Complete {row.index}",
            Width = ButtonWidth,
            At = sheet.Place(210, 356),
            On = Needed > 0 && row is { shop_Param_1: > 0, shop_PaymentCost: >= 1 },
        };
        GradeStars stars = new(18, step: 17f) { Pivot = Pivot.Right, At = sheet.Place(270, 238) };
        CueFigures figures = new(258) { At = sheet.Place(22, 272), On = pieces != null };
        if (pieces != null)
        {
            stars.Set(pieces);
            figures.Set(pieces.Whole);
        }

        Children =
        [
            new GoodsCloth(CardWidth, ClothHeight)
            {
                Rank = CueUtils.CueRarenessMarks(pieces?.Rareness ?? 1),
                Cue = pieces?.Image,
                At = sheet.Place(146, ClothHeight / 2f),
            },
            new Badge(Say.PlusPieces(row.shop_Param_1))
            {
                Face = Palette.Ink0,
                Ring = 0f,
                Height = 40,
                Sides = 26,
                Pivot = Pivot.Right,
                At = sheet.Place(276, 172),
                Label = { Style = TextStyles.Item },
            },
            new Label(pieces?.Name ?? "", TextStyles.Item)
            {
                Pivot = Pivot.Left,
                At = sheet.Place(22, 238),
                Sizing = TextSizing.Shrink,
                Size = (170, 30),
            },
            stars, figures,
            new Sprite("cue_piece", 40, 40) { At = sheet.Place(34, 34) },
            owned, count, Price, Missing,
        ];
    }

    /// <summary>Button that buys missing pieces, or makes the cue once there are enough.</summary>
    public MenuButton Missing { get; }

    /// <summary>How many pieces make a cue.</summary>
    public int Needed => pieces?.CompleteAmount ?? 0;

    /// <summary>
    /// Looked up again at each read, so it follows the player's purchases, while Needed comes from
    /// the table. No record counts as 0.
    /// </summary>
    public int Owned => CueModel.FindPieces(Product.data.shop_CuePieceIndex)?.CurrAmount ?? 0;

    public override void Refresh()
    {
        owned.On = pieces is { IsCueOwned: true };
        count.Text = Say.Pieces(Owned, Needed);
        ShowPrice();
        // The same cue a second time would be of no use, and neither would more pieces than it needs.
        Missing.Usable = !owned.On;
        // Single packs are sold only while pieces are missing. With 50 of 50, Price is blocked but
        // Missing stays usable, because pressing it then makes the cue.
        Price.Usable = Missing.Usable && Owned < Needed;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);
}
