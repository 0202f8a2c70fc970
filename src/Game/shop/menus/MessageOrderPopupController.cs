/*
 * Edits a working copy of the player's sentence list. InitData copies MessageOrder.Owned into it,
 * the row buttons reorder or hide entries in the copy, and ResetData hands the whole copy to
 * MessageOrder.Save. Rows are drawn from the copy, so each edit ends with a refresh of the list.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>Lets players put their sentences for the chat in order, and hide some. The changes are saved when the pop-up closes.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ChatPackOrderPopup")]
sealed partial class MessageOrderPopupController : PopupController
{
    const int ListHeight = 470;

    readonly RecycledList list;
    readonly ScrollArea area;
    readonly List<(int Message, bool Hidden)> order = [];

    /// <summary>The sentence that waits for its new place; 0 for none.</summary>
    int moving;

    public MessageOrderPopupController()
    {
        list = new RecycledList(MessageRow.RowHeight + 8) { NewRow = NewRow, WhenShown = ShowRow };
        area = new ScrollArea(MessageRow.RowWidth + 12, ListHeight) { Fade = 12, At = new(0f, -42f), Children = [list] };
        Window =
        [
            new PopUpPlane(760, 616),
            new Label("", TextStyles.Question.OnChalk()) { Key = Say.MyMessages, Pivot = Pivot.Left, At = new(-336f, 252f) },
            new IconButton("icon_close") { Name = "Close", At = new(376f, 304f), Clicked = HideView },
            area, new ScrollTrack(area, ListHeight - 20, isOnChalk: true) { At = new(358f, -42f) },
        ];
    }

    protected override void InitData()
    {
        order.Clear();
        order.AddRange(MessageOrder.Owned);
        moving = 0;
        list.Rows = order.Count;
        list.Refresh();
        area.View.ToStart();
    }

    protected override void ResetData() => MessageOrder.Save(order);

    [Hears(nameof(ReferenceManager.OpenChatPackOrderPopup))] void Open() => ShowView();

    SceneObject NewRow()
    {
        MessageRow row = new();
        // Reads the row's sentence at the press, not here, since ShowRow gives a row different
        // sentences over time.
        row.Move.Clicked = () => Move(row.Message);
        row.Hide.Clicked = () => Hide(row.Message);
        return row;
    }

    /// <summary>
    /// The list counts downwards from 0, so index −3 stands for the fourth entry.
    /// </summary>
    void ShowRow(SceneObject item, int place, int index)
    {
        (int message, bool hidden) = order[-index];
        item.Get<MessageRow>()!.Show(message, hidden, isGoal: moving != 0 && moving != message);
    }

    /// <summary>The first call chooses the sentence to move, the second one the sentence whose place it takes.</summary>
    void Move(int message)
    {
        if (moving == 0) moving = message;
        else
        {
            // Both places are taken before the removal, so the sentence lands exactly where the
            // goal stood. With A B C D, moving B onto D gives A C D B, and moving D onto B gives A
            // D B C. Pressing the moving sentence itself puts it back and ends the move.
            int from = PlaceOf(moving), to = PlaceOf(message);
            (int, bool) entry = order[from];
            order.RemoveAt(from);
            order.Insert(to, entry);
            moving = 0;
        }

        list.Refresh();
    }

    void Hide(int message)
    {
        int place = PlaceOf(message);
        order[place] = (message, !order[place].Hidden);
        list.Refresh();
    }

    int PlaceOf(int message) => order.FindIndex(entry => entry.Message == message);
}
