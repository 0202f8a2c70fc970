/*
 * Shows the player's materials as prize cards in a scrolling grid, sorted by Index. InitData fills
 * the grid and scrolls to the start, while a change of the materials refills it only if the page
 * is active and leaves the scroll position alone.
 */
namespace Felthaven.Game.Cues.Equipment;

/// <summary>The page with the player's chips.</summary>
sealed partial class MyEquipmentConsumablesController : Controller
{
    const int PerLine = 5;
    const float Gap = 24f;

    /// <summary>
    /// Shifts the first column from the middle of the screen to the left, so that its card begins
    /// Space.Edge from the side.
    /// </summary>
    readonly Grid grid = new(PrizeCard.CardWidth + Gap, PrizeCard.CardHeight + Gap, PerLine)
    {
        At = new((PrizeCard.CardWidth - Screen.UnitsWide) / 2f + Space.Edge, 0f),
    };
    readonly ScrollArea area = new(Screen.UnitsWide, 552) { View = { Margin = new(Space.Edge, Space.Gap) }, Fade = 12 };

    public MyEquipmentConsumablesController()
    {
        On = false;
        area.Children = [grid];
        Children = [area];
    }

    protected override void InitData()
    {
        Fill();
        area.View.ToStart();
    }

    [Hears(nameof(ReferenceManager.UpdateMaterialData))]
    void Refresh()
    {
        if (IsActive) Fill();
    }

    void Fill() => grid.Fill(InventoryModel.MyMaterialsIndex.Values.OrderBy(static material => material.Index), static material =>
        new PrizeCard().Show(new ObtainedItem(ObtainedKind.Material, material.Index, material.Count)));
}
