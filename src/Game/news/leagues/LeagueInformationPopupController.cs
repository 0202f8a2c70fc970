/*
 * Holds four pages behind four tabs and shows one at a time. Either event sets the tab in Open and
 * then shows the pop-up; InitData rebuilds the pages, and ShowPage turns on the one that matches
 * the tab. The tabs, the pages in sheet and the indexes Summary and Benefits must keep the same
 * order. The league picked on the benefits page is stored in this class, so it outlives the
 * rebuilt pages.
 */
namespace Felthaven.Game.News.Leagues;

/// <summary>Explains leagues: what they are, how a player gets into a higher one, and what that brings.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LeagueInformationPopup")]
sealed partial class LeagueInformationPopupController : PopupController
{
    const int Summary = 0, Benefits = 3;
    /// <summary>
    /// LeagueRules counts on from these keys, one for each of its four drawings: 11200130 to
    /// 11200133, then 11200134 to 11200137.
    /// </summary>
    const int FirstInformation = 11200130, FirstRule = 11200134;

    readonly Tabs tabs = new(Say.Leagues, Say.HowItWorks, Say.Rules, Say.Benefits)
    {
        IsOnChalk = true,
        Pivot = Pivot.Right,
        At = new(536f, 266f),
    };
    readonly SceneObject sheet = new("Pages");

    /// <summary>The league whose benefits are shown, at first the player's own; 0 until the pop-up has opened once.</summary>
    int league;

    public LeagueInformationPopupController()
    {
        tabs.Chosen = ShowPage;
        Window =
        [
            new PopUpPlane(1184, 640),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.LeagueInformation,
                Pivot = Pivot.Left,
                At = new(-560f, 266f),
                Sizing = TextSizing.Shrink,
                Size = (440, 44),
            },
            tabs, sheet,
            new IconButton("icon_close") { Name = "Close", At = new(588f, 316f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        if (league == 0) league = NetData.Instant.AccountProfile.account.grade - UIDefine.LeagueStartIndex;
        sheet.DestroyChildren();
        sheet.Children =
        [
            new LeagueSteps(),
            new LeagueRules(FirstInformation, "rule_equal", "rule_win", "rule_steps", "rule_gift"),
            new LeagueRules(FirstRule, "rule_up", "rule_down", "rule_rest", "rule_prize"),
            new LeagueBenefits(league) { Chosen = chosen => league = chosen },
        ];
        // The pages are new, so the ones that don't belong to the current tab must be turned off
        // again.
        ShowPage(tabs.Index);
    }

    [Hears(nameof(ReferenceManager.OpenLeagueInformationPopup))] void SummaryDefault() => Open(Summary);

    [Hears(nameof(ReferenceManager.OpenLeagueRewardPopup))] void RewardDefault() => Open(Benefits);

    void Open(int page)
    {
        if (InFocus) return;
        // Set before ShowView, so that InitData finds the wanted tab.
        tabs.Index = page;
        ShowView();
    }

    void ShowPage(int shown)
    {
        for (int i = 0; i < sheet.Children.Count; i++) sheet.Children[i].On = i == shown;
    }
}
