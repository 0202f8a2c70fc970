/*
 * Menu with four tabs, each of which shows one page from the pages array. InitData updates the
 * tabs and buttons, then picks the first tab, either the cues or the one requested through
 * UIDefine. Choosing a tab runs Open(int), which swaps the visible page. Signals from
 * ReferenceManager open and close the menu and keep the materials tab and the mark on the pieces
 * tab up to date.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Cues.Equipment;

/// <summary>What the player owns: cues, their pieces, sentences for the chat, materials.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/MyEquipment")]
sealed partial class MyEquipmentMenuController : ComponentMenuController
{
    /// <summary>
    /// These index both the tabs and the pages, so the two lists have to keep this order.
    /// </summary>
    const int Cues = 0, Pieces = 1, Messages = 2, Materials = 3;

    readonly Tabs tabs = new(Say.Cues, Say.CuePiecesTab, Say.Messages, Say.Materials) { TopLeft = (32, 96) };
    readonly MenuButton collection = new(Say.Collection)
    {
        Icon = "place_cues",
        At = new(Screen.UnitsWide - Space.Edge, -122f),
        Pivot = Pivot.Right,
    };
    readonly MenuButton order = new(Say.Order) { Name = "Message order", Icon = "icon_chat", Pivot = Pivot.Right };
    readonly Controller[] pages;

    Controller? defaultMenu;

    public MyEquipmentMenuController()
    {
        Title = Say.MyGear;
        tabs.Chosen = Open;
        collection.Clicked = GoToLibrary;
        order.Clicked = ReferenceManager.ShowChatPackOrderPopup;
        Row = [new Anchor(Pivot.TopLeft) { Children = [tabs, collection, order] }];
        pages =
        [
            new MyEquipmentCueController(), new MyEquipmentCuePiecesController(),
            new MessagePacksPage(static () => NetData.Instant.AccountProfile.account.myMessagePacks),
            new MyEquipmentConsumablesController(),
        ];
        Window = [new SceneObject("Pages") { Position = new(0f, -68f, 0f), Children = [.. pages] }];
    }

    static bool HasMaterials => InventoryModel.MyMaterialsIndex.Count > 0;

    protected override void InitData()
    {
        OfferMaterials();
        MarkPieces();
        collection.On = ReferenceManager.IsHeard(ReferenceManager.ShowLibraryMenu);
        // Places the order button left of the collection button, or in its place when that one is
        // hidden.
        order.At = collection.At - new Vector2(collection.On ? collection.Width + Space.Gap : 0f, 0f);
        // Without a request the menu starts with the cues. A request for Equipment_Special counts
        // only if there are materials, because their tab is hidden otherwise.
        int first = !UIDefine.isEquipmentDetailFlow ? Cues : UIDefine.EquipmentDetailFlow switch
        {
            UIDefine.EquipmentDetailFlowType.Equipment_Emoji => Messages,
            UIDefine.EquipmentDetailFlowType.Equipment_Special when HasMaterials => Materials,
            _ => Cues,
        };
        // A request holds for one opening; left set, it would also decide the next one.
        UIDefine.isEquipmentDetailFlow = false;
        // A new index reaches Open through tabs.Chosen. If the tab is chosen already there is no
        // change to report, so Open is called directly to show the page afresh.
        if (tabs.Index == first) Open(first);
        else tabs.Index = first;
    }

    protected override void ResetData() => TutorialManager.LeaveMenu();

    [Hears(nameof(ReferenceManager.OpenMyEquipmentMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.CloseMyEquipmentMenu))] void Close() => HideView();

    /// <summary>Hides the tab of the materials while the player has none.</summary>
    [Hears(nameof(ReferenceManager.UpdateMaterialData))]
    void OfferMaterials() => tabs.Offer(Materials, HasMaterials);

    /// <summary>The tab of the pieces stays marked only if there are enough for a further cue.</summary>
    [Hears(nameof(ReferenceManager.CueChangeData))]
    void MarkPieces() => tabs.Marked = CueUtils.CuePieceCreatableCheck() ? Pieces : -1;

    /// <summary>
    /// Hides the old page before showing the new one, so only one is visible. The same tab again
    /// hides and reshows its page. On the first call there is no old page.
    /// </summary>
    void Open(int tab)
    {
        defaultMenu?.HideView();
        defaultMenu = pages[tab];
        defaultMenu.ShowView();
        order.On = tab == Messages;
    }

    /// <summary>Opens the collection, from which the player returns to this menu.</summary>
    void GoToLibrary()
    {
        // Nothing here calls the library directly; the values given to BackButtonManager name it
        // and the menu to return to.
        HideView();
        BackButtonManager.Instant.ReturnMenuName = "MyEquipmentMenu";
        BackButtonManager.Instant.PreviousMenu = UIControllerManager.Find("Library");
        BackButtonManager.Instant.PreviousMenuSwitch = MenuSwitch.Idle;
    }
}
