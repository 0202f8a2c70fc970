/*
 * Switches one window between a page of cues and a page of messages. A choice in the upper tabs
 * runs Open(int), which keeps the visible page in defaultMenu so that it can be hidden before the
 * next one shows. A choice of rareness first goes to the cue page, then selects the cue tab.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Collection;

/// <summary>The collection: all cues and packs of messages, owned or not. Characters have a menu of their own.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Library")]
sealed partial class LibraryMenuController : ComponentMenuController
{
    const int Cues = 0, Messages = 1;

    readonly Tabs tabs = new(Say.Cues, Say.Messages) { TopLeft = (32, 96) };
    readonly Tabs grades = new(LibraryCueModel.Names) { Pivot = Pivot.TopRight, At = new(Screen.UnitsWide - Space.Edge, -96f) };
    readonly LibraryCueController cues = new();
    readonly MessagePacksPage messages = new(static () => TableUtil.All<BS_MESSAGEPACKTABLE>().Select(static pack => pack.index));

    Controller? defaultMenu;

    public LibraryMenuController()
    {
        Title = Say.Collection;
        tabs.Chosen = Open;
        // Set before Chosen is assigned, so that this first value can't run ChooseGrade.
        grades.Index = cues.Rareness;
        grades.Chosen = ChooseGrade;
        Row = [new Anchor(Pivot.TopLeft) { Children = [tabs, grades] }];
        Window = [new SceneObject("Pages") { Position = new(0f, -68f, 0f), Children = [cues, messages] }];
    }

    protected override void InitData()
    {
        int first = BackButtonManager.Instant.PreviousMenuSwitch == MenuSwitch.CharacterShop ? Messages : Cues;
        // Another Index reaches Open through Chosen. If the tab is already selected, there is no
        // change to report, so the page is opened directly.
        if (tabs.Index == first) Open(first);
        else tabs.Index = first;
    }

    [Hears(nameof(ReferenceManager.OpenLibraryMenu))] void Open() => ShowView();

    void Open(int tab)
    {
        // Null only until the first page has been opened.
        defaultMenu?.HideView();
        defaultMenu = tab == Messages ? messages : cues;
        grades.On = tab == Cues;
        defaultMenu.ShowView();
    }

    /// <summary>Shows the cues of this rareness.</summary>
    void ChooseGrade(int chosen)
    {
        cues.Rareness = chosen;
        tabs.Index = Cues;
    }
}
