/*
 * Shows an offer of the day, which may be pieces of a cue, a material or a whole cue. The
 * constructor reduces the three kinds to a few shared values, such as rank, rareness and amount,
 * and builds one layout from them. Refresh then sets what changes with purchases: the owned mark,
 * the count line and the price button.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>Something that is only sold today: pieces of a cue, a material, a cue.</summary>
sealed class DailyShopCard : ProductCard
{
    public const int CardWidth = 292, CardHeight = 440;

    const int ClothHeight = 204;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    readonly Label left = new("", TextStyles.Detail) { Pivot = Pivot.Left, At = sheet.Place(22, 336) };

    readonly Pill owned = new(new Sprite("check", 20, 20), new Label("", TextStyles.Label) { Key = Say.Owned })
    {
        Pivot = Pivot.Right,
        At = sheet.Place(276, 34),
    };
    /// <summary>
    /// Stays null unless the row sells pieces and their record is found. Refresh uses it to see
    /// whether the whole cue is owned.
    /// </summary>
    readonly CuePieceData? pieces;

    public DailyShopCard(ShopProductsData product) : base(product, CardWidth, CardHeight)
    {
        BS_SHOPTABLE row = product.data;
        BS_MATERIAL? material = row.shop_Type == ESHOP_SHOP_TYPE.MATERIAL ? TableUtil.Find<BS_MATERIAL>(row.shop_MaterialIndex) : null;
        if (row.shop_Type == ESHOP_SHOP_TYPE.CUE_PIECE && TableUtil.Find<BS_CUE_PIECE>(row.shop_CuePieceIndex) is { } piece)
            pieces = new CuePieceData { Serial = 0, Table = piece };
        // Pieces and whole cues share this interface, so name, picture, stars and rareness need no
        // separate cases. It is null for a material.
        ICueDataType? cue = row.shop_Type == ESHOP_SHOP_TYPE.CUE ? CueModel.CreateShopCueData(row.shop_CueIndex, row.shop_Param_1) : pieces;
        // A material's grade is added to 20100 to get the text's key: grade 3 reads text 20103.
        string rareness = cue != null ? Texts.Get(CueUtils.CueRarenessText(cue.Rareness))
            : material != null ? Texts.Get($"{20100 + material.Grade}")
            : "";
        // A material's grade serves as its rank, and 1 is used if neither a cue nor a material was
        // found.
        int rank = cue != null ? CueUtils.CueRarenessMarks(cue.Rareness) : material?.Grade ?? 1;
        // In a cue's row shop_Param_1 goes into making the cue, so it can't be an amount there,
        // and one is sold. In other rows it is the number of items.
        int amount = row.shop_Type == ESHOP_SHOP_TYPE.CUE ? 1 : row.shop_Param_1;
        GradeStars stars = new(18, step: 17f) { Pivot = Pivot.Right, At = sheet.Place(270, 236) };
        CueFigures figures = new(258) { At = sheet.Place(22, 270), On = cue != null };
        if (cue != null)
        {
            stars.Set(cue);
            // Pieces have no values to show, so a cue of the same index and grade is made for the
            // figures.
            figures.Set(CueModel.CreateShopCueData(cue.CueIndex, cue.Grade));
        }

        Price.At = sheet.Place(146, 392);
        Price.Width = 248;
        Children =
        [
            new GoodsCloth(CardWidth, ClothHeight)
            {
                Rank = rank,
                Cue = cue?.Image,
                Thing = material?.Icon_Name ?? "",
                At = sheet.Place(146, ClothHeight / 2f),
            },
            new Sprite(row.shop_Type == ESHOP_SHOP_TYPE.CUE_PIECE ? "cue_piece" : "", 52, 52) { At = sheet.Place(44, 46) },
            new Badge(AmountText.Times(amount))
            {
                Face = Palette.Ink0,
                Ring = 0f,
                Height = 40,
                Sides = 26,
                Pivot = Pivot.Right,
                At = sheet.Place(276, 176),
                Label = { Style = TextStyles.Item },
            },
            new Label(cue?.Name ?? (material == null ? "" : Texts.Get($"{material.Material_Name}")), TextStyles.Item)
            {
                // Next to a cue the name gets 170 instead of 248, which leaves the right side to
                // the stars.
                Pivot = Pivot.Left, At = sheet.Place(22, 236), Sizing = TextSizing.Shrink, Size = (cue != null ? 170 : 248, 30),
            },
            new Label(Say.AmountOf(rareness, amount), TextStyles.Name) { Pivot = Pivot.Left, At = sheet.Place(22, 304) },
            stars, figures, owned, left, Price,
        ];
    }

    public override void Refresh()
    {
        // Only for pieces: the mark stays off on the cards of whole cues and materials.
        owned.On = pieces is { IsCueOwned: true };
        // The player's stock is looked up on each refresh. It is null here both when there are no
        // pieces and when there are too few.
        CuePieceData? enough = CueModel.FindPieces(Product.data.shop_CuePieceIndex) is { AreEnough: true } stock ? stock : null;
        // With enough pieces the line shows the stock against what the cue takes; otherwise it
        // shows how many purchases are left today.
        left.Text = enough != null
            ? Say.Pieces(enough.CurrAmount, enough.CompleteAmount)
            : Say.OfLeftToday(Product.remainBuyCount, Product.maxBuyCount);
        ShowPrice();
        // The count left today decides only how strongly the button is drawn. Whether it is usable
        // depends on what the player has.
        Price.Alpha = Product.remainBuyCount > 0 ? 1f : 0.5f;
        // With the whole cue, or enough pieces to make it, more pieces would be of no use.
        Price.Usable = !owned.On && enough == null;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);
}
