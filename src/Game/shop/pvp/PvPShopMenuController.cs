/*
 * Puts three pages under one row of tabs and shows one of them at a time. A chosen tab calls
 * ShowSection, which hides the other pages and shows its own. A tab's number is also the index
 * into pages, so the tabs, the pages and the constants Pieces and Today must keep the same order.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Shop.Pvp;

/// <summary>The shop for PvP coins: pieces of cues, sentences for the chat, and goods that change each day.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/PvPShop")]
sealed partial class PvPShopMenuController : ComponentMenuController
{
    const int Pieces = 0, Today = 2;

    readonly Controller[] pages = [new PvPShopCuePiecesController(), new ShopMessageController(), new ShopDailyController()];
    readonly Tabs sections = new(Say.CuePieces, Say.Messages, Say.Today) { TopLeft = (32, 96) };
    readonly Label purpose = new("", TextStyles.Detail) { Key = Say.CollectAllItsPieces, Pivot = Pivot.Right, At = new(-32f, -122f) };

    public PvPShopMenuController()
    {
        Title = Say.WinnersShop;
        Money = [ServerMoneyType.Diamond, ServerMoneyType.BattleCoin];
        sections.Chosen = ShowSection;
        Row = [new Anchor(Pivot.TopLeft) { Children = [sections] }, new Anchor(Pivot.TopRight) { Children = [purpose] }];
        Window = [.. pages];
    }

    /// <summary>Opens the page with the goods that change each day.</summary>
    public void ShowToday() => sections.Index = Today;

    protected override void InitData()
    {
        sections.Index = Pieces;
        // Called directly as well, so that the first page appears even if the tabs don't report an
        // index that was already set.
        ShowSection(Pieces);
    }

    protected override void AfterMoveOut()
    {
        foreach (Controller page in pages) page.HideView();
    }

    [Hears(nameof(ReferenceManager.OpenPvPShopMenu))] void Open() => ShowView();

    void ShowSection(int section)
    {
        for (int i = 0; i < pages.Length; i++)
        {
            if (i != section) pages[i].HideView();
        }

        pages[section].ShowView();
        // The text is about collecting all the pieces of a cue, so it is hidden on the other two
        // pages.
        purpose.On = section == Pieces;
    }
}
