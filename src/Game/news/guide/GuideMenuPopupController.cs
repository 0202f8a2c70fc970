/*
 * Lists the rows of BS_GUIDETABLE one under the other and opens the page that belongs to a clicked
 * row. InitData builds the rows anew, so their texts and ticks match the state at that time. A
 * click closes this list and hands the row's place to GuidePagePopupController.
 */
namespace Felthaven.Game.News.Guide;

/// <summary>The list of the guide's pages.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Guide/GuideMenuPopup")]
sealed partial class GuideMenuPopupController : PopupController
{
    /// <summary>
    /// Six rows need 5 × 90 + 80 = 530 of the 534 units, so they fit; a seventh would not.
    /// </summary>
    const int ListHeight = 534, RowRoom = 24, MostWithoutScrolling = 6;

    readonly Grid list = new(GuideRow.RowWidth, GuideRow.Step, perLine: 1);
    readonly ScrollArea area = new(GuideRow.RowWidth + RowRoom, ListHeight) { Fade = 12, At = new(0f, 212f - ListHeight / 2f) };

    public GuideMenuPopupController()
    {
        area.Children = [list];
        Window =
        [
            new PopUpPlane(1056, 664) { At = new(0f, -4f) },
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Guide, Pivot = Pivot.Left, At = new(-488f, 268f) },
            new IconButton("icon_close") { Name = "Close", At = new(524f, 326f), Clicked = HideView },
            area,
            new ScrollTrack(area, ListHeight - RowRoom, isOnChalk: true) { At = area.At + new Vector2(508f, 0f) },
        ];
    }

    protected override void InitData()
    {
        IReadOnlyList<BS_GUIDETABLE> rows = TableUtil.All<BS_GUIDETABLE>();
        list.Fill(rows.Select(static (row, place) => (row, place)), one =>
            new GuideRow(one.row, one.place) { Clicked = () => Open(one.place) });
        area.View.Dragging = rows.Count > MostWithoutScrolling ? Dragging.WhenTooLong : Dragging.Never;
        area.View.ToStart();
    }

    [Hears(nameof(ReferenceManager.OpenGuideMenuPopup))] void Open() => ShowView();

    void Open(int page)
    {
        HideView();
        // The place fits GuidePages as well, because GuidePopupModel makes that list from the same
        // table in the same order.
        UIControllerManager.Find<GuidePagePopupController>()!.ShowAll(page);
    }
}
