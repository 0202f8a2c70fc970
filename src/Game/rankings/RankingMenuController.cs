/*
 * Runs the full-screen menu with one tab per ranking. Choosing a tab empties the model and asks
 * for the first page; the answers go into RankingMenuModel, and ShowRanks copies them from there
 * into the list. Renew repeats the requests when a call is lost or the menus are outdated. The
 * rows belong to the model, so the menu itself only keeps track of whether it has finished sliding
 * in.
 */
namespace Felthaven.Game.Rankings;

/// <summary>Shows who has won most this week: in the player's league, in their country, among their friends, and of all players.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/RankingMenu")]
sealed partial class RankingMenuController : MenuController
{
    readonly ServerCall<rs_rb_ranklist> asking;
    readonly RankingSign sign = new() { At = new(-436f, -32f) };
    readonly Tabs tabs = new(RankingNames.TabKeys) { Pivot = Pivot.Left, At = new(-248f, 238f) };
    readonly MenuButton rules = new(Say.Rules) { Width = 236, At = new(-466f, -276f) };
    readonly RankList ranks = new(rows: 7) { At = new(180f, -66f) };

    bool isHere;

    public RankingMenuController()
    {
        // Ended also leads to ShowRanks, because a call that is no longer open lets the list
        // appear without an answer.
        asking = new(this) { IfLost = Renew, Ended = ShowRanks };
        tabs.Chosen = _ => ShowTab();
        tabs.Repeated = ranks.ToStart;
        rules.Clicked = ShowRules;
        ranks.NeedsMore = AskForMore;
        ranks.Nothing.Key = Say.TheWeekHasJustBegunWin;
        Window =
        [
            ranks,
            new TitleBar(Say.Ranking)
            {
                Back = HideView,
                Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal),
            },
            sign, rules, new IconButton("icon_help") { Name = "Rules", At = new(-314f, -276f), Clicked = ShowRules },
            tabs, new MenuButton(Say.LastWeek) { Name = "Last week", Width = 152, At = new(532f, 238f), Clicked = ShowLastWeek },
        ];
    }

    static RankingMenuModel Model => RankingMenuModel.Instant;

    /// <summary>
    /// A tab's index isn't the value of its ranking: tab 0 is LEAGUE, whose value is 1. Index the
    /// model's arrays by this, not by the tab.
    /// </summary>
    RankType Kind => RankingNames.Tabs[tabs.Index];

    [Hears(nameof(ReferenceManager.OpenRankingMenu))] void Open() => ShowView();

    protected override void InitData()
    {
        isHere = false;
        // A change of index reaches ShowTab through Chosen. On tab 0 nothing would change, so it
        // is called directly.
        if (tabs.Index != 0) tabs.Index = 0;
        else ShowTab();
    }

    protected override void AfterMoveIn()
    {
        isHere = true;
        ShowRanks();
        Greet();
    }

    protected override void AfterMoveOut() => Model.ResetData();

    /// <summary>Shows what the last day and week have brought. These results wait until the player opens the rankings.</summary>
    static void Greet()
    {
        // Both flags are read before the Init calls, and the queue starts only when it is filled,
        // with the daily reward ahead of the season's end.
        QueueManager.IterateAfterLoginQueueClear();
        if (QueueManager.DailyReward) QueueManager.AddAfterLoginQueueStack(ReferenceManager.ShowDailyRewardPopup);
        if (QueueManager.SeasonEnd) QueueManager.AddAfterLoginQueueStack(ReferenceManager.ShowSeasonEndPopup);
        QueueManager.QueueDailyReward_Init();
        QueueManager.QueueSeasonEnd_Init();
        QueueManager.IterateAfterLoginQueue();
    }

    void ShowTab()
    {
        ranks.Wait();
        // Sets the page count to 0, so Renew asks for a single page. When Renew is called alone
        // after three pages, it asks for all three again.
        Model.ResetData();
        Renew();
    }

    /// <summary>The player may be in another league now.</summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        sign.Show(Kind);
        ranks.Moves = Kind == RankType.LEAGUE;
        rules.Text = Texts.Get(ranks.Moves ? Say.Benefits : Say.Rules);
        Model.Renew(Kind, asking);
    }

    void AskForMore() => Model.RequestRankData(Kind, asking);

    /// <summary>
    /// Reads the rows from the model, not from the message.
    /// </summary>
    [Hears] void OnRanks(rs_rb_ranklist message) => ShowRanks();

    /// <summary>
    /// Friends are ranked once two lists and the player's own score are there, in whatever order
    /// they come, so each list can be the last piece.
    /// </summary>
    [Hears(nameof(ReferenceManager.GameFriendDataReady))]
    [Hears(nameof(ReferenceManager.KakaoFriendDataReady))]
    void OnFriends() => ShowRanks();

    /// <summary>Fills the list, but only once the menu has slid in: doing it earlier would make the menu stutter.</summary>
    void ShowRanks()
    {
        // After a request for three pages, HasAnswer waits for the third, so that a renewed list
        // isn't shown half filled.
        if (isHere && IsActive && (Model.HasAnswer(Kind) || !asking.IsOpen)) ranks.Show(Model.rankingData[(int)Kind], Model.OwnOf(Kind));
    }

    void ShowRules()
    {
        if (Kind == RankType.LEAGUE)
        {
            ReferenceManager.ShowLeagueRewardPopup();
            return;
        }

        // The pop-up's model has to know the ranking before the pop-up opens.
        OtherLeagueInformationPopupModel.Instant.Ranking = Kind;
        ReferenceManager.ShowOtherLeagueInformationPopup();
    }

    void ShowLastWeek()
    {
        LastWeekRankPopupModel.Instant.CurrRankType = Kind;
        ReferenceManager.ShowLastWeekRankPopup();
    }
}
