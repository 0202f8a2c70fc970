/*
 * Switches between three shop pages through one row of tabs, with a second row that picks the
 * rareness for the cue page. InitData turns a request left in UIDefine into tab choices, and
 * ShowSection and ShowGrade then hide and show pages, both on opening and on later presses.
 * ShowSales runs on opening and again on SalesItemData, so the mark and the chips tab keep up with
 * what is on sale.
 */
using ShopDetailFlowType = Felthaven.Game.Ui.Names.UIDefine.ShopDetailFlowType;

namespace Felthaven.Game.Shop.Menus;

/// <summary>The shop: cues by their rareness, sentences for the chat, chips.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Shop")]
sealed partial class ShopMenuController : ComponentMenuController
{
    const int Chips = (int)ShopDetailFlowType.Shop_Special;

    static readonly CueRareness[] rarenesses = [CueRareness.Normal, CueRareness.Good, CueRareness.Rare, CueRareness.Legend];

    readonly ShopCueController cues = new();
    /// <summary>
    /// Same order as the section tabs, since the tab's index picks the page.
    /// </summary>
    readonly ShopPage[] pages;
    readonly Tabs sections = new(Say.Cues, Say.Messages, Say.Chips) { TopLeft = (32, 96) };
    readonly Tabs grades = new([.. rarenesses.Select(static rareness => CueUtils.CueRarenessText((int)rareness))])
    {
        Pivot = Pivot.TopRight,
        At = new(-32f, -96f),
    };

    public ShopMenuController()
    {
        Title = Say.Shop;
        Money = [ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal, ServerMoneyType.BattleCoin];
        pages = [cues, new ShopMessageController(), new ShopMaterialChipController()];
        sections.Chosen = ShowSection;
        grades.Chosen = ShowGrade;
        Row = [new Anchor(Pivot.TopLeft) { Children = [sections] }, new Anchor(Pivot.TopRight) { Children = [grades] }];
        Window = [.. pages];
    }

    /// <summary>Begins with the section and rareness that another menu has asked for, if any.</summary>
    protected override void InitData()
    {
        // A rareness that isn't among the tabs gives −1, which Math.Max turns into the first tab.
        // This must come before ShowSection, which reads the chosen grade.
        if (UIDefine.isShopDetailRareness) grades.Index = Math.Max(0, Array.IndexOf(rarenesses, (CueRareness)UIDefine.ShopDetailRareness));
        int section = UIDefine.isShopDetailFlow ? (int)UIDefine.ShopDetailFlow : 0;
        // The request counts once; left set, it would steer the next opening too.
        UIDefine.isShopDetailRareness = UIDefine.isShopDetailFlow = false;
        // A request for chips that aren't on sale falls back to section 0, the cues.
        sections.Index = section == Chips && !ShopMaterialChipController.IsOpen ? 0 : section;
        ShowSection(sections.Index);
        ShowSales();
    }

    protected override void AfterMoveOut()
    {
        foreach (ShopPage page in pages) page.HideView();
    }

    [Hears(nameof(ReferenceManager.OpenShopMenu))] void Open() => ShowView();

    /// <summary>Marks the rareness that has a cue to try for free, and offers chips only while they are on sale.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    void ShowSales()
    {
        grades.Marked = Array.IndexOf(rarenesses, (CueRareness)GoodsSaleManager.GetTrialCueGrade);
        sections.Offer(Chips, ShopMaterialChipController.IsOpen);
    }

    void ShowSection(int section)
    {
        grades.On = section == (int)ShopDetailFlowType.Shop_Cue;
        for (int i = 0; i < pages.Length; i++)
        {
            if (i != section) pages[i].HideView();
        }

        if (grades.On) ShowGrade(grades.Index);
        else pages[section].ShowView();
    }

    void ShowGrade(int grade)
    {
        // The page picks its products by this value, so it has to be set first.
        cues.Rareness = rarenesses[grade];
        cues.ShowView();
    }
}
