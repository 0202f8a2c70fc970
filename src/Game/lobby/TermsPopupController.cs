/*
 * Shows two web pages behind two tabs in one pop-up: InitData measures and fills both and goes
 * back to the first, and a tab then only switches which one is on.
 */
namespace Felthaven.Game.Lobby;

/// <summary>The house rules, and what happens to the player's data.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/TermsPopup")]
sealed partial class TermsPopupController : PopupController
{
    readonly Tabs tabs = new(Say.HouseRules, Say.YourData) { TopLeft = (80, 144), IsOnChalk = true };
    readonly WebPage[] pages = [new WebPage { HasPaper = false }, new WebPage { HasPaper = false }];

    public TermsPopupController()
    {
        tabs.Chosen = ShowPage;
        Window =
        [
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    new PopUpPlane(1184, 656) { TopLeft = (48, 40) },
                    new Label("", TextStyles.Title.OnChalk()) { Key = Say.Terms, Pivot = Pivot.Left, At = new(80, -94) },
                    tabs,
                    new Box(Palette.ChalkSide, 1184, 2) { Pivot = Pivot.TopLeft, TopLeft = (48, 219) },
                    new Sprite("terms_houses") { TopLeft = (952, 99) },
                    new IconButton("icon_close") { TopLeft = (1202, 18), Clicked = HideView },
                ],
            },
            .. pages,
        ];
    }

    protected override void InitData()
    {
        // The insets are in pixels while the layout counts in units, hence the factor; 240 units
        // keep the page below the line under the tabs, which ends at 221.
        float unit = Screen.PixelsPerUnit;
        foreach (WebPage page in pages) page.SetInsets((int)(80 * unit), (int)(240 * unit), (int)(80 * unit), (int)(50 * unit));
        HouseRules.Write(pages);
        tabs.Index = 0;
        ShowPage(0);
    }

    [Hears(nameof(ReferenceManager.OpenTermsPopup))] void Open() => ShowView();

    void ShowPage(int chosen)
    {
        pages[chosen].Show();
        // Works for exactly two pages: 1 - 0 is 1 and 1 - 1 is 0, while a third tab would give -1.
        pages[1 - chosen].On = false;
    }
}
