/*
 * Draws a pill with a material's icon and the amount the player has; the constructor leaves the
 * icon empty and the amount at 0, so Refresh has to run before the label is right, and again when
 * the stock changes.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>How many of a material the player has.</summary>
sealed class StockLabel : Widget
{
    readonly int material;
    readonly Sprite icon = new("", 28, 28);
    readonly Label count = new("0", TextStyles.Money) { Pivot = Pivot.Left };

    public StockLabel(int material)
    {
        this.material = material;
        Name = $"Stock {material}";
        Height = 44;
        Children = [icon, count];
    }

    /// <summary>
    /// The number starts 46 units from the left (see OnLayout) and 16 stay free after it: a number
    /// 30 wide gives 92.
    /// </summary>
    public override int Width => 62 + (int)count.Writing.Width;

    public void Refresh()
    {
        icon.Picture = TableUtil.Find<BS_MATERIAL>(material)?.Icon_Name ?? "";
        count.Text = AmountText.ConvertNumberText(InventoryModel.MaterialCount(material), isConvert: false);
    }

    protected override void OnLayout()
    {
        icon.At = new Vector2(Area.Left + 24f, Area.Centre.Y);
        count.At = new Vector2(Area.Left + 46f, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Pill, Area, Colour);
}
