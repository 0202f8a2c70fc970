/*
 * Builds four pages of explanations in one popup, each with four lines of a picture and a
 * sentence. The pages are made once, in the constructor, and lie on the same spot, so ShowPage
 * keeps just one of them switched on. The tabs call it with the number of the chosen page, and
 * InitData goes back to the first.
 */
namespace Felthaven.Game.Clubs;

/// <summary>Explains clubs on four pages: an overview, points, the club battle, and the rules.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ClubLeagueInfo")]
sealed partial class ClubLeagueInfoPopupController : PopupController
{
    const int FirstSentence = 70240050, SentencesEach = 4;
    const int PageWidth = 1072, PageHeight = 476, LineHeight = 108;

    /// <summary>
    /// One row for each tab, in the order of the tabs, since a tab's index picks the page.
    /// </summary>
    static readonly string[][] pictures =
    [
        ["clubmark_1", "clubpoint", "UI_BALL_08", "trophy_8ball_08_on"],
        ["clubmark_3", "clubpoint", "place_ranking", "club_lights"],
        ["room_icon_1101", "UI_BALL_09", "place_mail", "trophy_3cushion_05_on"],
        ["clubmark_6", "place_friends", "icon_pen", "clubmark_5"],
    ];

    readonly Tabs tabs = new(Say.InShort, Say.PointsTab, Say.ClubBattle, Say.Rules)
    {
        IsOnChalk = true,
        Pivot = Pivot.Right,
        At = new(536f, 266f),
    };
    readonly ScrollArea[] pages;

    public ClubLeagueInfoPopupController()
    {
        tabs.Chosen = ShowPage;
        pages = [.. pictures.Select(static (signs, page) => NewPage(signs, FirstSentence + page * SentencesEach))];
        Window =
        [
            new PopUpPlane(1184, 640) { With = [new HitArea()] },
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.AboutClubs,
                Pivot = Pivot.Left,
                At = new(-536f, 266f),
                Sizing = TextSizing.Shrink,
                Size = (360, 44),
            },
            tabs, .. pages,
            new IconButton("icon_close") { Name = "Close", At = new(588f, 316f), Clicked = HideView },
        ];
        // Comes after the pages are built, because ShowPage goes through them and hides all but
        // the first.
        ShowPage(0);
    }

    protected override void InitData()
    {
        tabs.Index = 0;
        ShowPage(0);
    }

    [Hears(nameof(ReferenceManager.OpenClubLeagueInfoPopup))] void Open() => ShowView();

    /// <summary>
    /// Takes 0 to 3. The page goes back to its start each time, even if the player had scrolled it
    /// before.
    /// </summary>
    void ShowPage(int shown)
    {
        for (int page = 0; page < pages.Length; page++) pages[page].On = page == shown;
        pages[shown].View.ToStart();
    }

    static ScrollArea NewPage(string[] signs, int firstSentence) => new(PageWidth + 24, PageHeight)
    {
        At = new(0f, -38f),
        View = { Margin = new(0f, 8f) },
        Children =
        [
            new Grid(PageWidth, LineHeight + 8f, perLine: 1)
            {
                Children = [.. signs.Select((sign, line) => NewLine(sign, $"{firstSentence + line}"))],
            },
        ],
    };

    static SceneObject NewLine(string sign, string sentence) => new Slab(Planes.RowOnChalk, PageWidth, LineHeight)
    {
        With = [new HitArea(), new DragHelper()],
        Children =
        [
            new Slab(Planes.White, 80, 80)
            {
                // The square covers 24 to 104 from the line's left edge. The sentence starts at
                // 132 and, with a width of 908, ends 32 before the right edge.
                Colour = Palette.Ink1,
                At = new(64f - PageWidth / 2f, 0f),
                Children = [new Sprite(sign, 56, 56)],
            },
            new Label("", TextStyles.Name.OnChalk() with { Weight = Weight.Medium, Size = 20f, LineHeight = 1.4f })
            {
                Key = sentence,
                Pivot = Pivot.Left,
                At = new(132f - PageWidth / 2f, 0f),
                Sizing = TextSizing.Shrink,
                Size = (PageWidth - 164, 84),
            },
        ],
    };
}
