/*
 * Builds a two-sided card for a product that sells a material: the front carries picture, amount,
 * name, kind and price, the back the description. The constructor reads the material's table row
 * once and lays out both sides; later calls of Refresh update only the price button. A button on
 * each side turns the card through the shared TwoSides object.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>Chips on sale; the card's back says what they are for.</summary>
sealed class MaterialShopCard : ProductCard
{
    const int CardWidth = 292, CardHeight = 252, ClothHeight = 118;
    const int UpgradeChip = 2100, CopyChip = 2200;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    /// <summary>
    /// Must be set before either side gets its children, because TurnButton takes the Turn method
    /// from this field at the moment the button is built.
    /// </summary>
    readonly TwoSides sides;

    public MaterialShopCard(ShopProductsData product) : base(product, CardWidth, CardHeight, ButtonSize.Small)
    {
        // A missing row leaves both texts empty; below, the cloth then gets rank 1 and an empty
        // picture name, which hides its sprite.
        BS_MATERIAL? row = TableUtil.Find<BS_MATERIAL>(product.data.shop_MaterialIndex);
        string name = row == null ? "" : Texts.Get($"{row.Material_Name}"), purpose = row == null ? "" : Texts.Get($"{row.Material_Des}");
        Price.At = sheet.Place(96, 210);
        Price.Width = 152;
        // The back starts switched off, so the card opens on its front.
        SceneObject front = new("Front"), back = new("Back") { On = false };
        With = [sides = new TwoSides { Front = front, Back = back }];
        front.Children =
        [
            new GoodsCloth(CardWidth, ClothHeight)
            {
                Rank = row?.Grade ?? 1,
                Thing = row?.Icon_Name ?? "",
                At = sheet.Place(146, ClothHeight / 2f),
            },
            new Badge(AmountText.Times(product.data.shop_Param_1))
            {
                Face = Palette.Ink0,
                Ring = 0f,
                Height = 32,
                Sides = 20,
                At = sheet.Place(250, 92),
                Label = { Style = TextStyles.Name },
            },
            Line(name, TextStyles.Rank, 142),
            Line(KindOf(product.data.shop_MaterialIndex), TextStyles.Caption, 166),
            Price, TurnButton("What for"),
        ];
        back.Children =
        [
            Line(name, TextStyles.Rank, 34),
            new Label(purpose, TextStyles.Detail)
            {
                Pivot = Pivot.TopLeft,
                At = sheet.Place(20, 56),
                LineWidth = 252,
                Sizing = TextSizing.Shrink,
                Size = (252, 110),
            },
            TurnButton("Back"),
        ];
        Children = [front, back];
    }

    public override void Refresh() => ShowPrice();

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    /// <summary>
    /// Materials other than these two get an empty caption.
    /// </summary>
    static string KindOf(int material) => material switch
    {
        UpgradeChip => Texts.Get(Say.Upgrade),
        CopyChip => Texts.Get(Say.CopyLevel),
        _ => "",
    };

    IconButton TurnButton(string name) =>
        new("icon_refresh") { Name = $"{name} {Product.data.index}", At = sheet.Place(254, 211), Clicked = sides.Turn };

    static Label Line(string text, TextStyle style, float down) =>
        new(text, style) { Pivot = Pivot.Left, At = sheet.Place(20, down), Sizing = TextSizing.Shrink, Size = (252, 28) };
}
